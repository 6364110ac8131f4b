#include <cstdio>

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/names/enemy.h"
#include "game/names/flow_state.h"
#include "game/stage/logic/stage_settings.h"
#include "place.h"
#include "tests/play/thumbs.h"

using namespace game;

namespace {

using engine::NameOf;
using enum FlowState;

/// A moment of the story that is worth pictures.
struct Station {
  std::string Name;
  float From = 0, To = 0;  ///< seconds after it began
};

class Stations {
 public:
  Stations(const GameRoot& root, const Thumbs& thumbs) : root_(root), thumbs_(thumbs) {}

  Station Now() {
    const FlowState state = root_.Flow.State();
    if (state >= ENDING_LAST_PULL_SWORD) return {std::string(NameOf(state)), 0.8f, 40};
    if (state != WAIT_FIELD) return {};
    if (thumbs_.IsAtHisTask()) begun_ = thumbs_.Doing();
    if (begun_ == thumbs_.Doing()) return {begun_, 0.8f, 30};
    const auto* const foe = thumbs_.Foe();
    if (foe && IsKeeper(foe->ID())) return {std::string(NameOf(foe->ID())), 9, 9};
    return {std::string(NameOf(root_.World.Stage.Logic.Settings.Loaded.NowCategory)), 6, 6};
  }

 private:
  const GameRoot& root_;
  const Thumbs& thumbs_;
  std::string begun_;  // the task that the hero has reached
};

int Steps(float seconds) { return static_cast<int>(seconds * 60); }

Story StoryOf(const std::string& word) {
  return word == "mask" ? Story::MASK : word == "thread" ? Story::THREAD : Story::SWORD;
}

/// A new game, played to one of its endings. It prints each stage, each death, and what each picture shows.
void Draw(Album& album, const Words& words) {
  constexpr int kInARow = 8;
  engine::SeedRandom(static_cast<unsigned>(words(1, 1)));
  const std::string only = words(2, "all");
  const int between = std::max(1, Steps(words(3, 4.f)));
  const DataRoot data = ReadData();
  GameRoot root(data);
  Thumbs thumbs(album.Session, root, Skill::GOOD, StoryOf(words(0, "sword")));
  Stations stations(root, thumbs);
  std::map<std::string, int> stayed;  // steps at each station
  std::pair<Stage, int> told;
  int pictures = 0;
  constexpr float kEnding = 45;  // seconds that are still shown when his tasks are done
  for (int done = 0; done < Steps(kEnding) && !thumbs.IsStuck(); done += thumbs.IsDone()) {
    thumbs.Step();
    const std::pair now(root.World.Stage.Logic.Settings.Loaded.Now, thumbs.Deaths());
    if (std::exchange(told, now) != now) std::puts(thumbs.Report().c_str());
    const Station station = stations.Now();
    if (station.Name.empty() || (only != "all" && station.Name.find(only) == std::string::npos)) continue;
    const int step = stayed[station.Name]++, first = Steps(station.From);
    if (step < first || step > Steps(station.To) || (step - first) % between != 0) continue;
    std::printf("picture %d: %s\n", pictures, station.Name.c_str());
    album.Take();
    if (++pictures % kInARow == 0) album.NextRow();
  }
  if (!thumbs.IsStuck()) return;
  std::printf("stuck: %s\n", thumbs.Report().c_str());
  album.Take();
}

}  // namespace

static const Subject kStory(
    "story", "sword|mask|thread [seed] [all, or a word of some stations] [seconds between]: the whole story, played",
    Draw);

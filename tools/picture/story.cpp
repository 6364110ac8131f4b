#include <cstdio>

#include "engine/random.h"
#include "game/core/classify.h"
#include "place.h"
#include "tests/play/thumbs.h"

namespace {

using enum ENUM::Schedule;

/// What is worth a picture just now, or nothing.
std::string StationOf(const GameSystem::ComponentRoot& root, const Thumbs& thumbs) {
  const ENUM::Schedule state = root.Flow.GetSchedule();
  if (state >= ENDING_LAST_PULL_SWORD) return std::string(engine::NameOf(state));
  if (state != WAIT_FIELD) return {};
  if (thumbs.IsAtHisTask()) return std::string(thumbs.Doing());
  const auto* const foe = thumbs.Foe();
  return foe && ENUM::IS_BIG_BOSS(foe->ID()) ? std::string(engine::NameOf(foe->ID())) : std::string();
}

/// A new game, played to one of its endings. Each stage and each death is told.
void Draw(Album& album, const Words& words) {
  const std::string which = words(0, "sword");
  engine::SeedRandom(static_cast<unsigned>(words(1, 1)));
  const DataAsset::Root data = ReadData();
  GameSystem::ComponentRoot root(data);
  Thumbs thumbs(album.Session, root, Skill::GOOD,
                which == "mask"     ? Story::MASK
                : which == "thread" ? Story::THREAD
                                    : Story::SWORD);
  const int first = words(2, 0), last = first + words(3, 60);
  constexpr int kFirstLook = 50, kBetween = 3 * 60, kLastLook = 45 * 60;  // steps
  std::map<std::string, int> seen;                                        // how long each station was
  std::pair<ENUM::Stage, int> told;
  int pictures = 0;
  for (int afterwards = 0; afterwards < kLastLook && !thumbs.IsStuck(); afterwards += thumbs.IsDone()) {
    thumbs.Step();
    const std::pair now(root.World2D.Stage.Logic.Primary.Infomation.StageName_Now, thumbs.Deaths());
    if (std::exchange(told, now) != now) std::puts(thumbs.Report().c_str());
    const std::string station = StationOf(root, thumbs);
    if (station.empty()) continue;
    const int step = seen[station]++;
    const int most = thumbs.IsDone() ? 16 : thumbs.IsAtHisTask() ? 6 : 1;
    if (step % kBetween != kFirstLook || step / kBetween >= most || pictures++ < first || pictures > last) continue;
    std::printf("picture %d: %s\n", pictures - 1, station.c_str());
    album.Take();
  }
  if (!thumbs.IsStuck()) return;
  std::printf("stuck: %s\n", thumbs.Report().c_str());
  album.Take();
}

}  // namespace

static const Subject kStory("story",
                            "sword|mask|thread [seed] [first picture] [pictures]: the whole story, by its stations",
                            Draw);

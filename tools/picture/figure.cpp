#include "game/paper/figure.h"

#include <algorithm>
#include <regex>
#include <set>

#include "engine/number.h"
#include "game/core/blow_times.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/load/load.h"
#include "game/paper/wardrobe.h"
#include "sheet.h"

using namespace game;

namespace {

/// One picture of a figure: what it does at which step, and the step at which it is seen.
struct Still {
  using Deed = std::function<void(paper::Figure&)>;

  std::string Name;  ///< of the figure, its form and its costume: "CATANA.BATTO_+costume-NINJA"
  std::string Text;  ///< written below
  std::vector<std::pair<int, Deed>> Deeds;
  int Seen = 0;
};

Still::Deed Playing(const std::string& clip) {
  return [clip](paper::Figure& figure) { figure.Play(clip); };
}

const paper::Dress& DressOf(const Album& album, const std::string& name) {
  const paper::Dress* const dress = album.Kit.Clothes().Find(name.substr(0, name.find('+')));
  if (!dress) throw std::runtime_error("there is no figure " + name);
  return *dress;
}

void Dress(paper::Figure& figure, const std::string& name) {
  const std::size_t plus = name.find('+'), dot = name.find('.');
  figure.Wear(name.substr(0, std::min(dot, plus)));
  if (dot != name.npos) figure.Form(name.substr(0, plus).substr(dot + 1));
  if (plus != name.npos) figure.Costume(name.substr(plus + 1));
}

/// All on one sheet, and in one picture: so a figure begins the earlier, the later the step at which it is seen.
void Show(Album& album, std::string_view area, const std::vector<Still>& stills, std::size_t group = 1) {
  constexpr int kTrail = 10;  // steps that a trail lasts
  float size = 1;             // of the largest; one of size 1, and 8 wide to each side, fits into 58 units
  int last = kTrail;
  for (const Still& still : stills) {
    const paper::Dress& dress = DressOf(album, still.Name);
    size = std::max(size, dress.Size * std::max(1.f, dress.Width / 8));
    last = std::max(last, still.Seen);
  }
  Sheet sheet(album, area, stills.size(), engine::Point{58, 58} * size, group);
  std::deque<paper::Figure> figures;
  for (const Still& still : stills) {
    Dress(figures.emplace_back(album.Session.Screen.World, sheet.Next(still.Text)), still.Name);
  }
  for (int left = last; left >= 0; --left) {
    for (std::size_t i = 0; i < stills.size(); ++i) {
      for (const auto& [step, deed] : stills[i].Deeds) {
        if (step == stills[i].Seen - left) deed(figures[i]);
      }
    }
    if (left < kTrail) album.Session.Draw();  // cloth and trails follow what is seen
    if (left > 0) album.Session.Steps(1);
  }
  album.Take();
}

/// "CATANA.*", also with a costume behind it: "CATANA.*+costume-.*".
std::vector<std::string> FiguresLike(const Album& album, const std::string& pattern) {
  const std::size_t plus = pattern.find("+costume");
  const std::regex like(pattern.substr(0, plus));
  std::vector<std::string> names;
  for (const std::string& name : album.Kit.Clothes().Written()) {
    if (!std::regex_match(name, like)) continue;
    if (plus == pattern.npos) {
      names.push_back(name);
      continue;
    }
    for (const std::string& over : FiguresLike(album, pattern.substr(plus + 1))) names.push_back(name + "+" + over);
  }
  return names;
}

int Frames(float seconds) { return engine::Nearest(seconds * engine::kFrameRate); }

void Strip(Album& album, const Words& words) {
  constexpr int kBefore = 40;  // steps of the clip before
  const std::string clip = words(1, "WAIT");
  const std::size_t plus = clip.find('+');
  std::vector<Still> stills;
  for (int i = 1; i <= words(2, 8); ++i) {
    const int step = i * std::max(1, Frames(words(3, 0.1f)));
    Still& still = stills.emplace_back(words(0, "hero"), std::to_string(step));
    if (plus != clip.npos) still.Deeds.emplace_back(0, Playing(clip.substr(0, plus)));
    still.Deeds.emplace_back(kBefore, Playing(clip.substr(plus == clip.npos ? 0 : plus + 1)));
    still.Seen = kBefore + step;
  }
  Show(album, words(4, "ash"), stills);
}

void Cast(Album& album, const Words& words) {
  std::vector<Still> stills;
  for (const std::string& name : FiguresLike(album, words(0, ".*"))) {
    stills.push_back({name, name, {{0, Playing(words(1, "WAIT"))}}, Frames(words(2, 0.5f))});
  }
  Show(album, words(3, "ash"), stills);
}

/// Shows each clip at some of its keys, which is where it says most.
void Clips(Album& album, const Words& words) {
  const std::regex like(words(1, ".*"));
  const auto moments = static_cast<std::size_t>(words(2, 4));
  const paper::Moves& moves = album.Kit.Motions();
  std::vector<Still> stills;
  for (const std::string& name : FiguresLike(album, words(0, "USAGI_SWORD_ALIVE"))) {
    const int set = DressOf(album, name).Moves;
    for (const std::string& clip : moves.ClipsOf(set)) {
      if (!std::regex_match(clip, like)) continue;
      const auto& keys = moves.Find(set, clip)->Cues;
      for (std::size_t i = 0; i < moments; ++i) {
        const int step = Frames(keys[(2 * i + 1) * keys.size() / (2 * moments)].Time);
        stills.push_back({name, i == 0 ? clip : std::to_string(step), {{0, Playing(clip)}}, step});
      }
    }
  }
  Show(album, words(3, "ash"), stills, moments);
}

constexpr std::size_t kMomentsOfBlow = 5;

/// Five moments of a blow, timed as in the game: before the attack, on its way, as it lands, a little later, and
/// afterwards.
void AddBlow(std::vector<Still>& stills, const std::string& figure, const DataAsset_Ability& ability) {
  const std::string& clip = ability.ANIMATOR_STATE_NAME;
  const std::vector<float> times = BlowTimes(ability);
  const int attack = ability.CHARGE_FRAME;
  const int first = attack + (times.empty() ? 1 : Frames(times.front()));
  const int delay = attack + (times.empty() ? 1 : std::max(1, Frames(times.back())));
  Still still{figure,
              {},
              {{0, Playing(clip + "_CHARGE")},
               {attack, [clip, times](paper::Figure& who) { who.Strike(clip, times); }},
               {delay, Playing(clip + "_DELAY")}}};
  // On the way to his next hit, or soon after the only one.
  const int after = delay > first + 3
                        ? first + Frames(*std::ranges::upper_bound(times, times.front()) - times.front()) * 2 / 3
                        : delay + 8;
  for (const int step : {attack - 1, first - (first - attack) / 3, first, after, delay + 22}) {
    still.Seen = step;
    still.Text = step < attack ? clip : std::to_string(step - attack);
    stills.push_back(still);
  }
}

void Blows(Album& album, const Words& words) {
  DataRoot data;
  load::Load(data, engine::AssetFolder());
  const std::regex like(words(1, ".*"));
  std::vector<Still> stills;
  for (const std::string& name : FiguresLike(album, words(0, "USAGI_SWORD_ALIVE"))) {
    std::set<std::string> shown;
    const auto add = [&](const auto& record, const auto& abilityOf) {
      if (record.ANIMATION_OBJECT != name.substr(0, name.find_first_of(".+"))) return;
      for (const auto id : record.HAS_ABILITY_ID) {
        const DataAsset_Ability& ability = abilityOf(id);
        if (!std::regex_match(ability.ANIMATOR_STATE_NAME, like)) continue;
        if (shown.insert(ability.ANIMATOR_STATE_NAME).second) AddBlow(stills, name, ability);
      }
    };
    for (const auto& item : data.Player) add(item, [&](auto id) -> auto& { return data.AbilityOf(id); });
    for (const auto& foe : data.Enemy) add(foe, [&](auto id) -> auto& { return data.AbilityOf(id); });
  }
  Show(album, words(2, "ash"), stills, kMomentsOfBlow);
}

}  // namespace

static const Subject kFigure("figure",
                             "NAME [CLIP or CLIP+CLIP] [pictures] [seconds between] [area]: a strip of a moving figure",
                             Strip);
static const Subject kCast("cast", "LIKE[+costume-LIKE] [CLIP] [seconds] [area]: all figures whose names are like that",
                           Cast);
static const Subject kClips("clips", "LIKE [CLIPS LIKE] [moments] [area]: their clips, each at some of its keys",
                            Clips);
static const Subject kBlows("blows", "LIKE [CLIPS LIKE] [area]: their abilities, as the records time them", Blows);

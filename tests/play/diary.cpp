#include "diary.h"

#include <algorithm>
#include <istream>
#include <numeric>
#include <ostream>

#include "engine/random.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "thumbs.h"

using namespace game;

namespace {

bool CanStrike(const Fighter::Enemy& foe) {
  return foe.HP.Current() > 0 && !foe.Parameter.IsBarricade && !foe.Parameter.IsCoffer && !foe.Parameter.IsSandbag;
}

}  // namespace

Diary::Page& Diary::Page::operator+=(const Page& other) {
  IsArmed |= other.IsArmed;
  Steps += other.Steps;
  Deaths += other.Deaths;
  Harm += other.Harm;
  HP = std::max(HP, other.HP);
  return *this;
}

int Diary::Deaths() const {
  return std::accumulate(Pages.begin(), Pages.end(), 0, [](int sum, const Page& page) { return sum + page.Deaths; });
}

Diary Live(engine::Session& session, const DataRoot& data, Skill skill, Story story, unsigned seed) {
  engine::SeedRandom(seed);
  const GameRoot root(data);
  const auto& world = root.World.Actors;
  const auto& stage = root.World.Stage.Logic;
  Thumbs thumbs(session, root, skill, story);
  Diary diary;
  int deaths = 0, hp = 0, most = 0;
  while (!thumbs.IsStuck() && !diary.IsWhole) {
    thumbs.Step();
    const Stage here = stage.Settings.Loaded.Now;
    auto page = std::ranges::find(diary.Pages, here, &Diary::Page::Stage);
    if (page == diary.Pages.end()) page = diary.Pages.insert(page, {.Stage = here});
    ++page->Steps;
    page->Deaths += thumbs.Deaths() - std::exchange(deaths, thumbs.Deaths());
    const auto& life = world.Player.HP;
    const float lost = static_cast<float>(hp - life.Current());
    const bool isHurt = lost > 0 && life.Current() < life.Previous();  // else another sword has fewer HP
    if (isHurt) page->Harm += 100 * lost / static_cast<float>(most);
    hp = life.Current();
    most = life.Max();
    page->HP = std::max(page->HP, most);
    page->IsArmed |= std::ranges::any_of(world.Enemies.All, [](const auto& slot) { return CanStrike(slot.Logic); });
    diary.IsWhole = story == Story::NONE ? stage.Things.LastPullSword.IsActive() : thumbs.IsDone();
  }
  return diary;
}

std::ostream& operator<<(std::ostream& text, const Diary& diary) {
  text << diary.IsWhole << ' ' << diary.Pages.size() << '\n';
  for (const auto& page : diary.Pages) {
    text << static_cast<int>(page.Stage) << ' ' << page.IsArmed << ' ' << page.Steps << ' ' << page.Deaths << ' '
         << page.Harm << ' ' << page.HP << '\n';
  }
  return text;
}

std::istream& operator>>(std::istream& text, Diary& diary) {
  std::size_t count = 0;
  text >> diary.IsWhole >> count;
  diary.Pages.resize(text ? count : 0);
  for (auto& page : diary.Pages) {
    int stage = 0;
    text >> stage >> page.IsArmed >> page.Steps >> page.Deaths >> page.Harm >> page.HP;
    page.Stage = static_cast<Stage>(stage);
  }
  return text;
}

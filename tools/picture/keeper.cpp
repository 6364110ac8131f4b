#include <cstdio>
#include <set>

#include "engine/random.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "place.h"
#include "tests/play/duel.h"

using namespace game;

namespace {

/// A keeper at home, and the hero so many cells before him. The hero strikes once; then come the pictures.
void Draw(Album& album, const Words& words) {
  const Enemy name = engine::MemberOf<Enemy>(words(0, "BOSS_ASHDRIFT_CLAYMORE")).value();
  Place place(album, std::string(engine::NameOf(HomeOf(ReadData(), name))));
  auto& world = place.Root.Actors;
  const auto slot = std::ranges::find(world.Enemies.All, name, [](const auto& enemy) { return enemy.Logic.ID(); });
  if (slot == world.Enemies.All.end()) return;
  auto& keeper = slot->Logic;
  place.Arm();
  world.Player.Grid.Initialize(keeper.Grid.X() - words(1, 2), keeper.Grid.Y(), keeper.Grid.FieldIndex());
  const float x = ToViewX(keeper.Grid.X() - words(1, 2));
  const float y = keeper.Grid.ViewY();
  const auto live = [&](float seconds) {
    for (int i = 0; i < static_cast<int>(60 * seconds); ++i) {
      world.Player.HP.Initialize(999, 999);
      album.Session.Steps(1);
    }
  };
  keeper.AI->NoticeAlarm();
  live(5);
  keeper.TakeHit({.Damage = {.DamageValue = 1}});
  const int lost = keeper.HP.Current() - static_cast<int>(words(5, 1.f) * static_cast<float>(keeper.HP.Max()));
  if (lost > 0) keeper.HP.Hurt(lost, HPCause::DAMAGE_DIRECT);
  live(words(4, 3.f));
  for (int i = 0; i < words(2, 8); ++i) {
    live(words(3, 0.4f));
    place.World.Camera({x + 60, y + 30});
    album.Take({x - 20, y - 15, x + 140, y + 90});
  }
}

/// A whole fight: a program that plays like a beginner or a good player, against a keeper. It prints what each blow
/// costs.
void Fight(Album& album, const Words& words) {
  engine::SeedRandom(static_cast<unsigned>(words(4, 1)));
  const DataRoot data = ReadData();
  Duel duel(album.Session, data, engine::MemberOf<Enemy>(words(0, "BOSS_DARKFOREST_ARCHER")).value(),
            engine::MemberOf<ItemName>(words(1, "USAGI_SWORD_BUNNY")).value(), static_cast<Skill>(words(2, 2)));
  const auto& keeper = duel.Keeper();
  const auto& player = duel.Game().World.Actors.Player;
  const int between = static_cast<int>(60 * words(5, 0.f));
  const int first = static_cast<int>(60 * words(6, 0.f));
  constexpr int kReaction = 15;  // steps; by then a sign must be there
  std::set<const DataAsset_EnemysAbility*> seen;
  int signAt = -1;
  int hp = player.HP.Current();
  Duel::End end = Duel::End::OPEN;
  for (int step = 0; step < 60 * words(3, 300) && end == Duel::End::OPEN; ++step) {
    end = duel.Step();
    const DataAsset_EnemysAbility* const attack = keeper.Action.Ability();
    const auto tell = [&](const std::string& what) {
      std::printf("%6.2f %s: %s, at %d and %d, HP %d and %d\n", static_cast<float>(step) / 60, what.c_str(),
                  attack ? std::string(engine::NameOf(attack->ABILITY_ID)).c_str() : "-", player.Grid.X(),
                  keeper.Grid.X(), hp, keeper.HP.Current());
    };
    if (const int lost = std::exchange(hp, player.HP.Current()) - player.HP.Current(); lost > 0) {
      tell("loses " + std::to_string(lost));
    }
    if (keeper.Action.IsCharging() && step > signAt && seen.insert(attack).second) signAt = step + kReaction;
    if (between > 0 ? step >= first && step % between == 0 : step == signAt) {
      album.Take();
      tell("picture");
    }
  }
  album.Take();
  const char* const kEnds[] = {"open", "won", "lost"};
  std::printf("%s: %s\n", kEnds[static_cast<int>(end)], duel.Report().c_str());
}

}  // namespace

static const Subject kDuel("duel",
                           "ENEMY [weapon] [0 beginner, 1 hurried, 2 good, 3 person] [seconds] [seed] [seconds between "
                           "pictures, or 0: each wind-up once] [first picture]: thumbs against a keeper at home",
                           Fight);

static const Subject kKeeper(
    "keeper",
    "ENEMY [distance] [pictures] [seconds between] [seconds before] [share of HP]: a keeper at home, struck once",
    Draw);

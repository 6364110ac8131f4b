#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/view/view_root.h"
#include "place.h"

namespace {

/// The stage on which somebody waits.
std::string HomeOf(const DataAsset::Root& data, ENUM::Enemy name) {
  for (const auto& stage : data.StageObjectList) {
    for (const auto& field : stage.FIELD) {
      if (std::ranges::find(field.ENEMY, name, &DataAsset_FieldEnemy::ID) != field.ENEMY.end()) {
        return std::string(engine::NameOf(stage.STAGE_ID));
      }
    }
  }
  return "ASH_DRIFT_02";
}

/// A keeper at home, and the hero so many steps before him. He strikes once; what follows are pictures in time.
void Draw(Album& album, const Words& words) {
  const ENUM::Enemy name = engine::MemberOf<ENUM::Enemy>(words(0, "BOSS_ASHDRIFT_CLAYMORE")).value();
  Place place(album, HomeOf(ReadData(), name));
  auto& world = place.Root.PhantomObject;
  const auto slot = std::ranges::find(world.Enemy.EnemyList, name, [](const auto& enemy) { return enemy.Logic.ID(); });
  if (slot == world.Enemy.EnemyList.end()) return;
  auto& keeper = slot->Logic;
  auto& weapon = world.Player.Inventory.ItemBox[0];
  weapon.IsUnlocked = true;
  weapon.EquipState = ENUM::EquipState::MAIN;
  weapon.ItemData.Load(ENUM::ItemName::USAGI_SWORD_ALIVE, 999, 0, 0, 0, {}, {}, place.Data);
  world.Player.Initialize();
  world.Player.Grid.Initialize(keeper.Grid.X() - words(1, 2), keeper.Grid.Y(), keeper.Grid.FieldIndex());
  const float x = STATIC::ToViewX(keeper.Grid.X() - words(1, 2));
  const float y = keeper.Grid.ViewY();
  const auto live = [&](float seconds) {
    for (int i = 0; i < static_cast<int>(60 * seconds); ++i) {
      world.Player.HP.Initialize_FirstTime(999, 999);
      album.Session.Steps(1);
    }
  };
  keeper.AI->Event_ALARM();
  live(5);
  keeper.SetHit({.Damage = {.DamageValue = 1}});
  const int lost = keeper.HP.Current() - static_cast<int>(words(5, 1.f) * static_cast<float>(keeper.HP.Max()));
  if (lost > 0) keeper.HP.SetDamage(lost, ENUM::HP_UpdateFactor::DAMAGE_DIRECT, 1);
  live(words(4, 3.f));
  for (int i = 0; i < words(2, 8); ++i) {
    live(words(3, 0.4f));
    place.World.Camera({x + 60, y + 30});
    album.Take({x - 20, y - 15, x + 140, y + 90});
  }
}

}  // namespace

static const Subject kKeeper(
    "keeper",
    "ENEMY [distance] [pictures] [seconds between] [seconds before] [share of HP]: a keeper at home, struck once",
    Draw);

#include <cstdio>

#include "engine/file.h"
#include "engine/random.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/view/view_root.h"
#include "place.h"
#include "tests/play/thumbs.h"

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

void Arm(GameSystem::World2D::PhantomObject::Player::Model::PlayerModel& player, ENUM::ItemName item) {
  auto& weapon = player.Inventory.ItemBox[0];
  weapon.IsUnlocked = true;
  weapon.EquipState = ENUM::EquipState::MAIN;
  weapon.ItemData.Load(item, player.Data.GetPlayer(item).HP_MAX, 0, 0, 0, {}, {}, player.Data);
}

/// A keeper at home, and the hero so many steps before him. He strikes once; what follows are pictures in time.
void Draw(Album& album, const Words& words) {
  const ENUM::Enemy name = engine::MemberOf<ENUM::Enemy>(words(0, "BOSS_ASHDRIFT_CLAYMORE")).value();
  Place place(album, HomeOf(ReadData(), name));
  auto& world = place.Root.PhantomObject;
  const auto slot = std::ranges::find(world.Enemy.EnemyList, name, [](const auto& enemy) { return enemy.Logic.ID(); });
  if (slot == world.Enemy.EnemyList.end()) return;
  auto& keeper = slot->Logic;
  Arm(world.Player, ENUM::ItemName::USAGI_SWORD_ALIVE);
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

/// The whole game: thumbs of some kind, and a weapon, against a keeper at home.
void Fight(Album& album, const Words& words) {
  engine::SeedRandom(static_cast<unsigned>(words(4, 1)));
  const DataAsset::Root data = ReadData();
  const ENUM::Enemy name = engine::MemberOf<ENUM::Enemy>(words(0, "BOSS_DARKFOREST_ARCHER")).value();
  GameSystem::Singleton::BinarySaveData::Property_BinaryData property;
  property.NowStageNumber = ENUM::STRING_TO_STAGE(HomeOf(data, name));
  engine::WriteFile(album.Session.Files() / "PropertySaveData",
                    GameSystem::Singleton::BinarySaveData::Codec::ToBytes(property));
  GameSystem::ComponentRoot root(data);
  for (int i = 0; i < 1800 && root.Flow.GetSchedule() != ENUM::Schedule::WAIT_FIELD; ++i) album.Session.Steps(1);

  auto& world = root.World2D.PhantomObject;
  const auto slot = std::ranges::find(world.Enemy.EnemyList, name, [](const auto& enemy) { return enemy.Logic.ID(); });
  if (slot == world.Enemy.EnemyList.end()) return;
  auto& keeper = slot->Logic;
  Arm(world.Player, engine::MemberOf<ENUM::ItemName>(words(1, "USAGI_SWORD_BUNNY")).value());
  world.Player.SetLoad_ForUpdateMainEquip();
  world.Player.Grid.SetEnter(keeper.Grid.X() - 2, keeper.Grid.Y(), keeper.Grid.FieldIndex(), true);
  keeper.AI->Event_ALARM();
  Thumbs thumbs(album.Session, root, static_cast<Thumbs::Player>(words(2, 2)));
  int second = 0;
  while (second < words(3, 300) && keeper.HP.Current() > 0 && thumbs.Deaths() == 0) {
    for (int i = 0; i < 60; ++i) thumbs.Step();
    if (++second % words(5, 30) == 0) album.Take();
  }
  std::printf("%s after %d s: he has %d of %d HP, the keeper %d of %d\n", thumbs.Deaths() > 0 ? "lost" : "over", second,
              world.Player.HP.HP_Current(), world.Player.HP.HP_MAX(), keeper.HP.Current(), keeper.HP.Max());
}

}  // namespace

static const Subject kDuel(
    "duel",
    "ENEMY [weapon] [0 beginner, 1 hurried, 2 good] [seconds] [seed] [seconds between pictures]: "
    "thumbs against a keeper at home",
    Fight);

static const Subject kKeeper(
    "keeper",
    "ENEMY [distance] [pictures] [seconds between] [seconds before] [share of HP]: a keeper at home, struck once",
    Draw);

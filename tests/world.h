#pragma once

#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/loop.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "game/core/data_asset_root.h"
#include "game/core/singleton_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/paper/kit.h"
#include "game/phantom_object_root.h"
#include "game/sound/sound_manager.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "game/world/back_pict.h"
#include "game/world/camera_work.h"
#include "game/world/time_speed.h"

constexpr float kFrame = 1 / 60.f;

/// A swordsman and a player with a wooden sword, as records.
inline DataAsset::Root TrialData() {
  using ENUM::AttackElement;
  using ENUM::EnemysAbility;
  using ENUM::PlayersAbility;
  DataAsset::Root data;
  data.Player = {{.ITEM_ID = ENUM::ItemName::TREE_STICK,
                  .ITEM_CATEGORY = ENUM::ItemCategory::SWORD,
                  .HP_MAX = 100,
                  .GUARD_VALUE = 30,
                  .HAS_ABILITY_ID = {PlayersAbility::WoodSword_Slash1, PlayersAbility::WoodSword_Slash2}}};
  data.PlayersAbility = {
      {{.ANIMATOR_STATE_NAME = "SLASH1",
        .CHARGE_FRAME = 12,
        .SHOT = {{.VALUE = 10, .TRIGGER_FRAME = 4, .LANDING_FRAME = 6}},
        .DELAY_FRAME = 12},
       PlayersAbility::WoodSword_Slash1},
      {{.ANIMATOR_STATE_NAME = "SLASH2",
        .CHARGE_FRAME = 30,
        .SHOT = {{.VALUE = 10, .TRIGGER_FRAME = 10, .LANDING_FRAME = 20},
                 {.RANGE_X = 2, .VALUE = 20, .TRIGGER_FRAME = 20, .LANDING_FRAME = 40}},
        .ONHIT_PENETRATE = true,
        .DELAY_FRAME = 30},
       PlayersAbility::WoodSword_Slash2},
  };
  for (DataAsset_PlayersAbility& ability : data.PlayersAbility) ability.ONHIT_ATTACK_ELEMENT = AttackElement::SLASH;
  data.Enemy = {{.ENEMY_ID = ENUM::Enemy::LONG_SWORD_LV1_TYPE_WAIT,
                 .AI_OBJECT = "LongSword.AI_WalkSword",
                 .HP = 45,
                 .GUARD = 15,
                 .MOVE_FORWARD_FRAME = 20,
                 .MOVE_BACKWARD_FRAME = 20,
                 .HAS_ABILITY_ID = {EnemysAbility::LONG_SWORD_FALL_SLASH, EnemysAbility::LONG_SWORD_HORIZON_SLASH,
                                    EnemysAbility::LONG_SWORD_ROLL_THRUST, EnemysAbility::LONG_SWORD_JUMP_SLASH}},
                {.ENEMY_ID = ENUM::Enemy::BARRICADE_TREE, .HP = 5}};
  for (const auto& [name, element] : {std::pair{EnemysAbility::LONG_SWORD_FALL_SLASH, AttackElement::SLASH},
                                      {EnemysAbility::LONG_SWORD_HORIZON_SLASH, AttackElement::SLASH},
                                      {EnemysAbility::LONG_SWORD_ROLL_THRUST, AttackElement::THRUST},
                                      {EnemysAbility::LONG_SWORD_JUMP_SLASH, AttackElement::SLASH}}) {
    data.EnemysAbility.push_back(
        {{.CHARGE_FRAME = 24, .SHOT = {{.VALUE = 12, .TRIGGER_FRAME = 6, .LANDING_FRAME = 9}}, .DELAY_FRAME = 18},
         name});
    data.EnemysAbility.back().ATTACK_ELEMENT = element;
  }
  return data;
}

/// The ground of a stage as a drawing: a digit is a cell of that field, `~` is water of field 0, a space is air.
inline std::vector<DataAsset_Ground> Draw(std::string_view map) {
  std::vector<DataAsset_Ground> cells;
  int x = 0;
  int y = 0;
  for (const char sign : map) {
    if (sign == '~' || (sign >= '0' && sign <= '9')) {
      cells.push_back({{x, y}});
      cells.back().FIELD_INDEX = sign == '~' ? 0 : sign - '0';
      cells.back().WATER = sign == '~';
    }
    x = sign == '\n' ? 0 : x + 1;
    if (sign == '\n') ++y;
  }
  return cells;
}

/// An enemy that a test puts on its stage.
struct Foe {
  ENUM::Enemy Name{};
  int X = 0;
  int Y = 0;
  int AwakeWait = 0;
  int RespawnID = 0;
};

/// Writes down which effect sounds are asked for.
struct Ear {
  explicit Ear(SoundSystem::SE& sounds) { sounds.OnPlay.To<&Ear::Hear>(*this); }
  void Hear(SoundSystem::EnumSE sound) { Played.push_back(sound); }

  std::vector<SoundSystem::EnumSE> Played;
};

/// The pictures, which are read once for all tests.
inline paper::Kit& TrialKit() {
  static paper::Kit kit(engine::AssetFolder() / "art");
  return kit;
}

/// The player at the left end of a stage that a test draws, with enemies on it.
class WorldTest : public testing::Test {
 protected:
  void Load(std::string_view map, const std::vector<Foe>& enemies = {}) {
    DataAsset_Field field;
    field.GROUND = Draw(map);
    for (const Foe& foe : enemies) field.ENEMY.push_back({{foe.X, foe.Y}, foe.Name, foe.AwakeWait, foe.RespawnID});
    data.StageObjectList = {
        {.STAGE_ID = ENUM::Stage::FOREST_01, .AREA = ENUM::StageCategory::FOREST, .FIELD = {field}}};
    world.Enemy.SetRemoveAllEnemys();
    stage.Load(ENUM::Stage::FOREST_01);
    Wield(ENUM::ItemName::TREE_STICK);
    world.Enemy.LoadFromEnemyList();
  }

  /// The player begins anew with this weapon and five empty places in his bag.
  void Wield(ENUM::ItemName weapon, const GenericUtility::ItemData::Enchants& gifts = {}) {
    auto& boxes = world.Player.Inventory.ItemBox;
    for (std::size_t i = 0; i < 6; ++i) boxes[i] = {.IsUnlocked = true};
    boxes[0].EquipState = ENUM::EquipState::MAIN;
    boxes[0].ItemData.Load(weapon, data.GetPlayer(weapon).HP_MAX, 0, 0, 0, {}, gifts, data);
    world.Player.Initialize();
  }

  void Frames(int count) {
    for (int i = 0; i < count; ++i) loop.Frame(kFrame);
  }

  engine::Loop loop;
  engine::Screen screen{{1080, 2400}};
  paper::Kit& kit = TrialKit();
  DataAsset::Root data = TrialData();
  GameSystem::Singleton::SingletonRoot singleton{data};
  Ear se{singleton.Sound.SE};
  GameSystem::UIRoot ui{singleton, stage, world};
  GameSystem::World2D::TimeSpeed::TimeSpeed timeSpeed;
  GameSystem::World2D::BackPict::BackPict backPict;
  GameSystem::World2D::Stage::Logic::LogicRoot stage{data, world};
  GameSystem::World2D::PhantomObject::PhantomObjectRoot world{data, stage};
  GameSystem::World2D::Stage::View::ViewRoot stageView{screen.World, stage};
  GameSystem::World2D::CameraWork::CameraWork camera{stage, world.Player, world.Enemy};
};

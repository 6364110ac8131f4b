#include "world.h"

#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_stage.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/se.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/warp_memory.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "game/world/camera_work.h"

using namespace game;

namespace {

DataRoot TrialData() {
  DataRoot data;
  data.Player = {{.ITEM_ID = ItemName::TREE_STICK,
                  .ITEM_CATEGORY = ItemCategory::SWORD,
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
  data.Enemy = {{.ENEMY_ID = Enemy::LONG_SWORD_LV1_TYPE_WAIT,
                 .AI_OBJECT = "LongSword.AI_WalkSword",
                 .HP = 45,
                 .GUARD = 15,
                 .MOVE_FORWARD_FRAME = 20,
                 .MOVE_BACKWARD_FRAME = 20,
                 .HAS_ABILITY_ID = {EnemysAbility::LONG_SWORD_FALL_SLASH, EnemysAbility::LONG_SWORD_HORIZON_SLASH,
                                    EnemysAbility::LONG_SWORD_ROLL_THRUST, EnemysAbility::LONG_SWORD_JUMP_SLASH}},
                {.ENEMY_ID = Enemy::BARRICADE_TREE, .HP = 5, .IS_TREE = true, .IS_SOOTY = false}};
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

}  // namespace

std::vector<DataAsset_Ground> Draw(std::string_view map) {
  std::vector<DataAsset_Ground> cells;
  int x = 0;
  int y = 0;
  for (const char sign : map) {
    if (sign == '~' || (sign >= '0' && sign <= '9')) {
      cells.push_back({{x, y}});
      cells.back().FIELD_INDEX = sign == '~' ? 0 : sign - '0';
      if (sign == '~') cells.back().KIND = "water";
    }
    x = sign == '\n' ? 0 : x + 1;
    if (sign == '\n') ++y;
  }
  return cells;
}

Ear::Ear(sound::SE& sounds) { sounds.OnPlay.To<&Ear::Hear>(*this); }

TrialWorld::TrialWorld(const DataRoot& data, stage::StageLogic& stage)
    : ActorRoot(data, stage), Player(ActorRoot::Player.Whole) {}

struct WorldTest::Seen {
  ui::UIRoot UI;
  stage::view::ViewRoot Stage;
  world::CameraWork Camera;
};

WorldTest::WorldTest()
    : data(TrialData()),
      se(shared.Sound.SE),
      seen_(new Seen{{shared, stage, world}, {screen.World, stage}, {stage, world.ActorRoot::Player, world.Enemies}}),
      ui(seen_->UI),
      camera(seen_->Camera),
      playerGrid(world.Player.Grid),
      playerHP(world.Player.HP),
      playerBag(world.Player.Inventory),
      playerRequests(world.Player.FlowRequests),
      playerGifts(world.Player.Gifts) {}

WorldTest::~WorldTest() = default;

void WorldTest::TakeRealData() { data = RealData(); }

void WorldTest::Load(std::string_view map, const std::vector<Foe>& enemies) {
  DataAsset_Field field;
  field.GROUND = Draw(map);
  for (const Foe& foe : enemies) field.ENEMY.push_back({{foe.X, foe.Y}, foe.Name, foe.AwakeWait, foe.RespawnID});
  data.Stages = {{.STAGE_ID = Stage::FOREST_01, .AREA = StageCategory::FOREST, .FIELD = field}};
  world.Enemies.RemoveAll();
  stage.RespawnTable.LoadAll();
  stage.Things.WarpMemory.Load();
  stage.ExtraRespawnTable.StopAllGrowth();
  stage.Load(Stage::FOREST_01);
  Wield(ItemName::TREE_STICK);
  world.Enemies.LoadStage();
}

void WorldTest::Wield(ItemName weapon, const GiftList& gifts) {
  auto& boxes = world.Player.Inventory.ItemBox;
  for (std::size_t i = 0; i < 6; ++i) boxes[i] = {.IsUnlocked = true};
  boxes[0].EquipState = EquipState::MAIN;
  boxes[0].ItemData.Load(weapon, data.ItemOf(weapon).HP_MAX, 0, 0, 0, {}, gifts, data);
  world.Player.Initialize();
}

#include "stagehand.h"

#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/drop.h"

using namespace game;

Stagehand::Stagehand(engine::Session& session, const DataRoot& data, game::Stage stage, SystemLanguage language)
    : Session(session), Data(data), Root(Saved(stage, language)) {
  if (stage == Stage::INTRODUCTION) return;
  PassTo(FlowState::WAIT_FIELD);
  Player.HP.StartInvincible(60);
  Pass(2);  // until he has landed
  UI.LandTitle.Hide();
  for (auto& box : Player.Inventory.ItemBox) box.IsUnlocked = true;
  Arm(ItemName::CLAYMORE, {Gift::HP_S1, Gift::ATK_S1});
}

ItemData Stagehand::Thing(ItemName name, const Gifts& gifts) const {
  ItemData thing;
  constexpr int kSoot = 100;  // the widest number that its card has to hold
  thing.Load(name, Data.ItemOf(name).HP_MAX, 0, kSoot, 0, {}, gifts, Data);
  return thing;
}

void Stagehand::Put(std::size_t box, ItemName name, const Gifts& gifts) {
  Player.Inventory.ItemBox[box].ItemData = Thing(name, gifts);
}

void Stagehand::Arm(ItemName name, const Gifts& gifts) {
  Put(0, name, gifts);
  Player.Inventory.ItemBox[0].EquipState = EquipState::MAIN;
  Player.Whole.FollowWeapon();
  UI.SootCount.FollowSoot();
  UI.ExchangeButton.Follow();
}

void Stagehand::Drop(int columnsAhead, ItemName name, const Gifts& gifts) {
  Stage.LeaveDropItem({.X = Player.Grid.X() + columnsAhead,
                       .Y = Player.Grid.Y(),
                       .FlyTime = 0.36f,
                       .ItemData = Stage.NewItem(name, 0, 0, gifts)},
                      Player.Grid.FieldIndex());
}

void Stagehand::Stand(int x, int y) {
  Player.HP.StartInvincible(60);
  Player.Grid.Enter(x, y, Stage.Ground.CellAt(x, y)->FieldIndex, true);
  World.View.DrawnPlace.ViewXY(Player.Grid.ViewX(), Player.Grid.ViewY());
  Pass(1.5f);  // until the camera is there
}

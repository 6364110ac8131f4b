#include "dead_reward.h"

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/logic/loot.h"
#include "game/enemy/view/view_root.h"
#include "game/phantom_object_root.h"
#include "game/sound/bgm.h"
#include "game/stage/logic/logic_root.h"
#include "game/ui/ui_root.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Mediator {

using ENUM::ItemName;
using ENUM::TextID;
using GenericUtility::ItemData;

namespace {

constexpr float kFlyTime = 0.59f;

enum class Reward { NONE, DROPPED, NO_PLACE };

bool Dice(int percent) { return percent >= 100 || (percent > 0 && percent > engine::Random(100)); }

/// One more bag for the player. False when it is none, or he has all of them.
bool GainInventoryBag(const Logic::LogicRoot& enemy) {
  if (enemy.ID() != ENUM::Enemy::BARRICADE_INVENTORY_SLOT) return false;
  EnemyManager& manager = enemy.Manager;
  manager.Stage.RespawnTable.SetSlayAndDrop(enemy.Parameter.RESPAWN_ID, true, true);
  if (!manager.Player.Inventory.ItemBox_IsAvailable_UnlockBox()) return false;
  manager.Player.SetInventory_TakeInventoryBag();
  manager.Stage.Phantom.View.PlayerAnimation.Appeal();
  UIRoot& ui = UIRoot::Get();
  ui.ShootItemToBag.SetSync_TakeItem(enemy.Grid.ViewX(), enemy.Grid.ViewY(),
                                     manager.Data.GetPlayer(ItemName::INVENTORY_SLOT).ICON_UI);
  ui.MessageBox.Display(TextID::MSG_GAIN_INVENTORY_SLOT);
  ui.Button_Bag.SetSync_Inventory_UpdateLength();
  SoundSystem::BGM::Get().ToJingle(SoundSystem::EnumBGM::JGL01_NEWITEM);
  return true;
}

bool Drop(const Logic::LogicRoot& enemy, int countSoot) {
  const Logic::Parameter::Table& table = enemy.Parameter;
  return ToDrop(enemy, {.ItemName = table.DROP_ITEM_ID,
                        .FlyTimeLength = kFlyTime,
                        .CountSoot = countSoot,
                        .RespawnID = table.RESPAWN_ID,
                        .IntEnchants = table.DROP_INT_ENCHANTS});
}

void GainCountSoot(const Logic::LogicRoot& enemy) {
  EnemyManager& manager = enemy.Manager;
  ItemData& item = manager.Player.Inventory.ItemBox_MAIN().ItemData;
  if (item.ItemName() == ItemName::USAGI_SWORD_ALIVE) return;
  const int soot = enemy.Parameter.DROP_COUNT_SOOT;
  Player::View::PlayerView& hero = manager.Stage.Phantom.View;
  const bool isNinja = hero.PlayerAnimation.Costume() == ENUM::Costume::NINJA;
  const int extra = soot * manager.Player.EnchantVariantStates.SootyMan.Value() + (isNinja ? 1 : 0);
  const int before = item.CountSoot();
  const int gain = soot + enemy.CountSootReward.RewardValue() + extra;
  const int broken = before + gain > 0 ? item.EraseBarrierEnchant(manager.Data) : 0;
  if (broken == 1) UIRoot::Get().MessageBox.Display(TextID::MSG_BREAK_SHELL_FLAME);
  if (broken == 2) {  // he looks like himself again
    Effect::Effect::Get().Smoke.BreakSmoke.Animation(hero.Tween.ViewX(), hero.Tween.ViewY());
    hero.PlayerAnimation.Load(item);
    hero.PlayerAnimation.Wait();
  }
  hero.CountSootPopUp.Animation(gain);
  SetCountSoot(manager, before + gain);
}

Reward ToGive(const Logic::LogicRoot& enemy, const View::ViewRoot& view) {
  const Logic::Parameter::Table& table = enemy.Parameter;
  EnemyManager& manager = enemy.Manager;
  if (manager.Player.HP.HP_Current() <= 0 || GainInventoryBag(enemy)) return Reward::NONE;
  const bool hasItem = table.DROP_ITEM_ID != ItemName::NONE;
  if (!hasItem && table.DROP_COUNT_SOOT <= 0) return Reward::NONE;
  if (!table.IS_SOOTY) {
    const bool isWeapon = ENUM::IS_EQUIPMENT(ENUM::TO_CATEGORY(table.DROP_ITEM_ID));
    const bool falls = hasItem && Dice(table.DROP_PERCENT);
    return !falls || Drop(enemy, table.IS_COFFER && isWeapon ? 1 : 0) ? Reward::DROPPED : Reward::NO_PLACE;
  }
  const ItemData& main = manager.Player.Inventory.ItemBox_MAIN().ItemData;
  const int luck = main.CountSoot() + (main.ItemName() == ItemName::USAGI_SLIME ? 100 : 0);
  if (hasItem && Dice(table.DROP_PERCENT + luck) && Drop(enemy, 1)) {
    if (main.CountSoot() > 1) {  // the soot was the price: it leaves the blade for what falls
      Effect::Effect::Get().AbsorbLine.SetAnimation(manager.Player.Grid.ViewX(), manager.Player.Grid.ViewY(),
                                                    view.Tween.ViewX(), view.Tween.ViewY(), false);
    }
    SetCountSoot(manager, 1);
    return Reward::DROPPED;
  }
  if (manager.Stage.Primary.Infomation.StageName_Now != ENUM::Stage::INTRODUCTION) {
    Effect::Effect::Get().AbsorbLine.SetAnimation(view.Tween.ViewX(), view.Tween.ViewY(), manager.Player.Grid.ViewX(),
                                                  manager.Player.Grid.ViewY());
  }
  GainCountSoot(enemy);
  return Reward::NONE;
}

/// Whose reward has found no place is met again, with it.
void RemoveFromRespawn(const Logic::LogicRoot& enemy, Reward reward) {
  const Logic::Parameter::Table& table = enemy.Parameter;
  Stage::Logic::LogicRoot& stage = enemy.Manager.Stage;
  if (table.EXTRA_HARVEST_ENEMY) {
    stage.ExtraRespawnTable.SetSlay(enemy.ID(), stage.Primary.Infomation.StageName_Now, enemy.Grid.InitialX(),
                                    enemy.Grid.InitialY());
  }
  if (table.RESPAWN_ID > 0) {
    const bool locks = reward != Reward::NO_PLACE && ENUM::IS_SLAY_TO_LOCK_ENEMY(enemy.ID());
    stage.RespawnTable.SetSlayAndDrop(table.RESPAWN_ID, reward == Reward::DROPPED, locks);
  }
}

}  // namespace

void SetCountSoot(EnemyManager& manager, int value) {
  ItemData& item = manager.Player.Inventory.ItemBox_MAIN().ItemData;
  const int before = item.CountSoot();
  if (!item.SetCountSoot(value)) return;
  manager.Player.EnchantVariantStates.SetSync_UpdateCountSoot(before, item.CountSoot());
  UIRoot::Get().CountSoot.SetSync_UpdateCountSoot();
}

bool ToReward(const Logic::LogicRoot& enemy, const View::ViewRoot& view) {
  const Reward reward = ToGive(enemy, view);
  RemoveFromRespawn(enemy, reward);
  return reward == Reward::DROPPED;
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Mediator

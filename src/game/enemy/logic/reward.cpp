#include "reward.h"

#include "engine/random.h"
#include "game/core/classify.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_settings.h"
#include "grid.h"
#include "loot.h"
#include "parameter.h"
#include "small_states.h"

namespace game::enemy {

namespace {

bool Dice(int percent) { return percent >= 100 || (percent > 0 && percent > engine::Random(100)); }

bool Drop(const EnemyLogic& enemy, int soot) {
  const Parameters& table = enemy.Parameter;
  return DropLoot(enemy, {.ItemName = table.DROP_ITEM_ID,
                          .FlyTime = 0.59f,
                          .Soot = soot,
                          .RespawnID = table.RESPAWN_ID,
                          .Gifts = table.DropGifts});
}

Reward GiveReward(const EnemyLogic& enemy) {
  const Parameters& table = enemy.Parameter;
  player::PlayerParts& player = enemy.Enemies.Player;
  if (player.HP.Current() <= 0) return Reward::NOTHING;  // the enemy comes back with its item
  if (enemy.ID() == Enemy::BARRICADE_INVENTORY_SLOT) {
    enemy.Enemies.Stage.RespawnTable.Slay(table.RESPAWN_ID, true, true);  // for good, whatever `MarkAsSlain` says
    if (player.Whole.TakeBag()) return Reward::BAG;                       // else he has all of them
  }
  const bool hasItem = table.DROP_ITEM_ID != ItemName::NONE;
  if (!hasItem && table.DROP_COUNT_SOOT <= 0) return Reward::NOTHING;
  if (!table.IS_SOOTY) {
    const bool isWeapon = IsEquipment(enemy.Enemies.Data.ItemOf(table.DROP_ITEM_ID).ITEM_CATEGORY);
    const bool falls = Dice(table.DROP_PERCENT);  // `LEFT` even if not: `BarricadeSkilletMeat` gives its item itself
    return !falls || Drop(enemy, table.IsCoffer && isWeapon ? kTraceOfSoot : 0) ? Reward::LEFT : Reward::NO_PLACE;
  }
  // Soot on the player's weapon makes it likelier that the item falls, which uses the soot up. Else he gains soot,
  // also when the item has found no place.
  const ItemData& main = player.Inventory.InHand().ItemData;
  const int luck = main.Soot() + (main.ItemName() == ItemName::USAGI_SLIME ? 100 : 0);  // as a slime he always gets it
  if (!hasItem || !Dice(table.DROP_PERCENT + luck) || !Drop(enemy, kTraceOfSoot)) {
    player.Whole.GainSoot(table.DROP_COUNT_SOOT, enemy.SootReward.RewardValue());
    return Reward::SOOT;
  }
  const bool hasPaid = main.Soot() > kTraceOfSoot;
  player.Whole.Soot(kTraceOfSoot);
  return hasPaid ? Reward::BOUGHT : Reward::LEFT;
}

void MarkAsSlain(const EnemyLogic& enemy, Reward reward) {
  const Parameters& table = enemy.Parameter;
  stage::StageLogic& stage = enemy.Enemies.Stage;
  if (table.GrewHere) {
    stage.ExtraRespawnTable.Slay(enemy.ID(), stage.Settings.Loaded.Now, enemy.Grid.InitialX(), enemy.Grid.InitialY());
  }
  if (table.RESPAWN_ID > 0) {
    // An enemy that falls only once still comes back when the player could not get its item.
    const bool isOwed =
        reward == Reward::NO_PLACE || (reward == Reward::NOTHING && table.DROP_ITEM_ID != ItemName::NONE);
    const bool locks = !isOwed && table.FALLS_ONCE;
    stage.RespawnTable.Slay(table.RESPAWN_ID, HasLeft(reward), locks);
  }
}

}  // namespace

Reward RewardOf(const EnemyLogic& enemy) {
  const Reward reward = GiveReward(enemy);
  MarkAsSlain(enemy, reward);
  return reward;
}

}  // namespace game::enemy

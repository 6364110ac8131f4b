// The float wakes a fish, the hook pulls it out.

#include "action.h"
#include "action_results.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/enemy.h"
#include "game/names/hit_effect.h"
#include "game/names/players_ability.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/fish_point.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_object.h"
#include "grid.h"
#include "shoot_arrow.h"

namespace game::player {

using stage::Fish;

namespace {

constexpr float kHookWait = 0.48f;  // seconds in which he can pull

PlayersAbility HookAcross(int rangeX) {
  if (rangeX == 3) return PlayersAbility::FishingRod_HookR3;
  return rangeX == 2 ? PlayersAbility::FishingRod_HookR2 : PlayersAbility::FishingRod_HookR1;
}

void OnFloat(PlayerParts& player, const Bullet& bullet, int fishIndex) {
  const PlayersAbility hook = HookAcross(bullet.Target.RangeX);
  const auto& place = player.Stage.Things.FishPoint.FishList[static_cast<std::size_t>(fishIndex)].Location;
  const int index = player.ShootArrow.FindIndex(ShootEffect::FISHING_FLOAT, place.ViewX(), place.ViewY());
  if (index >= 0) player.ShootArrow.Hide(ShootEffect::FISHING_FLOAT, index);
  sound::SE::Get().Play(EnumSE::SE137_WATER_RIPPLE);
  player.Whole.ActionResults.OnFishCaution(fishIndex);
  player.OnComboStart({PlayersAbility::NONE, hook, hook, kHookWait});  // now any flick pulls
}

/// False when the stage has no room for it: then it stays in the water. What looks like a shark is the keeper of the
/// beach, who comes ashore on cell 14, 11, awake and with all his HP.
bool PullOut(PlayerParts& player, const Fish& fish) {
  if (fish.FishName == Enemy::IMITATION_SHARK) {
    return player.Enemies.Summon(Enemy::BOSS_SHARKBEACH_TWINLANCE, 14, 11, 1, 0, fish.RespawnID);
  }
  const Grid& grid = player.Grid;
  const DataAsset_Enemy& kind = player.Data.EnemyOf(fish.FishName);
  const int origin = fish.IsWeapon ? fish.RespawnID : 0;  // of a sunken thing there is only one, known by its origin
  const GiftList gifts = kind.DROP_ENCHANT_TABLE.empty() ? GiftList() : kind.DROP_ENCHANT_TABLE.front();
  if (!player.Stage.PutDropItem({.X = grid.X() - 1,
                                 .Y = grid.Y(),
                                 .StartX = fish.Location.X,
                                 .FlyTime = 1,
                                 .EndShiftViewX = stage::Jitter(),
                                 .RollToClockwise = true,
                                 .PermitCatch = {.Player = true, .Skillet = true},
                                 .ItemData = player.Stage.NewItem(kind.DROP_ITEM_ID, 0, origin, gifts)},
                                grid.FieldIndex()))
    return false;
  player.Stage.RespawnTable.Slay(fish.RespawnID, true, true);  // it is gone until the world begins anew
  sound::SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
  return true;
}

}  // namespace

void DrawIn(PlayerParts& player) {
  for (int index = 0; player.ShootArrow.Hide(ShootEffect::FISHING_FLOAT, index);) ++index;
}

bool GoFishing(PlayerParts& player, const Bullet& bullet) {
  const ShootEffect kind = bullet.Effect.ShootEffect;
  if (kind != ShootEffect::FISHING_FLOAT && kind != ShootEffect::FISHING_HOOK) return false;
  auto& point = player.Stage.Things.FishPoint;
  const int index = point.FindFish(bullet.Target.LandingX, bullet.Target.LandingY);
  if (index < 0) return false;
  player.Action.SuspendLinked(bullet.LinkedGuns);
  if (kind == ShootEffect::FISHING_FLOAT) {
    OnFloat(player, bullet, index);
  } else if (Fish& fish = point.FishList[static_cast<std::size_t>(index)]; PullOut(player, fish)) {
    fish = {};
    player.Whole.ActionResults.OnFishPull(index);
  }
  return true;
}

}  // namespace game::player

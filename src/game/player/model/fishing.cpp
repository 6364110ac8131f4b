// The float wakes a fish, the hook pulls it out.

#include "game/core/bullet.h"
#include "game/enemy/enemy_manager.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "landing.h"
#include "player_parts.h"
#include "shoot_arrow.h"

namespace game::player {

using stage::Fish;

namespace {

constexpr float kHookWait = 0.48f;

struct Catch {
  Enemy Fish;
  ItemName Item;
  Enchant Gift;
};
constexpr Catch kCatches[] = {
    {Enemy::IMITATION_FISH_A, ItemName::FISH, Enchant::MOVE_S1},
    {Enemy::IMITATION_FISH_B, ItemName::FISH, Enchant::MOVE_S1},
    {Enemy::IMITATION_FISH_C, ItemName::FISH, Enchant::MOVE_S1},
    {Enemy::IMITATION_FISH_GANTLET, ItemName::NINJA_GANTLET, Enchant::UTUSEMI},
    {Enemy::IMITATION_FISH_GUITAR, ItemName::GUITAR, Enchant::NONE},
    {Enemy::IMITATION_FISH_WOLF, ItemName::WOLF, Enchant::NONE},
};

PlayersAbility HookAcross(int rangeX) {
  if (rangeX == 3) return PlayersAbility::FishingRod_HookR3;
  return rangeX == 2 ? PlayersAbility::FishingRod_HookR2 : PlayersAbility::FishingRod_HookR1;
}

void OnFloat(PlayerParts& player, const Bullet& bullet, int fishIndex) {
  const PlayersAbility hook = HookAcross(bullet.Target.RangeX);
  const auto& place = player.Stage.StageObject.FishPoint.FishList[static_cast<std::size_t>(fishIndex)].Location;
  const int index = player.ShootArrow.FindMoldIndex(ShootEffect::FISHING_FLOAT, place.ViewX(), place.ViewY());
  if (index >= 0) player.ShootArrow.Hide(ShootEffect::FISHING_FLOAT, index);
  sound::SE::Get().Play(EnumSE::SE137_WATER_RIPPLE);
  player.ActionEvent.OnFishCaution(fishIndex);
  player.OnComboStart({PlayersAbility::NONE, hook, hook, kHookWait, 1});
}

/// False when the stage has no place left for it: then it stays in the water.
bool PullOut(PlayerParts& player, const Fish& fish) {
  if (fish.FishName == Enemy::IMITATION_SHARK) {
    return player.Enemy.Summon(Enemy::BOSS_SHARKBEACH_TWINLANCE, 14, 11, 1, 0, fish.RespawnID);
  }
  const Grid& grid = player.Grid;
  for (const Catch& one : kCatches) {
    if (one.Fish != fish.FishName) continue;
    const int origin = one.Item == ItemName::FISH ? 0 : fish.RespawnID;  // by that it is known as the only one
    if (!player.Stage.PutDropItem({.X = grid.X() - 1,
                                   .Y = grid.Y(),
                                   .StartX = fish.Location.X,
                                   .FlyTimeLength = 1,
                                   .EndShiftViewX = stage::Jitter(),
                                   .RollToClockwise = true,
                                   .PermitCatch = {.Player = true, .Skillet = true},
                                   .ItemData = player.Stage.NewItem(one.Item, 0, origin, {one.Gift})},
                                  grid.FieldIndex()))
      return false;
    player.Stage.RespawnTable.Slay(fish.RespawnID, true, true);
    sound::SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD);
  }
  return true;
}

}  // namespace

void DrawIn(PlayerParts& player) {
  for (int index = 0; player.ShootArrow.Hide(ShootEffect::FISHING_FLOAT, index);) ++index;
}

bool GoFishing(PlayerParts& player, const Bullet& bullet) {
  const ShootEffect kind = bullet.Effect.ShootEffect;
  if (kind != ShootEffect::FISHING_FLOAT && kind != ShootEffect::FISHING_HOOK) return false;
  auto& point = player.Stage.StageObject.FishPoint;
  const int index = point.FindFish(bullet.Target.LandingX, bullet.Target.LandingY);
  if (index < 0) return false;
  player.Action.SuspendLinked(bullet.LinkedAllocateIndexList);
  if (kind == ShootEffect::FISHING_FLOAT) {
    OnFloat(player, bullet, index);
  } else if (Fish& fish = point.FishList[static_cast<std::size_t>(index)]; PullOut(player, fish)) {
    fish.Fished();
    player.ActionEvent.OnFishPull(index);
  }
  return true;
}

}  // namespace game::player

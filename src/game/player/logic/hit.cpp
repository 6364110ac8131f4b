#include "hit.h"

#include "dodge.h"
#include "engine/log.h"
#include "engine/random.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/small_states.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/world/camera_work.h"
#include "grid.h"
#include "guard.h"
#include "hp.h"
#include "parameter.h"
#include "parry.h"
#include "travel.h"
#include "weapon_modes.h"

namespace game::player {

void Hit::TakeHit(const Bullet& bullet) {
  engine::LogInformation("Hit Bullet = ", bullet.OnHit.AttackElement);
  if (player_.HP.Current() <= 0 || IsTravelling(player_) || player_.BladeWalk.IsActive()) return;
  const enemy::EnemyLogic* owner = OwnerOf(bullet);
  // Caught in a trap, a foe can't hurt him. Only what still flies when it dies can.
  if (owner && owner->HP.Current() > 0 && owner->Debuff.BearTrap.IsActive()) return;
  world::CameraWork::Get().FollowStep();  // so that he sees who strikes

  if (Reflection.ReflectEnemyBullet(bullet)) {
    OnProjectileGone(bullet);
    return;
  }
  if (player_.Dodge.IsDodging() && !bullet.Damage.IgnoreDodge) return OnDodge(bullet);
  if (bullet.Damage.IgnoreParry) {
    player_.HP.EndInvincible();  // what no parry stops breaks through that, too
  } else {
    if (player_.FlickParry.IsParried(bullet.OnHit.AttackElement)) return OnParry(bullet, false);
    if (player_.Gifts.JustGuard.IsActive()) return OnParry(bullet, true);
    if (player_.HP.IsInvincible() && player_.HP.InvincibleCategory() == InvincibleKind::BLADE_CATCH)
      return OnBladeCatch(bullet);
    if (player_.HeldParry.IsActive()) return OnHeldParry(bullet);
  }
  if (IsAbsorbed(bullet)) return;
  if (player_.Guard.IsGuarding() && !bullet.Damage.IgnoreGuard) return OnGuard(bullet);
  Hurt(bullet);
}

enemy::EnemyLogic* Hit::OwnerOf(const Bullet& bullet) const {
  return bullet.Owner.IsEnemy() ? &player_.Enemies.All[bullet.Owner.EnemyIndex].Logic : nullptr;
}

/// A ball of magma that he has only avoided burns on the ground.
void Hit::Show(const Bullet& bullet, const HitResult& result) {
  const bool avoided =
      result.Outcome == Outcome::DODGED || result.Outcome == Outcome::BLADE_WALK || result.Outcome == Outcome::ABSORBED;
  if (avoided && bullet.Effect.ShootEffect == ShootEffect::MAGMA_BALL) {
    player_.Stage.Things.Trap.Create(Trap::MAGMA_FEVER, bullet.Target.LandingX, bullet.Target.LandingY);
  }
  OnResult(bullet, result);
}

void Hit::OnDodge(const Bullet& bullet) {
  Show(bullet, {.Outcome = LeapOntoBlade(bullet) ? Outcome::BLADE_WALK : Outcome::DODGED});
  player_.Dodge.Succeed();
}

/// Only onto one that reaches beyond him: there is no room on its point. As a slime he can't.
bool Hit::LeapOntoBlade(const Bullet& bullet) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  if (!owner || !bullet.OnHit.PermitBladeWalk || bullet.Target.RangeX >= bullet.Target.MaxRangeX ||
      player_.Parameter.ItemName() == ItemName::USAGI_SLIME)
    return false;
  if (!player_.BladeWalk.Start(bullet.Owner.EnemyIndex)) return false;
  owner->BladeWalk.Start(BladeWalk::kTime);
  owner->Action.Interrupt();
  return true;
}

/// The shadow of a dodge or a log is used up even while nothing could hurt him.
bool Hit::IsAbsorbed(const Bullet& bullet) {
  auto& gift = player_.Gifts;
  if (gift.ShadowBlink.IsActive()) {
    gift.ShadowBlink.Stop();
    Show(bullet, {.Outcome = Outcome::ABSORBED, .Category = InvincibleKind::DEFAULT, .IsShadowBlink = true});
  } else if (gift.Decoy.IsActive()) {
    DropDecoy();
    Show(bullet,
         {.Outcome = Outcome::ABSORBED, .Number = bullet.Damage.DamageValue, .Category = InvincibleKind::UTUSEMI});
  } else if (player_.HP.IsInvincible()) {
    Show(bullet, {.Outcome = Outcome::ABSORBED, .Category = player_.HP.InvincibleCategory()});
  } else {
    return false;
  }
  return true;
}

/// A log that he carries takes the hit for him. With some luck it can be picked up again.
void Hit::DropDecoy() {
  const auto& decoy = player_.Gifts.Decoy;
  const int log = decoy.FindLog();
  const ItemData item = player_.Inventory.ItemBox[static_cast<std::size_t>(log)].ItemData;
  // `>=`: with the gift's highest level, 99 %, he never loses it.
  const bool recycled = decoy.RecyclePercent() > 0 && decoy.RecyclePercent() >= engine::Random(100);
  // Seconds: the big log is heavy and drops soon, bamboo and sticks fly longest.
  const float flyTime = item.ItemName() == ItemName::LOG ? 0.77f : item.ItemName() == ItemName::BIG_LOG ? 0.52f : 1.08f;
  const Grid& grid = player_.Grid;
  if (recycled && !player_.Stage.PutDropItem({.X = grid.X() - 1,
                                              .Y = grid.Y(),
                                              .StartX = grid.X(),
                                              .FlyTime = flyTime,
                                              .PermitCatch = {.Player = true, .Skillet = true, .Chest = true},
                                              .IsHis = true,
                                              .ItemData = item},
                                             grid.FieldIndex()))
    return;  // it stays in the bag
  player_.Inventory.Lose(log);
  OnDecoy(item, recycled, flyTime);
}

}  // namespace game::player

#include "hit.h"

#include "dodge.h"
#include "engine/log.h"
#include "engine/random.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/small_states.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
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
  if (root_.HP.Current() <= 0 || IsTravelling(root_) || root_.BladeWalk.IsActive()) return;
  const enemy::EnemyLogic* owner = OwnerOf(bullet);
  if (owner && owner->HP.Current() > 0 && owner->Debuff.BearTrap.IsActive()) return;
  world::CameraWork::Get().FollowStep();

  if (Reflection.ReflectEnemyBullet(bullet)) {
    OnProjectileGone(bullet);
    return;
  }
  if (root_.Dodge.IsDodging() && !bullet.Damage.IgnoreDodge) return OnDodge(bullet);
  if (bullet.Damage.IgnoreParry) {
    root_.HP.EndInvincible();
  } else {
    if (root_.FlickParry.IsParried(bullet.OnHit.AttackElement)) return OnParry(bullet, false);
    if (root_.Gifts.JustGuard.IsActive()) return OnParry(bullet, true);
    if (root_.HP.IsInvincible() && root_.HP.InvincibleCategory() == InvincibleKind::BLADE_CATCH)
      return OnBladeCatch(bullet);
    if (root_.HeldParry.IsActive()) return OnPassiveParry(bullet);
  }
  if (IsAbsorbed(bullet)) return;
  if (root_.Guard.IsGuarding() && !bullet.Damage.IgnoreGuard) return OnGuard(bullet);
  Hurt(bullet);
}

enemy::EnemyLogic* Hit::OwnerOf(const Bullet& bullet) const {
  return bullet.Owner.IsEnemy() ? &root_.Enemies.All[bullet.Owner.EnemyIndex].Logic : nullptr;
}

/// Hot rock that he has only avoided burns on the ground.
void Hit::Show(const Bullet& bullet, const HitResult& result) {
  const bool avoided =
      result.Outcome == Outcome::DODGED || result.Outcome == Outcome::BLADE_WALK || result.Outcome == Outcome::ABSORBED;
  if (avoided && bullet.Effect.ShootEffect == ShootEffect::MAGMA_BALL) {
    root_.Stage.Things.Trap.Create(Trap::MAGMA_FEVER, bullet.Target.LandingX, bullet.Target.LandingY);
  }
  OnResult(bullet, result);
}

void Hit::OnDodge(const Bullet& bullet) {
  Show(bullet, {.Outcome = IsOnBlade(bullet) ? Outcome::BLADE_WALK : Outcome::DODGED});
  root_.Dodge.Succeed();
}

bool Hit::IsOnBlade(const Bullet& bullet) {
  enemy::EnemyLogic* owner = OwnerOf(bullet);
  if (!owner || !bullet.OnHit.PermitBladeWalk || bullet.Target.RangeX >= bullet.Target.MaxRangeX ||
      root_.Parameter.ItemName() == ItemName::USAGI_SLIME)
    return false;
  if (!root_.BladeWalk.StartBladeWalk(BladeWalk::BladeWalkTime, bullet.Owner.EnemyIndex)) return false;
  owner->BladeWalk.StartBladeWalk(BladeWalk::BladeWalkTime);
  owner->Action.Interrupt();
  return true;
}

bool Hit::IsAbsorbed(const Bullet& bullet) {
  auto& gift = root_.Gifts;
  gift.Decoy.Update();  // his log may be gone since then
  if (gift.ShadowBlink.IsActive()) {
    gift.ShadowBlink.Stop();
    Show(bullet, {.Outcome = Outcome::ABSORBED, .Category = InvincibleKind::DEFAULT, .IsShadowBlink = true});
  } else if (gift.Decoy.IsActive()) {
    const int number = DropDecoy() ? bullet.Damage.DamageValue : 0;
    gift.Decoy.Update();
    Show(bullet, {.Outcome = Outcome::ABSORBED, .Number = number, .Category = InvincibleKind::UTUSEMI});
  } else if (root_.HP.IsInvincible()) {
    Show(bullet, {.Outcome = Outcome::ABSORBED, .Category = root_.HP.InvincibleCategory()});
  } else {
    return false;
  }
  return true;
}

/// A log that he carries takes the hit for him. With some luck it can be picked up again.
bool Hit::DropDecoy() {
  const auto& decoy = root_.Gifts.Decoy;
  const int index = decoy.FindLog();
  if (index < 0) return false;
  auto& box = root_.Inventory.ItemBox[static_cast<std::size_t>(index)];
  const ItemData item = box.ItemData;
  const bool recycled = decoy.RecyclePercent() > 0 && decoy.RecyclePercent() >= engine::Random(100);
  const float flyTime = item.ItemName() == ItemName::LOG ? 0.77f : item.ItemName() == ItemName::BIG_LOG ? 0.52f : 1.08f;
  const Grid& grid = root_.Grid;
  if (recycled && !root_.Stage.PutDropItem({.X = grid.X() - 1,
                                            .Y = grid.Y(),
                                            .StartX = grid.X(),
                                            .FlyTime = flyTime,
                                            .PermitCatch = {.Player = true, .Skillet = true, .Chest = true},
                                            .IsHis = true,
                                            .ItemData = item},
                                           grid.FieldIndex()))
    return true;  // it stays in the bag
  box.Remove();
  OnDecoy(item, recycled, flyTime);
  return true;
}

}  // namespace game::player

#include "engine/count_timer.h"
#include "game/core/data_asset_enemy.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/sound/se.h"
#include "trap.h"

namespace game::stage {

using sound::SE;

namespace {

/// A trap that strikes once, a moment after somebody has stepped on it. Needles then stand for a while.
class Spring : public Mechanism {
 public:
  Spring(TrapSlot& trap, float) : trap_(trap) {
    charge_.OnEnd.To<&Spring::OnStrike>(*this);
    stands_.OnEnd.To<&Spring::OnSunk>(*this);
  }

  void Trigger() override {
    if (charge_.Enabled() || stands_.Enabled()) return;
    charge_.Start(engine::Seconds(trap_.Bullet.Target.TriggerFrame));
    SE::Get().Play(EnumSE::SE115_TRAP_ONSTAND);
    trap_.List.OnTrigger(trap_);
  }

 private:
  void OnStrike() {
    SE::Get().Play(EnumSE::SE010_ONDAMAGE_HEAVY_SPEAR);
    const int standingFrames = trap_.Traits().StandingFrames;
    if (standingFrames > 0) stands_.Start(engine::Seconds(standingFrames));
    trap_.Shoot(trap_.X, trap_.Y);
    if (standingFrames == 0) trap_.Remove();  // a bear trap bites once and is gone
  }
  void OnSunk() { trap_.Remove(); }

  TrapSlot& trap_;
  engine::CountTimer charge_;
  engine::CountTimer stands_;
};

const TrapKind kNeedle("NEEDLE", Make<Spring>,
                       {.Shot = {.Target = {.TriggerFrame = 24},
                                 .Damage = {.DamageValue = 100},
                                 .Effect = {.OnDamageEffect = OnDamageEffect::SLASH_06},
                                 .OnHit = {.AttackElement = AttackElement::THRUST, .StunFrames = 60}},
                        .Rate = &DataAsset_Enemy::DAMAGE_RATE_TRAP_NEEDLE,
                        .StandingFrames = 144,
                        .IsSpring = true},
                       '^');
const TrapKind kBearTrap("BEAR_TRAP", Make<Spring>,
                         {.Shot = {.Target = {.TriggerFrame = 24},
                                   .Damage = {.DamageValue = 4},
                                   .Debuff = {.BearTrap = 9999},  // more than anybody resists: it holds at once
                                   .OnHit = {.AttackElement = AttackElement::THRUST, .StunFrames = 60}},
                          .IsSpring = true},
                         '*');

}  // namespace

}  // namespace game::stage

#include <utility>

#include "game/core/data_asset_enemy.h"
#include "game/sound/se.h"
#include "game/stage/logic/field.h"
#include "game/world/camera_work.h"
#include "trap.h"

namespace game::stage {

namespace {

constexpr int kDeepestFall = 7;
constexpr float kLeg = 0.64f;
constexpr float kLegRow = 0.1f;  // more for each row after the first

/// A rock that is loosed by a step and rolls down, cell by cell, over everybody, until it falls off the ground.
class RollRock : public Mechanism {
 public:
  RollRock(TrapSlot& trap, float) : trap_(trap) { leg_.OnEnd.To<&RollRock::OnLanded>(*this); }

  void Trigger() override;
  void Remove() override;

 private:
  struct Cell {
    int X = -1;
    int Y = -1;
  };

  Cell Below(Cell from) const;  ///< where it lands next, or a row of -1
  void Roll(Cell to);
  void OnLanded();

  TrapSlot& trap_;
  engine::CountTimer leg_;
  Cell now_;
  Cell target_;
  bool rolling_ = false;
  bool falls_ = false;  // off the ground
};

RollRock::Cell RollRock::Below(Cell from) const {
  const int x = from.X + (trap_.TrapName == Trap::ROLLING_ROCK_LEFT ? -1 : 1);
  for (int y = from.Y + 1; y <= from.Y + kDeepestFall; ++y) {
    if (trap_.List.Logic.Field.Exists(x, y)) return {x, y};
  }
  return {x, -1};
}

void RollRock::Trigger() {
  if (rolling_) return;
  now_ = {trap_.X, trap_.Y};
  const Cell to = Below(now_);
  if (to.Y < 0) return;
  rolling_ = true;
  falls_ = false;
  trap_.List.OnTrigger(trap_);
  sound::SE::Get().Play(EnumSE::SE008_ONDAMAGE_HEAVY_BLOW);
  Roll(to);
}

void RollRock::Roll(Cell to) {
  target_ = to;
  const float time = kLeg + static_cast<float>(to.Y - now_.Y - 1) * kLegRow;
  if (!falls_) trap_.List.Logic.Field.KeepOut(now_.X, now_.Y, true);
  leg_.Start(time);
  trap_.List.OnRoll(trap_, time, now_.X, to.X, now_.Y, to.Y);
}

void RollRock::OnLanded() {
  if (falls_) return trap_.Remove();
  trap_.Bullet.Target.LandingX = target_.X;
  trap_.Bullet.Target.LandingY = target_.Y;
  trap_.Shoot(target_.X, target_.Y);
  if (!rolling_) return;  // struck back
  world::CameraWork::Get().ShakeY(2, 0.1f, 2);
  sound::SE::Get().Play(EnumSE::SE008_ONDAMAGE_HEAVY_BLOW);
  trap_.List.Logic.Field.KeepOut(now_.X, now_.Y, false);
  now_ = target_;
  const Cell next = Below(now_);
  falls_ = next.Y < 0;
  Roll(falls_ ? Cell{now_.X, now_.Y + 1} : next);
}

void RollRock::Remove() {
  if (!std::exchange(rolling_, false)) return;
  trap_.List.Logic.Field.KeepOut(now_.X, now_.Y, false);
  trap_.List.Logic.Field.KeepOut(target_.X, target_.Y, false);
}

const TrapKind::Traits kHeavy{.Shot = {.Target = {.TriggerFrame = 56},
                                       .Damage = {.DamageValue = 300, .IgnoreDodge = true},
                                       .Effect = {.ShootEffect = ShootEffect::ROCK_BALL,
                                                  .OnDamageEffect = OnDamageEffect::SMASH_SLOW,
                                                  .OnDamageSound = EnumSE::SE008_ONDAMAGE_HEAVY_BLOW},
                                       .OnHit = {.AttackElement = AttackElement::BLOW, .StunFrames = 60}},
                              .Rate = &DataAsset_Enemy::DAMAGE_RATE_TRAP_ROCK,
                              .Family = "ROCK"};
const TrapKind kKinds[] = {{"ROLLING_ROCK_LEFT", Make<RollRock>, kHeavy, '<'},
                           {"ROLLING_ROCK_RIGHT", Make<RollRock>, kHeavy, '>'}};

}  // namespace

}  // namespace game::stage

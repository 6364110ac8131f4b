#include <utility>

#include "game/core/data_asset_enemy.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "game/world/camera_work.h"
#include "trap.h"

namespace game::stage {

namespace {

constexpr int kDeepestFall = 7;      // rows
constexpr float kFallTime = 0.64f;   // seconds for one row
constexpr float kTimePerRow = 0.1f;  // for each further row

/// A rock that begins to roll when somebody steps on its cell. It falls from one cell to the next lower one, onto
/// whoever stands there, until no ground is left.
class RollRock : public Mechanism {
 public:
  RollRock(TrapSlot& trap, float) : trap_(trap) { fall_.OnEnd.To<&RollRock::OnLanded>(*this); }

  void Trigger() override;
  void Remove() override;

 private:
  struct Cell {
    int X = -1;
    int Y = -1;
  };

  Cell Below(Cell from) const;  ///< the next cell, or {} when no ground is left
  void FallTo(Cell to);
  void OnLanded();

  TrapSlot& trap_;
  engine::CountTimer fall_;
  Cell now_;  // the trap itself keeps the cell where it began
  Cell target_;
  bool isRolling_ = false;
  bool isLastFall_ = false;  // out of sight
};

RollRock::Cell RollRock::Below(Cell from) const {
  const int x = from.X + (trap_.TrapName == Trap::ROLLING_ROCK_LEFT ? -1 : 1);
  for (int y = from.Y + 1; y <= from.Y + kDeepestFall; ++y) {
    if (trap_.List.Logic.Ground.Exists(x, y)) return {x, y};
  }
  return {};
}

void RollRock::Trigger() {
  if (isRolling_) return;
  now_ = {trap_.X, trap_.Y};
  const Cell to = Below(now_);
  if (to.Y < 0) return;  // it rests at an edge, and can be set off again
  isRolling_ = true;
  trap_.List.OnTrigger(trap_);
  sound::SE::Get().Play(EnumSE::SE008_ONDAMAGE_HEAVY_BLOW);
  FallTo(to);
}

void RollRock::FallTo(Cell to) {
  target_ = to;
  const float time = kFallTime + static_cast<float>(to.Y - now_.Y - 1) * kTimePerRow;
  // Until it lands, the way behind it is shut. At the last fall, which meets nobody, it stays open.
  if (!isLastFall_) trap_.List.Logic.Ground.KeepOut(now_.X, now_.Y, true);
  fall_.Start(time);
  trap_.List.OnRoll(trap_, time, now_.X, to.X, now_.Y, to.Y);
}

void RollRock::OnLanded() {
  if (isLastFall_) return trap_.Remove();
  trap_.Shoot(target_.X, target_.Y);
  if (!isRolling_) return;  // the player has struck it back, and it is gone
  world::CameraWork::Get().ShakeY(2, 0.1f, 2);
  sound::SE::Get().Play(EnumSE::SE008_ONDAMAGE_HEAVY_BLOW);
  trap_.List.Logic.Ground.KeepOut(now_.X, now_.Y, false);
  now_ = target_;
  const Cell next = Below(now_);
  isLastFall_ = next.Y < 0;
  FallTo(isLastFall_ ? Cell{now_.X, now_.Y + 1} : next);
}

void RollRock::Remove() {
  if (!std::exchange(isRolling_, false)) return;
  trap_.List.Logic.Ground.KeepOut(now_.X, now_.Y, false);
}

const TrapTraits kHeavy{.Shot = {.Damage = {.DamageValue = 300, .IgnoreDodge = true},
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

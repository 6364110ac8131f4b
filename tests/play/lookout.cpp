#include "lookout.h"

#include <algorithm>

#include "game/actor_root.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/small_states.h"
#include "game/enemy/logic/stagger.h"
#include "game/player/logic/action.h"
#include "game/player/logic/grid.h"

using namespace game;

namespace {

constexpr float kFrames = 60;        // in a second
constexpr int kReaction = 12;        // steps
constexpr float kChainGap = 12;      // between two blows of a chain, at most
constexpr float kFirstWarning = 46;  // of a foe of the first level, at least
constexpr float kChainWarning = 20;

float Frames(int frame, const Lookout::Enemy& foe) {
  return static_cast<float>(enemy::FrameAtSpeed(frame, foe.Parameter));
}

}  // namespace

void Lookout::Step() {
  ++step_;
  now_ += std::exchange(pace_, engine::Loop::Current().TimeScale);
  for (const auto& slot : world_.Enemies.All) Watch(slot.Logic);
  Follow();

  if (!std::exchange(strikes_, hero_.IsDelaying()) && strikes_) {
    const int fired = world_.Enemies.Data.AbilityOf(hero_.ChargedAbility()).SHOT.back().TRIGGER_FRAME;
    readyAt_ = now_ + static_cast<float>(fired * 100 / hero_.AttackSpeedPercent()) + hero_.DelayTime() * kFrames;
  }
}

void Lookout::Watch(const Enemy& foe) {
  Watched& seen = watched_[static_cast<std::size_t>(foe.Index())];
  const bool staggers = !std::exchange(seen.IsStaggering, foe.Stagger.IsStaggering()) && seen.IsStaggering;
  const bool isHalted = !std::exchange(seen.IsStunned, foe.Stun.IsStunned()) && seen.IsStunned;
  if (staggers || isHalted || foe.HP.Current() <= 0 || foe.BladeWalk.IsActive()) {
    std::erase_if(shots_, [&](const Shot& shot) { return shot.Foe == &foe; });
    seen.GoesOn = false;
    if (!seen.IsStaggering) seen.FreeAt = now_;
    if (staggers) seen.FreeAt = now_ + foe.Stagger.Length() * kFrames;
  }
  if (foe.Grid.IsMoving()) seen.FreeAt = std::max(seen.FreeAt, now_);

  const DataAsset_EnemysAbility* const charges = foe.Action.IsCharging() ? foe.Action.Ability() : nullptr;
  if (std::exchange(seen.Charges, charges) == charges) return;
  std::erase_if(shots_, [&](const Shot& shot) { return shot.Foe == &foe && shot.StrikesAt > now_ + 2; });  // broken off
  if (!charges) return;
  seen.Follows = seen.GoesOn && now_ <= seen.FreeAt + kChainGap;
  Begin(foe, *charges, enemy::ChargeTime(*charges, foe.Parameter) * kFrames, nerves_.Delay(*charges, seen.Follows));
}

void Lookout::Expect(const Enemy& foe, const DataAsset_EnemysAbility& attack, float in) { Begin(foe, attack, in, 0); }

void Lookout::Begin(const Enemy& foe, const DataAsset_EnemysAbility& attack, float charge, int reaction) {
  Watched& seen = watched_[static_cast<std::size_t>(foe.Index())];
  const float strikesAt = now_ + charge;
  float over = strikesAt;
  for (const DataAsset_Shot& shot : attack.SHOT) {
    const float firedAt = strikesAt + Frames(shot.TRIGGER_FRAME, foe);
    over = std::max(over, firedAt + enemy::DelayTime(attack, foe.Parameter) * kFrames);
    if (shot.VALUE <= 0) continue;
    shots_.push_back(
        {&foe, &attack, &shot, step_ + reaction, strikesAt, firedAt, strikesAt + Frames(shot.LANDING_FRAME, foe)});
  }
  seen.GoesOn = !attack.DELAY_VISUALIZE_BAR && nerves_.Knows(attack);
  seen.NoticedAt = step_ + reaction;
  seen.FreeAt = over;
}

/// What is fired keeps its aim. What has met him ends its attack, unless that goes through.
void Lookout::Follow() {
  const int x = world_.Enemies.Target.X();
  for (Shot& shot : shots_) {
    if (!shot.Column && now_ >= shot.FiredAt) shot.Column = ColumnOf(shot, x);
  }
  const auto met = std::ranges::find_if(shots_, [&](const Shot& shot) {
    return shot.LandsAt <= now_ && shot.Column == x && !shot.Attack->ONHIT_PENETRATE;
  });
  if (met != shots_.end()) {
    std::erase_if(shots_,
                  [one = *met](const Shot& shot) { return shot.Foe == one.Foe && shot.StrikesAt == one.StrikesAt; });
  }
  std::erase_if(shots_, [&](const Shot& shot) { return shot.LandsAt <= now_; });
}

/// Where it lands if he stands on column `x`: a leap ends before him, and some shots seek him.
int Lookout::ColumnOf(const Shot& shot, int x) const {
  if (shot.Column) return *shot.Column;
  int from = shot.Foe->Grid.X();
  if (now_ < shot.StrikesAt && from > x) from = std::max(from - shot.Attack->ATTACK_MOVE_AMOUNT, x + 1);
  const int column = from - shot.Data->RANGE_X;
  return shot.Attack->ATTACK_FILL_RANGE && from > x ? std::max(column, x) : column;
}

std::optional<Lookout::Blow> Lookout::NextOn(int x) const {
  const Shot* next = nullptr;
  for (const Shot& shot : shots_) {
    if (step_ < shot.NoticedAt || shot.Foe->Grid.Y() + shot.Data->RANGE_Y != world_.Enemies.Target.Y()) continue;
    if (ColumnOf(shot, x) == x && (!next || shot.LandsAt < next->LandsAt)) next = &shot;
  }
  if (!next) return {};
  return Blow{next->Foe, next->Attack, enemy::BlowDamage(*next->Data, next->Foe->Parameter), next->LandsAt - now_};
}

const Lookout::Watched& Lookout::Of(const Enemy& foe) const { return watched_[static_cast<std::size_t>(foe.Index())]; }

/// Whoever is free may have begun a moment ago, unseen as yet.
float Lookout::Calm(const Enemy& foe) const {
  const Watched& seen = Of(foe);
  const bool isUnseen = step_ < seen.NoticedAt;
  const float bound = isUnseen ? -kReaction : std::max<float>(seen.FreeAt - now_, -kReaction);
  if (isUnseen ? seen.Follows : seen.GoesOn && now_ <= seen.FreeAt + kChainGap) return bound + kChainWarning;
  return bound + kFirstWarning * 100 / static_cast<float>(foe.Parameter.SOBJ_CORRECTION_PERCENT_CHARGE_ACTION);
}

float Lookout::Idle(const Enemy& foe) const { return std::max(now_ - Of(foe).FreeAt, 0.f); }

bool Lookout::IsBusy(float in) const { return hero_.IsCharging() || (strikes_ && readyAt_ - now_ > in); }

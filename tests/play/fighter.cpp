#include "fighter.h"

#include <algorithm>
#include <limits>

#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/parry.h"
#include "game/enemy/logic/stagger.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/player/input/input.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/weapon_modes.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/world/world_root.h"
#include "tricks.h"

using namespace game;

namespace {

// Steps from the touch until the game has understood it.
constexpr float kTap = 4, kFlick = 3, kHold = 12;
constexpr int kRest = 9;  // from tap to tap: less than seven a second

constexpr float kNever = std::numeric_limits<float>::max();
constexpr float kSecond = 60;             // frames
constexpr float kStill = 1.5f * kSecond;  // whoever does nothing for so long is taken for harmless
constexpr int kPatience = 6 * 60;         // steps without a blow of his own, after which he takes a risk
constexpr int kHaste = 3 * 60;            // the same of a person
constexpr int kPuzzle = 2;                // deaths by a keeper, after which a person has found out his trick
constexpr int kNear = 4;                  // columns

bool IsArmed(const Fighter::Enemy& foe) {
  return !foe.Parameter.IsBarricade && !foe.Parameter.IsCoffer && !foe.Parameter.IsSandbag;
}

/// Not his shadow, nor whom he guards, nor a rolling rock.
bool IsKeeper(const Fighter::Enemy& foe) {
  return foe.Parameter.IsKeeper && !foe.Parameter.UNVISIBLE_HP_BAR && foe.ID() != Enemy::BOSS_BIG_ROCK;
}

/// The game's frames in so many steps.
float Frames(float steps) { return steps * engine::Loop::Current().TimeScale; }

}  // namespace

Fighter::Fighter(Fingers& fingers, const world::WorldRoot& world, Skill skill)
    : fingers_(fingers),
      hands_(fingers, world, world.Actors.Player.Inventory),
      world_(world.Actors),
      player_(world_.Player),
      skill_(skill),
      nerves_(skill),
      lookout_(world_, player_.Action, nerves_) {}

void Fighter::Watch() {
  if (!KnowsTheWay(skill_)) return;
  lookout_.Step();
  Suffer();
  KeepHolding();
  if (!Burns(Column()) || player_.Grid.IsDashing()) coolAt_ = fingers_.Now();

  const Enemy* const foe = Opponent();
  if (!foe) struckAt_ = fingers_.Now();
  const bool isPuzzled = skill_ == Skill::PERSON && foe && deathsBy_[foe->ID()] < kPuzzle;
  const Trick& trick = TrickAgainst(foe && !isPuzzled ? foe->ID() : game::Enemy::NONE);
  const Enemy* const was = std::exchange(closed_, foe && trick.IsClosed(*foe) ? foe : nullptr);
  if (foe && foe == was && !closed_ && trick.AmbushIn > 0) {
    lookout_.Expect(*foe, *foe->FindAbility(trick.Ambush), trick.AmbushIn);
  }
}

/// A person learns from what has hit him.
void Fighter::Suffer() {
  const int hp = std::exchange(hp_, player_.HP.Current());
  const int by = player_.HP.AttackerIndex();
  const bool isHurt = hp_ < hp && hp_ < player_.HP.Previous();  // else another weapon has fewer HP
  if (skill_ != Skill::PERSON || !isHurt || by < 0) return;
  const Enemy& foe = world_.Enemies.All[by].Logic;
  if (hp_ <= 0) ++deathsBy_[foe.ID()];
  const DataAsset_EnemysAbility* const blow = foe.Action.Ability();
  if (blow) nerves_.Hurt(*blow);
  nerves_.Settle();
}

bool Fighter::Plot() {
  if (!plot_ && closed_ && fingers_.IsRested()) plot_ = TrickAgainst(closed_->ID()).Plot(hands_, *closed_);
  if (plot_ && (player_.HP.Current() <= 0 || plot_.Continue())) plot_ = {};
  return static_cast<bool>(plot_);
}

bool Fighter::Fight(int way) {
  if (!KnowsTheWay(skill_)) return skill_ == Skill::HURRIED && Flinch();
  if (!fingers_.IsLifted() || Answer() || fingers_.Now() <= metAt_ || LeaveFire()) return true;
  const std::optional<Blow> blow = lookout_.NextOn(Column());
  if (blow && Defend(*blow)) return true;
  const Defence defence = blow ? Against(*blow) : Defence::NONE;
  if (defence == Defence::NONE) return Attack(way, kNever);
  const float time = blow->In - Lead(defence, *blow);
  constexpr float kSoon = 40;
  return time < Frames(kRest) || Attack(way, time) || time < kSoon;
}

/// One in a hurry steps back as soon as he sees a wind-up, but leaps off no edge: he would come up again for ever.
bool Fighter::Flinch() {
  constexpr int kFright = 50;
  const Enemy* foe = Foe();
  if (!fingers_.IsLifted() || fingers_.Now() < flinchedAt_ + kFright || !CanStep(-1)) return false;
  if (!foe || foe->Grid.X() - player_.Grid.X() > 2 || !foe->Action.IsCharging()) return false;
  flinchedAt_ = fingers_.Now();
  fingers_.Tap(Fingers::kLeftPad, 14);
  return true;
}

/// What a dodge has earned him: the slash from the top of a blade, or the weapon's own counter.
bool Fighter::Answer() {
  if (player_.BladeWalk.IsActive()) {
    if (fingers_.IsRested()) fingers_.Tap(Fingers::kRightPad, kRest);
    return true;
  }
  const PlayersAbility counter = world_.Input.Command.List().DodgeCounterRight;
  if (!player_.Dodge.HasSucceeded() || counter == PlayersAbility::NONE) return false;
  const Enemy* const foe = Foe();
  if (!foe || foe->Grid.X() - Column() > 2 || foe == closed_) return false;
  const bool isSafe = !lookout_.NextOn(Column()) && !lookout_.NextOn(Column() + 1) && !Burns(Column() + 1);
  if (!isSafe || Calm() < kSecond) return false;
  Flick(false);
  return true;
}

/// Magma leaves him time for one blow.
bool Fighter::LeaveFire() {
  constexpr int kOneBlow = 12;  // steps
  if (fingers_.Now() < coolAt_ + kOneBlow || !Opponent()) return false;
  const bool canGoBack = player_.Stage.Ground.Exists(Column() - 1, player_.Grid.Y());
  const bool canGoOn = CanStep(1) || (!canGoBack && player_.Grid.IsFree(Column() + 1, player_.Grid.Y()));
  if (!canGoOn && !canGoBack) return false;
  Step(canGoOn ? 1 : -1);
  return true;
}

Fighter::Defence Fighter::Against(const Blow& blow) const {
  const DataAsset_EnemysAbility& attack = *blow.Attack;
  const bool canDodge = CanStep(-1) && !attack.ONHIT_IGNORE_DOGE && player_.Parameter.DodgeTime() > 0;
  if (Parries() && !attack.ONHIT_IGNORE_PARRY) return Defence::PARRY;
  if (canDodge && attack.ONHIT_PERMIT_BLADE_WALK && blow.Foe == closed_) return Defence::DODGE;  // a way up to him
  if (CanHold(blow)) return Defence::HOLD;
  if (CanStep(-1) && !lookout_.NextOn(Column() - 1)) return Defence::LEAVE;
  return canDodge ? Defence::DODGE : Defence::NONE;
}

/// How long before the blow the touch begins, so that it falls in the middle of what he does against it. Against a
/// thrust, a parry lasts half as long.
float Fighter::Lead(Defence defence, const Blow& blow) const {
  switch (defence) {
    case Defence::PARRY: return Frames(kFlick) + (blow.Attack->ATTACK_ELEMENT == AttackElement::THRUST ? 3 : 6);
    case Defence::HOLD: return Frames(kHold) + 6;
    case Defence::DODGE: return Frames(kTap) + 3;
    default: return Frames(kTap) + kSecond * player_.Parameter.StepBackwardTime(false) / 3 + 4;
  }
}

bool Fighter::Defend(const Blow& blow) {
  const Defence defence = Against(blow);
  if (defence == Defence::NONE || blow.In > Lead(defence, blow) + nerves_.Error(*blow.Attack)) return false;
  if (defence == Defence::PARRY && world_.Input.Command.IsFlickCombo()) return true;  // it would strike
  const bool strikes = nerves_.Errs();
  nerves_.Settle();
  if (defence != Defence::HOLD || strikes) metAt_ = fingers_.Now() + static_cast<int>(blow.In);
  if (strikes) {
    fingers_.Tap(Fingers::kRightPad, kRest);
  } else if (defence == Defence::PARRY) {
    Flick(world_.Input.Command.List().FlickL == PlayersAbility::FlickParry);
  } else if (defence == Defence::HOLD) {
    holds_ = true;
    fingers_.Hold(Fingers::kLeftPad, static_cast<int>(kHold) + 2, 0);
  } else {
    fingers_.Tap(Fingers::kLeftPad, kRest);
  }
  return true;
}

bool Fighter::CanHold(const Blow& blow) const {
  const DataAsset_EnemysAbility& attack = *blow.Attack;
  switch (world_.Input.Command.List().Hold) {
    case PlayersAbility::PassiveParry: return !attack.ONHIT_IGNORE_PARRY && player_.HeldParry.TimeLeft() > 0.2f;
    case PlayersAbility::Guard_Hold:
      return !attack.ONHIT_IGNORE_GUARD && !attack.ONHIT_FORCE_GUARD_BREAK && blow.Harm <= player_.Guard.Amount();
    default: return false;
  }
}

/// Through all blows of a chain.
void Fighter::KeepHolding() {
  constexpr float kChain = 32;
  if (fingers_.IsLifted()) holds_ = false;
  if (!holds_) return;
  const bool isUp = player_.Guard.IsGuarding() || player_.HeldParry.IsActive();
  const std::optional<Blow> blow = lookout_.NextOn(Column());
  if (blow ? blow->In < kChain && CanHold(*blow) : Calm() < kChain && isUp) fingers_.Keep();
}

/// He has so much time before he must defend himself.
bool Fighter::Attack(int way, float time) {
  const Enemy* const opponent = Opponent();
  if (!opponent) return false;
  const bool isKeeper = IsKeeper(*opponent);
  if (way < 0 && !isKeeper) return false;
  if (!fingers_.IsRested() || player_.Grid.IsDashing()) return true;

  const int next = player_.Grid.X() + 1;
  const int who = world_.Enemies.IndexAt(next, player_.Grid.Y());
  if (isKeeper && opponent->Grid.X() < next && CanStep(-1)) {
    Step(-1);  // his blade reaches nobody on his own cell
  } else if (who >= 0) {
    Strike(world_.Enemies.All[who].Logic, time);
  } else if (!CanStep(1)) {
    return isKeeper;  // what lies in his way is no matter of the fight
  } else {
    const std::optional<Blow> there = lookout_.NextOn(next);
    const float step = Frames(kTap) + kSecond * player_.Parameter.StepForwardTime(false);
    // A parry needs no firm stand. After half a step he is surely there, and can flick.
    const float needs = there && Against(*there) == Defence::PARRY ? 20 : step + 20;
    if (time > step / 2 + kFlick && (!there || there->In > needs)) Step(1);
  }
  return true;
}

void Fighter::Strike(const Enemy& foe, float time) {
  const auto& keys = world_.Input.Command;
  if (!player_.Parameter.Has(keys.Click()) || (&foe == closed_ && !foe.Stagger.IsStaggering())) return;
  const DataAsset_PlayersAbility& blow = player_.Data.AbilityOf(keys.Click());
  if (foe.Parry.IsActive() && blow.ONHIT_ATTACK_ELEMENT != AttackElement::THRUST) return;

  // After a flick that strikes he cannot parry for a second: that is for a foe who reels.
  if (keys.IsFlickCombo() && foe.Stagger.IsStaggering() && std::min(time, Calm()) > 2 * kSecond) return Flick(false);
  const bool isPerson = skill_ == Skill::PERSON;
  const float defence = isPerson ? -12 : 8;  // a person strikes once too often
  const bool dares = fingers_.Now() > struckAt_ + (isPerson ? kHaste : kPatience) && !lookout_.NextOn(Column());
  if (lookout_.IsBusy(Frames(kTap)) || Binds(blow) > std::min(time, dares ? kNever : Calm() - defence)) return;
  struckAt_ = fingers_.Now();
  fingers_.Tap(Fingers::kRightPad, kRest);
}

/// A parry or a guard cuts the pause after a blow short, unless a bar shows it. He counts on no step for that.
float Fighter::Binds(const DataAsset_PlayersAbility& blow) const {
  const std::optional<Blow> coming = lookout_.NextOn(Column());
  const bool stands = (Parries() || Holds()) && !(coming && Against(*coming) > Defence::HOLD);
  const int pause = stands && !blow.DELAY_VISUALIZE_BAR ? 0 : blow.DELAY_FRAME;
  const int flicks = Parries() && blow.COMBO_LFLICK != PlayersAbility::NONE ? blow.COMBO_WAIT_FRAME + 2 : 0;
  const int frames = blow.CHARGE_FRAME + blow.SHOT.back().TRIGGER_FRAME + std::max(pause, flicks);
  return Frames(kTap) + 2 + static_cast<float>(frames * 100 / player_.Parameter.ActionSpeedPercent(blow));
}

bool Fighter::Parries() const {
  const auto& keys = world_.Input.Command.List();
  return keys.FlickL == PlayersAbility::FlickParry || keys.FlickR == PlayersAbility::FlickParry;
}

bool Fighter::Holds() const {
  const PlayersAbility hold = world_.Input.Command.List().Hold;
  return hold == PlayersAbility::Guard_Hold || hold == PlayersAbility::PassiveParry;
}

float Fighter::Calm() const {
  float calm = kNever;
  for (const auto& slot : world_.Enemies.All) {
    const Enemy& foe = slot.Logic;
    if (!IsHere(foe) || !IsArmed(foe)) continue;
    if (std::abs(foe.Grid.X() - Column()) > kNear || lookout_.Idle(foe) > kStill) continue;
    calm = std::min(calm, lookout_.Calm(foe));
  }
  return calm;
}

bool Fighter::IsHere(const Enemy& foe) const {
  return foe.HP.Current() > 0 && foe.Grid.FieldIndex() == player_.Grid.FieldIndex();
}

/// Where he stands, or is about to.
int Fighter::Column() const { return player_.Grid.IsDashing() ? player_.Grid.TargetX() : player_.Grid.X(); }

bool Fighter::Burns(int x) const {
  const Trap trap = player_.Stage.Things.Trap.Find(x, player_.Grid.Y());
  return trap == Trap::MAGMA_FEVER || trap == Trap::MAGMA_FINITE || trap == Trap::MAGMA_INFINITE;
}

bool Fighter::CanStep(int way) const {
  const int x = Column() + way;
  if (player_.Debuff.ChainBind.IsActive() || player_.Debuff.BearTrap.IsActive()) return false;
  if (player_.Stage.Things.Trap.Find(x, player_.Grid.Y()) != Trap::NONE) return false;
  return way < 0 ? player_.Stage.Ground.Exists(x, player_.Grid.Y()) : player_.Grid.IsFree(x, player_.Grid.Y());
}

void Fighter::Step(int way) {
  if (!fingers_.IsRested() || player_.Grid.IsMoving() || lookout_.IsBusy(Frames(kTap))) return;
  fingers_.Tap(way < 0 ? Fingers::kLeftPad : Fingers::kRightPad, kRest);
}

/// Sideways: up or down would pick up what lies about.
void Fighter::Flick(bool left) { fingers_.Flick(Fingers::kLeftPad, {left ? -36.f : 36.f, 0}); }

/// The keeper of this field, or the nearest who bears arms.
const Fighter::Enemy* Fighter::Opponent() const {
  const Enemy* nearest = nullptr;
  for (const auto& slot : world_.Enemies.All) {
    const Enemy& foe = slot.Logic;
    if (!IsHere(foe) || !IsArmed(foe)) continue;
    if (IsKeeper(foe)) return &foe;
    const int distance = foe.Grid.X() - player_.Grid.X();
    if (distance > 0 && distance <= kNear && (!nearest || foe.Grid.X() < nearest->Grid.X())) nearest = &foe;
  }
  return nearest;
}

const Fighter::Enemy* Fighter::Foe() const {
  const Enemy* nearest = nullptr;
  for (const auto& slot : world_.Enemies.All) {
    const Enemy& foe = slot.Logic;
    if (!IsHere(foe) || foe.Grid.X() < player_.Grid.X()) continue;
    if (!nearest || foe.Grid.X() < nearest->Grid.X()) nearest = &foe;
  }
  return nearest;
}

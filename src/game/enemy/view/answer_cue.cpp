#include "answer_cue.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/screen.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/threat.h"
#include "game/player/input/input.h"
#include "game/player/logic/action.h"
#include "game/player/logic/player_logic.h"
#include "game/world/time_speed.h"

namespace game::enemy::view {

using player::Answer;

/// In the middle of a combo a flick may strike instead of parrying, and right after that it does nothing: will it be so
/// that much later, too?
static bool FlickStrikes(float seconds) {
  const auto& input = player::Input::Get();
  const float later = std::max(seconds, 0.f);
  return input.FlickLockLeft() > later ||
         (input.Command.FlickComboLeft() > later && input.Command.FlickL() != PlayersAbility::FlickParry &&
          input.Command.FlickR() != PlayersAbility::FlickParry);
}

AnswerCue::AnswerCue(const EnemyLogic& logic, engine::Node& enemy)
    : logic_(logic), enemy_(enemy), sign_(enemy, "Moment", {}, kFrontObjectDepth - 1) {}

void AnswerCue::OnCharge() {
  ability_ = logic_.Action.Ability();
  charge_ = ChargeTime(*ability_, logic_.Parameter);
  time_ = 0;
  Enable();
}

void AnswerCue::Hide() {
  Disable();
  isNow_ = isClosed_ = false;
  sign_.Stop();
}

float AnswerCue::UntilBlow() const {
  float next = std::numeric_limits<float>::infinity();
  for (const DataAsset_Shot& shot : ability_->SHOT) {
    const float lands = charge_ + engine::Seconds(FrameAtSpeed(shot.LANDING_FRAME, logic_.Parameter));
    if (lands > time_ && lands - time_ < next && Threatens(logic_, *ability_, shot)) next = lands - time_;
  }
  return next;
}

constexpr float kFlick = 1.f / engine::kFrameRate, kTap = 4.f / engine::kFrameRate;  // until they count

/// How long before the blow an answer begins to meet it. A flick counts a step after the sign is seen, a tap when the
/// finger leaves.
static float LeadOf(const Answer& answer) {
  return answer.With == Answer::By::PARRY ? answer.Seconds - kFlick : answer.Seconds + kTap;
}

/// How much earlier he is asked to step back: who can be gone before the blow may take his time.
float AnswerCue::AheadOf(const Answer& answer) const {
  constexpr float kCalm = 0.5f;
  if (answer.With != Answer::By::DODGE || !EndsBeforeStepBack(logic_, *ability_)) return 0;
  return answer.AwayTime - answer.Seconds + kCalm;
}

/// Beside the edge of the screen it is still seen whole, as long as it hangs over him.
engine::Point AnswerCue::PlaceOverEnemy() const {
  constexpr float kRadius = 25, kAside = 16, kHighest = 6;  // above that, the gauges of a keeper cover it
  const engine::Point shift = logic_.Parameter.EffectShift();
  const float x = enemy_.WorldPlace().x;
  return {engine::Screen::Get().World.NearestSeenX(x + shift.x, kRadius, kAside) - x, std::min(kHighest, shift.y)};
}

void AnswerCue::OnFrame(float seconds) {
  constexpr float kNears = 0.65f, kClosed = 0.05f;  // it is closed a little later: who aims at that may err either way
  constexpr float kLongest = 4, kAnswered = 0.3f, kAwaited = 0.2f;
  time_ += seconds;
  if (logic_.HP.Current() <= 0 || time_ > charge_ + kLongest) return Hide();
  const auto& player = logic_.Enemies.Player;
  const float untilBlow = UntilBlow();
  const Answer answer = player::AnswerTo(player, *ability_, FlickStrikes(untilBlow - kAnswered));
  const bool parry = answer.With == Answer::By::PARRY;
  const float rest =
      answer.With == Answer::By::NOTHING ? std::numeric_limits<float>::infinity() : untilBlow - LeadOf(answer);
  const float ahead = AheadOf(answer), nears = kNears + ahead;
  const float closed = std::min(kClosed, answer.Seconds / 2);
  const bool wasClosed = std::exchange(isClosed_, rest <= 0);
  const bool isAhead = !isClosed_ && rest <= ahead && untilBlow > answer.AwayTime + kTap;
  isNow_ = isClosed_ || isAhead;
  sign_.Place(PlaceOverEnemy());
  if (rest > nears) {
    sign_.Stop();
  } else if (!isClosed_) {
    sign_.Show(parry ? "PARRY_NEARS" : isAhead ? "DODGE_AHEAD" : "DODGE_NEARS", (nears - rest) / (nears + closed));
  } else if (!wasClosed) {
    sign_.Play(parry ? "PARRY" : "DODGE");
  }
  const bool cutsDelay = parry ? player.Whole.CanFlickParry() : player.Whole.StepBackCutsDelay();
  const bool isAwaited = !parry && !world::TimeSpeed::Get().IsActive();  // which may last a second then
  const float awaited = isAwaited ? std::min(kAwaited, untilBlow) : 0;
  const bool isBusy = player.Action.IsCharging() || player.Action.IsAttacking() || player.Whole.IsHelpless() ||
                      (player.Action.DelayTimeLeft() > awaited && !cutsDelay);
  sign_.Alpha(isNow_ && isBusy ? 0 : 1);  // in the middle of a blow of his own he cannot answer
}

}  // namespace game::enemy::view

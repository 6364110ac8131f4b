#include "answer_cue.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/screen.h"
#include "game/enemy/enemy_list.h"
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

/// In the middle of a combo a flick may strike instead of parrying, and right after that it does nothing. This tells
/// whether it will still be so after some seconds.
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

constexpr float kSpare = 1.f / engine::kFrameRate;    // so that the quickest flick is not too early
constexpr float kOnGlass = 4.f / engine::kFrameRate;  // a tap only counts when the finger leaves the screen

/// How long before the blow the ring shines: as long as the answer helps.
static float LeadOf(const Answer& answer) {
  return answer.With == Answer::By::PARRY ? answer.Seconds - kSpare : answer.Seconds + kOnGlass;
}

/// How much earlier it shines for a step back that leads out of reach: that may be done in peace before the blow.
float AnswerCue::EarlierBy(const Answer& answer) const {
  constexpr float kPeace = 0.5f;
  if (answer.With != Answer::By::DODGE || !StepBackEscapes(logic_, *ability_)) return 0;
  return answer.AwayTime - answer.Seconds + kPeace;
}

/// An enemy at the edge of the screen has the ring a little aside, so that the whole of it is seen.
engine::Point AnswerCue::PlaceOverEnemy() const {
  constexpr float kRadius = 25, kAside = 16, kHighest = 6;  // higher up, the gauges of a keeper (a boss) cover it
  const engine::Point shift = logic_.Parameter.EffectShift();
  const float x = enemy_.WorldPlace().x;
  return {engine::Screen::Get().World.NearestSeenX(x + shift.x, kRadius, kAside) - x, std::min(kHighest, shift.y)};
}

/// In the middle of a blow of his own the player cannot answer.
bool AnswerCue::IsPlayerBusy(bool parries, float untilBlow) const {
  const auto& player = logic_.Enemies.Player;
  if (player.Action.IsCharging() || player.Action.IsAttacking() || player.Whole.IsHelpless()) return true;
  if (parries ? player.Whole.CanFlickParry() : player.Whole.StepBackCutsDelay()) return false;
  // A tap that comes too early is tried again for so long, but in real time: in slow motion that would not help.
  constexpr float kTapWaits = 0.2f;
  const bool waits = !parries && !world::TimeSpeed::Get().IsActive();
  return player.Action.DelayTimeLeft() > (waits ? std::min(kTapWaits, untilBlow) : 0);
}

void AnswerCue::OnFrame(float seconds) {
  constexpr float kLongestAttack = 4;  // seconds: then the ring is gone in any case
  constexpr float kCloses = 0.65f;     // it begins to close so long before it shines
  constexpr float kOverlaps = 0.05f;   // and is not quite closed then: who aims at that may be a little early or late
  constexpr float kReaction = 0.3f;    // so long before the blow a player flicks
  time_ += seconds;
  if (time_ > charge_ + kLongestAttack) return Hide();
  const float untilBlow = UntilBlow();
  const Answer answer = player::AnswerTo(logic_.Enemies.Player, *ability_, FlickStrikes(untilBlow - kReaction));
  const bool parries = answer.With == Answer::By::PARRY;
  const float untilAnswer =
      answer.With == Answer::By::NOTHING ? std::numeric_limits<float>::infinity() : untilBlow - LeadOf(answer);
  const float earlier = EarlierBy(answer), closes = kCloses + earlier;
  const float overlaps = std::min(kOverlaps, answer.Seconds / 2);
  const bool wasClosed = std::exchange(isClosed_, untilAnswer <= 0);
  const bool isEarly = !isClosed_ && untilAnswer <= earlier && untilBlow > answer.AwayTime + kOnGlass;
  isNow_ = isClosed_ || isEarly;
  sign_.Place(PlaceOverEnemy());
  if (untilAnswer > closes) {
    sign_.Stop();
  } else if (!isClosed_) {
    const std::string_view state = parries ? "PARRY_NEARS" : isEarly ? "DODGE_AHEAD" : "DODGE_NEARS";
    sign_.Show(state, (closes - untilAnswer) / (closes + overlaps));
  } else if (!wasClosed) {
    sign_.Play(parries ? "PARRY" : "DODGE");
  }
  sign_.Alpha(isNow_ && IsPlayerBusy(parries, untilBlow) ? 0 : 1);  // it goes on unseen: he may be free again in time
}

}  // namespace game::enemy::view

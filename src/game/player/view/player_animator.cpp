#include "player_animator.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/blow_times.h"
#include "game/core/data_asset_ability.h"

namespace game::player::view {

namespace {

/// The clips that a set can replace.
constexpr std::string_view kOfSet[] = {"WAIT",
                                       "DAMAGE",
                                       "WALK",
                                       "DASH",
                                       "MOVE_BACKSTEP_1",
                                       "KICK_UP",
                                       "WOBBLE",
                                       "PARRY_1",
                                       "PARRY_2",
                                       "MOVE_BACKSTEP_2",
                                       "GUARD_START",
                                       "GUARD_SUSPEND",
                                       "PARRY_3",
                                       "PASSIVE_PARRY_START",
                                       "PASSIVE_PARRY_SUSPEND"};

}  // namespace

PlayerAnimator::PlayerAnimator(engine::Node& place, float depth) : Figure(place, {}, depth) { Hide(); }

void PlayerAnimator::Load(std::string_view object) {
  if (!Figure.Wear(object)) engine::LogError("<!>NotFoundAnimationEntity:", object);
  Prefix("");
  ColoursToDefault();
  Figure.RedEye(false);
}

void PlayerAnimator::Prefix(std::string_view header) {
  header_ = header;
  Figure.Form(header);
}

void PlayerAnimator::Play(std::string_view clip, float speed, bool weapon, float from) {
  const std::string name = std::ranges::count(kOfSet, clip) > 0 ? header_ + std::string(clip) : std::string(clip);
  if (!PlayNamed(name, speed, weapon, from)) engine::LogWarning("NotFoundAnimatorStateName : ", name);
}

bool PlayerAnimator::PlayNamed(std::string_view clip, float speed, bool weapon, float from) {
  if (!Figure.Play(clip, from)) return false;
  Appear(speed, weapon);
  return true;
}

void PlayerAnimator::Strike(const DataAsset_PlayersAbility& ability, float speed) {
  if (Figure.Strike(ability.ANIMATOR_STATE_NAME, BlowTimes(ability))) Appear(speed, true);
}

void PlayerAnimator::Appear(float speed, bool weapon) {
  Figure.Speed(speed);
  Figure.Visible(true);
  if (weapon == isWeaponVisible_) return;
  isWeaponVisible_ = weapon;
  weapon_.Start({.From = weapon ? 0.f : 1.f, .To = weapon ? 1.f : 0.f, .Length = 0.05f});
}

void PlayerAnimator::Colours(int priority, float seconds, const ColourPass& pass) {
  if (colours_.Enabled() && priority < passPriority_) return;
  passPriority_ = priority;
  pass_ = &pass;
  Show(0);
  colours_.Start({.To = 1, .Length = seconds});
}

void PlayerAnimator::ColoursToDefault() {
  colours_.Stop();
  Figure.Tint(engine::kWhite);
}

void PlayerAnimator::Show(float share) {
  if (share >= 1) return Figure.Tint(engine::kWhite);
  Figure.Tint(engine::Fade(engine::Mix(engine::kWhite, pass_->Colour, pass_->Share(share)), pass_->Alpha(share)));
}

}  // namespace game::player::view

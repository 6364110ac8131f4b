#include "player_animator.h"

#include "engine/log.h"
#include "game/core/blow_times.h"
#include "game/core/data_asset_ability.h"

namespace game::player::view {

PlayerAnimator::PlayerAnimator(engine::Node& place, float depth) : Figure(place, {}, depth) { Hide(); }

void PlayerAnimator::Load(std::string_view object) {
  if (!Figure.Wear(object)) engine::LogError("<!>NotFoundAnimationEntity:", object);
  Prefix("");
  ColoursToDefault();
  Figure.RedEye(false);
}

void PlayerAnimator::Prefix(std::string_view prefix) {
  prefix_ = prefix;
  Figure.Form(prefix);
}

void PlayerAnimator::Play(std::string_view clip, float speed, bool hasWeapon, float from) {
  if (!PlayNamed(clip, speed, hasWeapon, from)) engine::LogWarning("NotFoundAnimatorStateName : ", prefix_, clip);
}

bool PlayerAnimator::PlayNamed(std::string_view clip, float speed, bool hasWeapon, float from) {
  if (!Figure.Play(clip, from)) return false;
  Appear(speed, hasWeapon);
  return true;
}

/// An ability need not have a clip for all of its parts. Without one he keeps his pose, and nothing is wrong.
void PlayerAnimator::Strike(const DataAsset_PlayersAbility& ability, float speed) {
  if (Figure.Strike(ability.ANIMATOR_STATE_NAME, BlowTimes(ability))) Appear(speed, true);
}

void PlayerAnimator::Appear(float speed, bool hasWeapon) {
  Figure.Speed(speed);
  Figure.Visible(true);
  if (hasWeapon == isWeaponVisible_) return;
  isWeaponVisible_ = hasWeapon;
  weapon_.Start({.From = hasWeapon ? 0.f : 1.f, .To = hasWeapon ? 1.f : 0.f, .Length = 0.05f});
}

void PlayerAnimator::Colours(float seconds, const ColourPass& pass) {
  if (colours_.Enabled() && pass.Priority < pass_->Priority) return;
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

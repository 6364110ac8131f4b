#include "player_animation.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/costume.h"
#include "game/core/data_asset_item.h"
#include "game/names/costume.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/stagger.h"
#include "game/stage/logic/stage_settings.h"

namespace game::player::view {

namespace {

constexpr float kCenterTime = 0.067f;
constexpr float kLongestFreeze = 10;
constexpr engine::Colour kShadow{64, 128, 255, 77};
constexpr float kShadowSpeed = 0.8f;
constexpr float kShadowLingers = 0.2f;

const ColourPass& Invincible() {
  static const ColourPass pass{
      {186, 239, 239, 255}, engine::Curve("line 0:1 line .8:.6 soft 1:0"), engine::Curve("line 0:1")};
  return pass;
}

const ColourPass& LeafHide() {
  static const ColourPass pass{{120, 168, 104, 255},
                               engine::Curve("line 0:0 soft .05:.7 line .95:.7 soft 1:0"),
                               engine::Curve("line 0:1 soft .05:.45 line .95:.45 soft 1:1")};
  return pass;
}

const ColourPass& ShadowBlink() {
  static const ColourPass pass{{72, 84, 140, 255},
                               engine::Curve("line 0:0 soft .03:.8 line .97:.8 soft 1:0"),
                               engine::Curve("line 0:1 soft .03:.6 line .97:.6 soft 1:1")};
  return pass;
}

std::string CostumeName(Costume costume) { return "costume-" + std::string(engine::NameOf(costume)); }

}  // namespace

PlayerAnimation::PlayerAnimation(const PlayerParts& player, DrawnPlaceWithShadow& tween)
    : player_(player),
      tween_(tween),
      main_(tween.Place(), kPlayerDepth),
      shadow_(tween.SHADOW.Place(), kPlayerShadowDepth) {
  shadow_.Figure.OneColour(kShadow);
  shadow_.Figure.AboveGround(-1);
}

void PlayerAnimation::Load(const ItemData& item) {
  isDead_ = false;
  ItemName name = item.ItemName();
  if (name == ItemName::LONG_LANCE && item.Has(Gift::PON_PON)) name = ItemName::PONPON_LANCE;
  object_ = player_.Data.ItemOf(name).ANIMATION_OBJECT;
  main_.Load(object_);
  shadow_.Load(object_);
  shadow_.Hide();
  const bool hasMetRabbit = player_.Stage.Settings.Loaded.Now != Stage::INTRODUCTION;
  const Costume costume = CostumeOf(item);
  Dress(costume == Costume::USAGI && !hasMetRabbit ? Costume::ALIVE : costume);
}

void PlayerAnimation::Dress(Costume costume) {
  if (costume == Costume::NONE) return;
  costume_ = costume;
  const std::string name = CostumeName(costume);
  main_.Figure.Costume(name);
  shadow_.Figure.Costume(name);
}

void PlayerAnimation::Copy(paper::Figure& other) const {
  other.Wear(object_);
  if (costume_ != Costume::NONE) other.Costume(CostumeName(costume_));
}

void PlayerAnimation::UseClips(std::string_view header) {
  main_.Prefix(header);
  shadow_.Prefix(header);
}

void PlayerAnimation::Hide() {
  main_.Hide();
  shadow_.Hide();
}

void PlayerAnimation::ColourInvincible(int priority, float seconds) {
  if (!isDead_) main_.Colours(priority, seconds, Invincible());
}

void PlayerAnimation::ColourShadowBlink(int priority, float seconds) {
  if (!isDead_) main_.Colours(priority, seconds, ShadowBlink());
}

void PlayerAnimation::ColourLeafHide(int priority, float seconds) {
  if (!isDead_) main_.Colours(priority, seconds, LeafHide());
}

void PlayerAnimation::TrailRedEye(float seconds) {
  main_.Figure.RedEye(true);
  Cancel<&PlayerAnimation::OnRedEyeEnd>();
  After<&PlayerAnimation::OnRedEyeEnd>(seconds);
}

void PlayerAnimation::Freeze(float time) {
  if (time > 0) freeze_.Start(std::min(time, kLongestFreeze));
}

void PlayerAnimation::PlayUnlessFrozen(std::string_view clip, float speed, bool weapon) {
  if (!IsBusy()) main_.Play(clip, speed, weapon);
}

void PlayerAnimation::PlayUnlessDead(std::string_view clip, float speed, bool weapon) {
  if (!isDead_) main_.Play(clip, speed, weapon);
}

void PlayerAnimation::Wait() {
  main_.Figure.AboveGround(0);
  PlayUnlessFrozen("WAIT");
}

void PlayerAnimation::HideShadow(float delay) {
  Cancel<&PlayerAnimation::HideDodgeShadow>();
  After<&PlayerAnimation::HideDodgeShadow>(delay);
}

void PlayerAnimation::Dead() {
  if (isDead_) return;
  isDead_ = true;
  main_.Play("DEAD", 1, false);
  shadow_.Hide();
}

void PlayerAnimation::Cushion() {
  if (IsBusy()) return;
  main_.Play("TRANS_STAGE_JUMP_END");
  cushion_.Start(0.1f);
}

void PlayerAnimation::Appeal() {
  if (isDead_) return;
  tween_.GoToCenter(kCenterTime);
  main_.Play("APPEAL");
}

void PlayerAnimation::Reach(int cells) { main_.Figure.Form("REACH" + std::to_string(cells)); }

void PlayerAnimation::Charge(std::string_view state, int chargeFrame, float speed, bool hasShadow) {
  if (isDead_) return;
  const std::string clip = std::string(state) + "_CHARGE";
  main_.PlayNamed(clip, speed);
  if (!hasShadow) return;
  shadow_.PlayNamed(clip, speed * kShadowSpeed);
  HideShadow(engine::Seconds(chargeFrame) + kShadowLingers);
}

void PlayerAnimation::Attack(const DataAsset_PlayersAbility& ability, int attackFrame, float speed, bool hasShadow) {
  if (isDead_) return;
  main_.Strike(ability, speed);
  if (!hasShadow) return;
  shadow_.Strike(ability, speed * kShadowSpeed);
  HideShadow(engine::Seconds(attackFrame) + kShadowLingers);
}

void PlayerAnimation::Delay(std::string_view state, float speed) {
  if (isDead_) return;
  if (!delay_.Enabled()) delay_.Start(1);
  main_.PlayNamed(std::string(state) + "_DELAY", speed);
}

void PlayerAnimation::Defend(std::string_view clip) {
  if (IsBusy()) return;
  if (!player_.Grid.IsMoving()) tween_.GoToCenter(kCenterTime);
  main_.Play(clip);
}

void PlayerAnimation::Broken(std::string_view clip, float freezeTime) {
  if (IsBusy()) return;
  Freeze(freezeTime);
  main_.Play(clip);
}

void PlayerAnimation::Parry(float speed) {
  if (IsBusy()) return;
  constexpr std::string_view kClips[] = {"PARRY_1", "PARRY_2", "PARRY_3"};
  if (!player_.Grid.IsMoving()) tween_.GoToCenter(kCenterTime);
  main_.Play(kClips[parry_.Next()], speed);
}

void PlayerAnimation::HeldParry(int successCount) {
  if (IsBusy()) return;
  constexpr std::string_view kClips[] = {"PARRY_2", "PARRY_3", "PARRY_1"};
  const std::string_view clip = kClips[successCount % 3];
  tween_.GoToCenter(kCenterTime, true);
  main_.Play(clip);
  shadow_.Play(clip, 0.35f);
}

void PlayerAnimation::DamageBack() {
  if (IsBusy()) return;
  if (tween_.IsAtLeftEdge()) {
    tween_.Shake(0.17f, 2);
  } else {
    tween_.Blur(0.067f, -1);
  }
}

void PlayerAnimation::PlayStun() {
  if (IsBusy()) return;
  tween_.Shake(0.17f, 2);
  main_.Play("DAMAGE");
}

void PlayerAnimation::Stagger() {
  if (IsBusy()) return;
  Freeze(player_.Stagger.Length() * 0.8f);
  main_.Play("WOBBLE");
}

void PlayerAnimation::PlayPose(std::string_view state, float freezeTime) {
  if (isDead_) return;
  if (state.starts_with("RISE_")) main_.Figure.AboveGround(-1);  // on the thread he throws no shadow, until he stands
  if (main_.PlayNamed(state, 1)) {
    engine::LogInformation("PlayManualAnimation:", state);
  } else {
    engine::LogWarning("NotFoundAnimatorStateName : ", state);
  }
  Freeze(freezeTime);
}

void PlayerAnimation::PlayPose(std::string_view state, float seconds, float freezeTime) {
  if (isDead_) return;
  main_.PlayNamed(state, 1 / seconds);
  Freeze(freezeTime);
}

}  // namespace game::player::view

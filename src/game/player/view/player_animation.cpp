#include "player_animation.h"

#include "engine/log.h"
#include "game/core/costume.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/item_data.h"
#include "game/names/costume.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/stagger.h"
#include "game/stage/logic/stage_settings.h"

namespace game::player::view {

namespace {

constexpr float kCenterTime = 0.067f;  // seconds
constexpr engine::Colour kShadow{64, 128, 255, 77};
constexpr float kShadowSpeed = 0.8f;    // of his own
constexpr float kShadowLingers = 0.2f;  // seconds after the time that the motion usually takes

const ColourPass& Invincible() {
  static const ColourPass pass{
      1, {186, 239, 239, 255}, engine::Curve("line 0:1 line .8:.6 soft 1:0"), engine::Curve("line 0:1")};
  return pass;
}

const ColourPass& LeafHide() {
  static const ColourPass pass{2,
                               {120, 168, 104, 255},
                               engine::Curve("line 0:0 soft .05:.7 line .95:.7 soft 1:0"),
                               engine::Curve("line 0:1 soft .05:.45 line .95:.45 soft 1:1")};
  return pass;
}

const ColourPass& ShadowBlink() {
  static const ColourPass pass{2,
                               {72, 84, 140, 255},
                               engine::Curve("line 0:0 soft .03:.8 line .97:.8 soft 1:0"),
                               engine::Curve("line 0:1 soft .03:.6 line .97:.6 soft 1:1")};
  return pass;
}

std::string CostumeName(Costume costume) { return "costume-" + std::string(engine::NameOf(costume)); }

}  // namespace

PlayerAnimation::PlayerAnimation(const PlayerParts& player, DrawnPlaceWithShadow& place)
    : player_(player),
      place_(place),
      main_(place.Place(), kPlayerDepth),
      shadow_(place.Shadow.Place(), kPlayerShadowDepth) {
  shadow_.Figure.OneColour(kShadow);
  shadow_.Figure.AboveGround(true);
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

void PlayerAnimation::UseClips(std::string_view prefix) {
  main_.Prefix(prefix);
  shadow_.Prefix(prefix);
}

void PlayerAnimation::Hide() {
  main_.Hide();
  shadow_.Hide();
}

void PlayerAnimation::ColourInvincible(float seconds) {
  if (!isDead_) main_.Colours(seconds, Invincible());
}

void PlayerAnimation::ColourShadowBlink(float seconds) {
  if (!isDead_) main_.Colours(seconds, ShadowBlink());
}

void PlayerAnimation::ColourLeafHide(float seconds) {
  if (!isDead_) main_.Colours(seconds, LeafHide());
}

void PlayerAnimation::TrailRedEye(float seconds) {
  main_.Figure.RedEye(seconds > 0);
  Cancel<&PlayerAnimation::OnRedEyeEnd>();
  After<&PlayerAnimation::OnRedEyeEnd>(seconds);
}

void PlayerAnimation::Freeze(float time) {
  if (time > 0) freeze_.Start(time);
}

void PlayerAnimation::PlayUnlessFrozen(std::string_view clip, float speed, bool hasWeapon) {
  if (!IsBusy()) main_.Play(clip, speed, hasWeapon);
}

void PlayerAnimation::PlayUnlessDead(std::string_view clip, float speed, bool hasWeapon) {
  if (!isDead_) main_.Play(clip, speed, hasWeapon);
}

void PlayerAnimation::Wait() {
  main_.Figure.AboveGround(false);
  PlayUnlessFrozen("WAIT");
}

void PlayerAnimation::HideShadow(float delay) {
  Cancel<&PlayerAnimation::HideDodgeShadow>();
  After<&PlayerAnimation::HideDodgeShadow>(delay);
}

/// The shadow begins where he is drawn, unless it is still on its way there.
void PlayerAnimation::ShadowBlow(int frames) {
  if (!place_.Shadow.IsSliding()) place_.Shadow.ViewXY(place_.ViewX(), place_.ViewY());
  HideShadow(engine::Seconds(frames) + kShadowLingers);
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

void PlayerAnimation::RaiseWeapon() {
  if (isDead_) return;
  place_.GoToCenter(kCenterTime);
  main_.Play("APPEAL");
}

void PlayerAnimation::Reach(int cells) { main_.Figure.Form("REACH" + std::to_string(cells)); }

void PlayerAnimation::Charge(std::string_view state, int chargeFrame, float speed, bool hasShadow) {
  if (isDead_) return;
  const std::string clip = std::string(state) + "_CHARGE";
  main_.PlayNamed(clip, speed);
  if (!hasShadow) return;
  shadow_.PlayNamed(clip, speed * kShadowSpeed);
  ShadowBlow(chargeFrame);
}

void PlayerAnimation::Attack(const DataAsset_PlayersAbility& ability, int attackFrame, float speed, bool hasShadow) {
  if (isDead_) return;
  main_.Strike(ability, speed);
  if (!hasShadow) return;
  shadow_.Strike(ability, speed * kShadowSpeed);
  ShadowBlow(attackFrame);
}

void PlayerAnimation::Delay(std::string_view state) {
  if (isDead_) return;
  if (!delay_.Enabled()) delay_.Start(1);
  main_.PlayNamed(std::string(state) + "_DELAY", 1);  // at its usual speed, even if he recovers sooner
}

void PlayerAnimation::Defend(std::string_view clip) {
  if (IsBusy()) return;
  if (!player_.Grid.IsMoving()) place_.GoToCenter(kCenterTime);
  main_.Play(clip);
}

void PlayerAnimation::ShowBrokenGuard(std::string_view clip, float freezeTime) {
  if (IsBusy()) return;
  Freeze(freezeTime);
  main_.Play(clip);
  main_.Figure.RestAfter(player_.Stagger.Length());
}

void PlayerAnimation::Parry() {
  if (IsBusy()) return;
  constexpr std::string_view kClips[] = {"PARRY_1", "PARRY_2", "PARRY_3"};
  if (!player_.Grid.IsMoving()) place_.GoToCenter(kCenterTime);
  main_.Play(kClips[parry_.Next()]);
  main_.Figure.RestAfter(0.7f);  // the third ends with the blade turned round, and would never rest
}

void PlayerAnimation::HeldParry(int successCount) {
  if (IsBusy()) return;
  constexpr std::string_view kClips[] = {"PARRY_2", "PARRY_3", "PARRY_1"};
  const std::string_view clip = kClips[successCount % 3];
  place_.GoToCenter(kCenterTime, true);  // in a step, this only leaves the shadow behind
  main_.Play(clip);
  shadow_.Play(clip, 0.35f);  // seen until this parry ends
}

void PlayerAnimation::Flinch() {
  if (IsBusy()) return;
  if (place_.IsAtLeftEdge()) {
    place_.Shake(0.17f, 2);
  } else {
    place_.Nudge(0.067f, -1);
  }
}

void PlayerAnimation::PlayStun() {
  if (IsBusy()) return;
  place_.Shake(0.17f, 2);
  main_.Play("DAMAGE");
}

void PlayerAnimation::Stagger() {
  if (IsBusy()) return;
  constexpr float kWeaponBreaks = 0.9f;  // seconds: then he has recovered from that blow
  const float time = player_.Stagger.Length();
  Freeze(time * 0.8f);  // in the rest the player may be seen to recover
  main_.Play("WOBBLE");
  main_.Figure.RestAfter(time > 0 ? time : kWeaponBreaks);
}

void PlayerAnimation::PlayPose(std::string_view clip, float freezeTime) {
  if (isDead_) return;
  if (clip.starts_with("RISE_")) main_.Figure.AboveGround(true);  // on the spider's thread: no shadow lies below
  if (main_.PlayNamed(clip, 1)) {
    engine::LogInformation("PlayManualAnimation:", clip);
  } else {
    engine::LogWarning("NotFoundAnimatorStateName : ", clip);
  }
  Freeze(freezeTime);
}

}  // namespace game::player::view

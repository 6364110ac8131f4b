#include "player_animation.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/static.h"
#include "game/player/model/player_model.h"
#include "game/sound/se.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

using ENUM::Enchant;
using ENUM::ItemName;

namespace {

constexpr float kCenterTime = 0.067f;
constexpr float kLongestFreeze = 10;
constexpr engine::Colour kShadow{64, 128, 255, 77};

const ColourPass& Inbincible() {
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

ENUM::Costume ToCostume(const GenericUtility::ItemData& item) {
  constexpr std::pair<Enchant, ENUM::Costume> kGifts[] = {{Enchant::HUNTER_MUSHROOM, ENUM::Costume::HUNTER},
                                                          {Enchant::FUKAHIRE, ENUM::Costume::SHARK},
                                                          {Enchant::WOLF_BONE, ENUM::Costume::WOLF},
                                                          {Enchant::VOID_MASK, ENUM::Costume::VOID}};
  const auto gift = std::ranges::find_if(kGifts, [&](const auto& pair) { return item.ToHas(pair.first); });
  return gift == std::end(kGifts) ? item.DefaultCostume() : gift->second;
}

}  // namespace

PlayerAnimation::PlayerAnimation(const Model::PlayerModel& player, View::Tween& tween, View::Tween& shadowTween)
    : player_(player),
      tween_(tween),
      shadowTween_(shadowTween),
      warpChainRoll_(tween.TweenEntity(), "WarpChainRoll", {}, STATIC::ZLAYER_EFFECT_FRONT),
      pullSword_{{tween.TweenEntity(), "PullSwordBlade", {}, STATIC::ZLAYER_EFFECT_FRONT},
                 {tween.TweenEntity(), "PullSwordWhip", {}, STATIC::ZLAYER_EFFECT_FRONT},
                 {tween.TweenEntity(), "PullSwordLiquid", {}, STATIC::ZLAYER_EFFECT_FRONT},
                 {tween.TweenEntity(), "PullSwordSmoke", {}, STATIC::ZLAYER_EFFECT_FRONT}},
      main_(tween.TweenEntity(), STATIC::ZLAYER_PLAYER_ANIMATION),
      shadow_(shadowTween.TweenEntity(), STATIC::ZLAYER_PLAYER_ANIMATION_SHADOW) {
  shadow_.Figure.OneColour(kShadow);
  shadow_.Figure.AboveGround(-1);
}

void PlayerAnimation::Load(const GenericUtility::ItemData& item) {
  isDead_ = false;
  ItemName name = item.ItemName();
  if (name == ItemName::LONG_LANCE && item.ToHas(Enchant::PON_PON)) name = ItemName::PONPON_LANCE;
  const std::string& object = player_.Data.GetPlayer(name).ANIMATION_OBJECT;
  main_.Load(object);
  shadow_.Load(object);
  shadow_.Hide();
  SetReplaceCostume(ToCostume(item));
}

void PlayerAnimation::SetReplaceCostume(ENUM::Costume costume) {
  if (costume == ENUM::Costume::NONE) return;
  costume_ = costume;
  const std::string name = "costume-" + std::string(engine::NameOf(costume));
  main_.Figure.Costume(name);
  shadow_.Figure.Costume(name);
}

void PlayerAnimation::SetStateNameHeader(std::string_view header) {
  main_.Header(header);
  shadow_.Header(header);
}

void PlayerAnimation::SpriteHide() {
  main_.Hide();
  shadow_.Hide();
}

void PlayerAnimation::ColorAnimation_INBINCIBLE(int priority, float timeLength) {
  if (!isDead_) main_.Colours(priority, timeLength, Inbincible());
}

void PlayerAnimation::ColorAnimation_SHADOW_BLINK(int priority, float timeLength) {
  if (!isDead_) main_.Colours(priority, timeLength, ShadowBlink());
}

void PlayerAnimation::ColorAnimation_LEAF_HIDE(int priority, float timeLength) {
  if (!isDead_) main_.Colours(priority, timeLength, LeafHide());
}

void PlayerAnimation::SetAnimationRedEyeTrail(float timeLength) {
  main_.Figure.RedEye(true);
  Cancel<&PlayerAnimation::Event_RedEyeEnd>();
  After<&PlayerAnimation::Event_RedEyeEnd>(timeLength);
}

void PlayerAnimation::Freeze(float time) {
  if (time > 0) freeze_.Start(std::min(time, kLongestFreeze));
}

void PlayerAnimation::Calm(std::string_view clip, float speed, bool weapon) {
  if (!IsBusy()) main_.PlayNamed(clip, speed, weapon);
}

void PlayerAnimation::Named(std::string_view clip, float speed, bool weapon) {
  if (!isDead_) main_.PlayNamed(clip, speed, weapon);
}

void PlayerAnimation::Wait() {
  if (!IsBusy()) main_.Play("WAIT");
}

void PlayerAnimation::Wait(float invokeTime) {
  Cancel<&PlayerAnimation::Event_Wait>();
  After<&PlayerAnimation::Event_Wait>(invokeTime);
}

void PlayerAnimation::HideShadow(float invokeTime) {
  Cancel<&PlayerAnimation::DodgeShadowHide>();
  After<&PlayerAnimation::DodgeShadowHide>(invokeTime);
}

void PlayerAnimation::MogMogWait() {
  if (!IsBusy()) main_.Play("WAIT", 1, false);
}

void PlayerAnimation::KickUp() {
  if (!isDead_) main_.Play("KICK_UP");
}

void PlayerAnimation::Dead() {
  if (isDead_) return;
  isDead_ = true;
  main_.PlayNamed("DEAD", 1, false);
  shadow_.Hide();
}

void PlayerAnimation::Cusion() {
  if (IsBusy()) return;
  main_.PlayNamed("TRANS_STAGE_JUMP_END", 1);
  cusion_.Start(0.1f);
}

void PlayerAnimation::Appeal() {
  if (isDead_) return;
  tween_.Animation_GoToCenterInLocalGrid(kCenterTime);
  main_.PlayNamed("APPEAL", 1);
}

/// What the shadow does with him is slower, and it is seen a little longer.
void PlayerAnimation::Act(std::string_view clip, int frame, float speed, bool visualizeShadow) {
  if (isDead_) return;
  main_.PlayNamed(clip, speed);
  if (!visualizeShadow) return;
  shadow_.PlayNamed(clip, speed * 0.8f);
  HideShadow(static_cast<float>(frame) / 60 + 0.2f);
}

void PlayerAnimation::Charge(std::string_view state, int chargeFrame, float speed, bool visualizeShadow) {
  Act(std::string(state) + "_CHARGE", chargeFrame, speed, visualizeShadow);
}

void PlayerAnimation::Attack(std::string_view state, int attackFrame, float speed, bool visualizeShadow) {
  Act(std::string(state) + "_ATTACK", attackFrame, speed, visualizeShadow);
}

void PlayerAnimation::Delay(std::string_view state, float speed) {
  if (isDead_) return;
  if (!delay_.Enabled()) delay_.Start(1);
  main_.PlayNamed(std::string(state) + "_DELAY", speed);
}

void PlayerAnimation::Defend(std::string_view clip) {
  if (IsBusy()) return;
  if (!player_.Grid.IsMoving()) tween_.Animation_GoToCenterInLocalGrid(kCenterTime);
  main_.Play(clip);
}

void PlayerAnimation::Broken(std::string_view clip, float freezeTimeLength) {
  if (IsBusy()) return;
  Freeze(freezeTimeLength);
  main_.PlayNamed(clip, 1);
}

void PlayerAnimation::Parry(float speed) {
  if (IsBusy()) return;
  constexpr std::string_view kClips[] = {"PARRY_1", "PARRY_2", "PARRY_3"};
  if (!player_.Grid.IsMoving()) tween_.Animation_GoToCenterInLocalGrid(kCenterTime);
  main_.Play(kClips[parry_.Next()], speed);
}

void PlayerAnimation::PassiveParry_Start() {
  if (!IsBusy()) main_.Play("PASSIVE_PARRY_START");
}

void PlayerAnimation::PassiveParry_Suspend() {
  if (!IsBusy()) main_.Play("PASSIVE_PARRY_SUSPEND");
}

void PlayerAnimation::PassiveParry_Action(int successCount) {
  if (IsBusy()) return;
  constexpr std::string_view kClips[] = {"PARRY_2", "PARRY_3", "PARRY_1"};
  tween_.Animation_GoToCenterInLocalGrid(kCenterTime);
  main_.Play(kClips[successCount % 3]);
  shadowTween_.SetViewXY(tween_.ViewX(), tween_.ViewY());
  shadow_.Play(kClips[successCount % 3], 0.35f);
  HideShadow(0.24f);
}

void PlayerAnimation::DamageBack() {
  if (IsBusy()) return;
  if (tween_.OnStand_GridLeftEdge()) {
    tween_.Shake(0.17f, 2);
  } else {
    tween_.Animation_BlurInLocalGrid(0.067f, -1);
  }
}

void PlayerAnimation::DamageFalter() {
  if (IsBusy()) return;
  tween_.Shake(0.17f, 2);
  main_.Play("DAMAGE");
}

void PlayerAnimation::Wobble() {
  if (IsBusy()) return;
  Freeze(player_.Wobble.TimeLength() * 0.8f);
  main_.Play("WOBBLE");
}

void PlayerAnimation::ManualAnimation(std::string_view state, float freezeTime) {
  if (isDead_) return;
  if (!main_.PlayNamed(state, 1)) engine::LogWarning("NotFoundAnimatorStateName : ", state);
  Freeze(freezeTime);
}

void PlayerAnimation::ManualAnimation(std::string_view state, float timeLength, float freezeTime) {
  if (isDead_) return;
  main_.PlayNamed(state, 1 / timeLength);
  Freeze(freezeTime);
}

void PlayerAnimation::PullSword_PullAndAbsorb() {
  using SoundSystem::EnumSE;
  constexpr float kDelays[] = {0, 3, 3.72f, 4.68f};
  SoundSystem::SE& sounds = SoundSystem::SE::Get();
  sounds.ToPlay(EnumSE::SE043_INJECTION_PULL_SWORD);
  sounds.ToPlay(EnumSE::SE044_INJECTION_CHAIN_ROLL, kDelays[1]);
  sounds.ToPlay(EnumSE::SE045_INJECTION_LIQUID_DROP, kDelays[2]);
  sounds.ToPlay(EnumSE::SE046_INJECTION_USAGI_MARK, kDelays[3] + 0.88f);
  for (std::size_t i = 0; i < std::size(pullSword_); ++i) {
    pullSword_[i].Play("MOTION", 1, kDelays[i]);
  }
}

void PlayerAnimation::PullSword_Unvisible() {
  for (paper::Effect& effect : pullSword_) effect.Stop();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::View

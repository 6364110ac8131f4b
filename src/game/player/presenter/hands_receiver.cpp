#include "hands_receiver.h"

#include "engine/number.h"
#include "game/effect/effect.h"
#include "game/paper/kit.h"
#include "game/sound/bgm.h"
#include "game/ui/ui_root.h"
#include "game/world/camera_work.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

using GenericUtility::ItemData;
using Input::Motion;
using SoundSystem::BGM;
using SoundSystem::EnumSE;
using SoundSystem::SE;

HandsReceiver::HandsReceiver(const PlayerPresenter& player) : player_(player) {
  player.InputConvert.OnMotion.To<&HandsReceiver::Show>(*this);
}

void HandsReceiver::Show(Motion motion, int itemBoxIndex) {
  View::PlayerView& view = player_.View;
  static const ItemData kNothing;
  const ItemData& item =
      itemBoxIndex < 0 ? kNothing : player_.Logic.Inventory.ItemBox[static_cast<std::size_t>(itemBoxIndex)].ItemData;
  switch (motion) {
    case Motion::KICK_UP: return view.PlayerAnimation.KickUp();
    case Motion::EAT_WAIT: view.PlayerAnimation.MogMogWait(); return Hold(item, 0);
    case Motion::EAT_START: return Eat(item);
    case Motion::EAT_END: return view.PlayerAnimation.EatEnd();
    case Motion::HIDE_ITEM: return view.OverViewItem.Stop();
    case Motion::WASH_START: return Wash(item);
    case Motion::EAT_STOP:
    case Motion::WASH_STOP: return StopWork();
    case Motion::WARP: return view.Tween.SetViewX(player_.Logic.Grid.ViewX() - 4);
    case Motion::RETURN_HOLD: FillBar(2.24f); return view.PlayerAnimation.Wait();
    case Motion::RETURN_STOP: return view.Bar.SetUnvisible(false);
    case Motion::INJECTION_HOLD: return Injection_Hold();
    case Motion::INJECTION_STOP: Injection_Release(); return view.PlayerAnimation.Wait();
    case Motion::INJECTION_END: return Injection_Release();
  }
}

void HandsReceiver::FillBar(float timeLength) const {
  const int landing = 0;
  player_.View.Bar.SetAnimation(engine::Nearest(timeLength * 60), true, 0, 0, {&landing, 1});
}

void HandsReceiver::Hold(const ItemData& item, float turned) {
  paper::Effect& picture = player_.View.OverViewItem;
  picture.Item(paper::Kit::Get().Icon("item", item.Icon_2D()));
  picture.Rotation(turned);
  picture.Play("SHOW");
}

/// The hungrier he looks, the faster he eats.
void HandsReceiver::Eat(const ItemData& food) {
  constexpr int kChews = 7;
  UI::Button_Inventory& inventory = UIRoot::Get().Button_Inventory;
  const bool isWolf = player_.View.PlayerAnimation.Costume() == ENUM::Costume::WOLF;
  inventory.SetEatTimeLength(food.ToHasValue(ENUM::Enchant::CROPS_EAT_SPEED) + (isWolf ? 1 : 0));
  const float time = inventory.GetEatTimeLength();
  player_.View.PlayerAnimation.MogMogAction();
  Hold(food, 0);
  isSooty_ = food.CountSoot() > 0;
  FillBar(time);
  CancelAll();
  for (int i = 0; i < kChews; ++i) After<&HandsReceiver::Chew>(static_cast<float>(i) * time / 6.5f);
}

void HandsReceiver::Chew() {
  SE::Get().ToPlay(EnumSE::SE096_EAT_CHEW);
  if (isSooty_) player_.View.MogMogPerticle.Play("FLAKE");
}

void HandsReceiver::Wash(const ItemData& item) {
  constexpr float kTime = 1.88f;
  FillBar(kTime);
  player_.View.PlayerAnimation.Wash();
  Hold(item, 90);
  CancelAll();
  Scrub();
  for (int i = 1; i <= 6; ++i) After<&HandsReceiver::Scrub>(0.3f * static_cast<float>(i));
}

void HandsReceiver::Scrub() { SE::Get().ToPlay(EnumSE::SE128_WASH); }

void HandsReceiver::StopWork() {
  CancelAll();
  player_.View.PlayerAnimation.Wait();
  player_.View.MogMogPerticle.Stop();
  player_.View.OverViewItem.Stop();
  player_.View.Bar.SetUnvisible(false);
}

void HandsReceiver::Injection_Hold() {
  const float x = player_.Logic.Grid.ViewX();
  const float y = player_.Logic.Grid.ViewY();
  Effect::Effect& effect = Effect::Effect::Get();
  FillBar(UIRoot::Get().Button_Injection.HoldTimeLength());
  effect.LightBall.Hold(x, y);
  effect.LightPole.Animation(x, y);
  effect.BlackSheet.Animation(6.24f, 1, x, y, STATIC::ZLAYER_PLAYER_ANIMATION_SHADOW, 0.12f, 0.64f);
  CameraWork::CameraWork::Get().ToTracking_Center();
  player_.View.Tween.SetViewXY(x, y);
  player_.View.PlayerAnimation.ManualAnimation("EX_PULL_SWORD_START", 0.06f);
  BGM::Get().ToPlay(SoundSystem::EnumBGM::BGM_26_PULL_SWORD);
  SE::Get().ToPlay(EnumSE::SE060_GRIP_ASH_SWORD);
}

void HandsReceiver::Injection_Release() {
  Effect::Effect& effect = Effect::Effect::Get();
  BGM::Get().ToStop(0.16f);
  player_.View.Bar.SetUnvisible(false);
  player_.View.Tween.SetViewXY(player_.Logic.Grid.ViewX(), player_.Logic.Grid.ViewY());
  effect.LightBall.Release();
  effect.LightPole.Unvisible();
  effect.BlackSheet.Unvisible(99);
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter

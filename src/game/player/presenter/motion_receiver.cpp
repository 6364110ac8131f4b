#include "game/player/items/eating.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/sound/bgm.h"
#include "game/ui/windows/bag_window.h"
#include "game/world/camera_work.h"
#include "player_presenter.h"

namespace game::player {

using sound::BGM;
using sound::SE;

namespace {

/// Shows and sounds what he does with his hands besides fighting: he eats, washes, pulls, sets out.
class MotionReceiver : public engine::Component {
 public:
  explicit MotionReceiver(const PlayerPresenter& player) : player_(player) {
    player.Input.OnMotion.To<&MotionReceiver::Show>(*this);
    player.Input.OnAutoClick.To<&MotionReceiver::AutoClick>(*this);
  }

 private:
  void Show(Motion motion, int itemBoxIndex) {
    view::PlayerView& view = player_.View;
    view::PlayerAnimation& body = view.PlayerAnimation;
    switch (motion) {
      case Motion::KICK_UP: return body.KickUp();
      case Motion::EAT_START: return Eat(ItemAt(itemBoxIndex));
      case Motion::EAT_STOP: return player_.StopMeal();
      case Motion::EAT_END: return body.EatEnd();
      case Motion::HIDE_ITEM: return view.ItemInHands.Hide();
      case Motion::WASH_START: return Wash(ItemAt(itemBoxIndex));
      case Motion::WASH_STOP: return StopWashing();
      case Motion::WARP: return view.DrawnPlace.ViewX(player_.Logic.Grid.ViewX() - 4);  // he draws back a little
      case Motion::HOME_START: view.ChargeBar.Play(Input::kReturnTime, false); return body.Wait();
      case Motion::HOME_STOP: return view.ChargeBar.Hide();
      case Motion::PULL_START: return PullSword();
      case Motion::PULL_STOP: StopPulling(); return body.Wait();
      case Motion::PULL_END: return StopPulling();
    }
  }

  const ItemData& ItemAt(int itemBoxIndex) const {
    return player_.Logic.Inventory.ItemBox[static_cast<std::size_t>(itemBoxIndex)].ItemData;
  }

  void Eat(const ItemData& food) const {
    auto& buttons = ui::UIRoot::Get().BagWindow;
    buttons.EatSpeed(player_.Logic.Eating.SpeedOf(food));
    const float time = buttons.EatTime();
    player_.View.PlayerAnimation.Chew();
    player_.View.ItemInHands.Show(food.Icon2D());
    player_.View.ItemInHands.Chew(time);
    player_.View.SootFlakes.Toggle(food.Soot() > 0);
    player_.View.ChargeBar.Play(time, true);
    player_.View.ChargeBar.AwaitRelease(time);
  }

  void Wash(const ItemData& item) {
    constexpr float kBetween = 0.3f;
    player_.View.ChargeBar.Play(Input::kWashTime, true);
    player_.View.ChargeBar.AwaitRelease(Input::kWashTime);
    player_.View.PlayerAnimation.Wash();
    player_.View.ItemInHands.Show(item.Icon2D(), 3, -2, 90);
    SoundWash();
    for (int i = 1; static_cast<float>(i) * kBetween < Input::kWashTime; ++i) {
      After<&MotionReceiver::SoundWash>(static_cast<float>(i) * kBetween);
    }
  }

  void StopWashing() {
    CancelAll();
    player_.View.PlayerAnimation.Wait();
    player_.View.ItemInHands.Hide();
    player_.View.ChargeBar.Hide();
  }

  void SoundWash() { SE::Get().Play(EnumSE::SE128_WASH); }

  /// He strains at the sword in the ground, and the world grows dark around him.
  void PullSword() const {
    constexpr float kDarkTime = 6.24f;
    const float x = player_.Logic.Grid.ViewX(), y = player_.Logic.Grid.ViewY();
    effect::Effects& effect = effect::Effects::Get();
    effect.LightBall.Hold(x, y);
    effect.LightPole.Play(x, y);
    effect.BlackSheet.Play(kDarkTime, 1, kPlayerShadowDepth, 0.12f, 0.64f);
    world::CameraWork::Get().TrackCenter();
    player_.View.DrawnPlace.ViewXY(x, y);
    player_.View.PlayerAnimation.PlayPose("EX_PULL_SWORD_START", 0.06f);
    BGM::Get().Play(EnumBGM::BGM_26_PULL_SWORD);
    SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
  }

  void StopPulling() const {
    effect::Effects& effect = effect::Effects::Get();
    BGM::Get().Stop(0.16f);  // then it is silent until he comes to a cell with music
    player_.View.DrawnPlace.ViewXY(player_.Logic.Grid.ViewX(), player_.Logic.Grid.ViewY());
    effect.LightBall.Release();
    effect.LightPole.Hide();
    effect.BlackSheet.Hide(99);  // above every priority: it ends in any case
  }

  void AutoClick(bool on) { player_.View.AutoTapArrow.Show(on); }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeMotionReceiver(const PlayerPresenter& player) { return std::make_shared<MotionReceiver>(player); }

}  // namespace game::player

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/view/view_root.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/paper/kit.h"
#include "game/player/items/guitar_mode.h"
#include "game/player/logic/action_results.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hit.h"
#include "game/player/logic/weapon_modes.h"
#include "game/sound/bgm.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/ui_root.h"
#include "game/ui/windows/guitar_window.h"
#include "game/world/time_speed.h"
#include "player_presenter.h"

namespace game::player {

namespace {

const engine::Picture* PictureOf(ShootEffect effect) {
  paper::Kit& kit = paper::Kit::Get();
  switch (effect) {
    case ShootEffect::MAGRO_METEO:
    case ShootEffect::BIG_MAGRO_METEO: return kit.Picture("item-magro");
    case ShootEffect::MAGMA_BALL:
    case ShootEffect::BIG_ROCK_METEO: return kit.Picture("meteor");
    case ShootEffect::COCONUTS_BOMB: return kit.Picture("item-coconut");
    case ShootEffect::ROCK_BALL: return kit.Picture("rock-roll");
    default: return kit.Picture("arrow");
  }
}

/// Shows and sounds what only some weapons can do: he leaps onto a blade, plays the guitar, fishes, or bats back what
/// flies at him.
class ModeReceiver : public engine::Component {
 public:
  explicit ModeReceiver(const PlayerPresenter& player) : player_(player) {
    PlayerLogic& logic = player.Logic.Whole;
    logic.BladeWalk.OnLeap.To<&ModeReceiver::OnBladeLeap>(*this);
    logic.BladeWalk.OnWish.To<&ModeReceiver::OnBladeWish>(*this);
    logic.BladeWalk.OnBackJump.To<&ModeReceiver::OnBladeBackJump>(*this);
    logic.BladeWalk.OnComeDown.To<&ModeReceiver::OnBladeComeDown>(*this);
    logic.BladeWalk.OnGiveUp.To<&ModeReceiver::OnBladeGiveUp>(*this);
    logic.GuitarMode.OnActivate.To<&ModeReceiver::OnGuitar>(*this);
    logic.GuitarMode.OnSelect.To<&ModeReceiver::OnGuitarSelect>(*this);
    logic.GuitarMode.OnPlay.To<&ModeReceiver::PlayGuitar>(*this);
    logic.GuitarMode.OnDeactivate.To<&ModeReceiver::OnGuitarEnd>(*this);
    logic.ActionResults.OnFishCaution.To<&ModeReceiver::OnFishCaution>(*this);
    logic.ActionResults.OnFishPull.To<&ModeReceiver::OnFishPull>(*this);
    logic.SwingReflection.OnOpen.To<&ModeReceiver::OnSwing>(*this);
    logic.Hit.Reflection.OnFly.To<&ModeReceiver::OnSwingFly>(*this);
    logic.Hit.Reflection.OnLanding.To<&ModeReceiver::OnSwingLanding>(*this);
  }

 private:
  void OnBladeLeap() {
    player_.Logic.Enemies.All[player_.Logic.BladeWalk.TargetEnemyIndex()].View.DrawnPlace.Nudge(0.06f, 1);
    After<&ModeReceiver::JumpOntoBlade>(0.01f);  // first the dodge is shown
    After<&ModeReceiver::StandOnBlade>(0.12f);
  }

  void JumpOntoBlade() {
    const engine::Point blade = OnBlade();
    player_.View.PlayerAnimation.HideDodgeShadow();
    player_.View.DrawnPlace.SlideXY(view::DrawnPlace::STEP, 0.1f, player_.X(), blade.x, nullptr,
                                    blade.y - BladeWalk::kHeight / 2, blade.y, nullptr);
    player_.View.PlayerAnimation.PlayPose("BLADE_WALK_JUMP", 0);
  }

  void StandOnBlade() {
    const engine::Point blade = OnBlade();
    player_.View.DrawnPlace.SlideXY(view::DrawnPlace::STEP, 0.04f, blade.x + 1, blade.x, nullptr, blade.y + 1, blade.y,
                                    nullptr);
    player_.View.PlayerAnimation.PlayPose("BLADE_WALK_WAIT", 1);
    player_.Logic.Enemies.All[player_.Logic.BladeWalk.TargetEnemyIndex()].View.EnemyAnimation.PlayPose(
        "BLADE_WALK_STOP", 0.41f);
    ui::UIRoot::Get().FingerGesture.ShowDodgeCounter();
  }

  void OnBladeWish() {
    world::TimeSpeed::Get().End();
    effect::Effects::Get().BlackSheet.Hide(1);
  }

  void OnBladeBackJump() {
    constexpr float kTime = BladeWalk::kBackJumpTime;
    static const engine::Curve kBack("smooth 1:1"), kFall("soft .45:-1.4 fast 1:1");
    const Grid& grid = player_.Logic.Grid;
    player_.View.DrawnPlace.SlideXY(view::DrawnPlace::LEAP, kTime, player_.X(), grid.TargetViewX(), &kBack,
                                    grid.ViewY() + BladeWalk::kHeight, grid.ViewY(), &kFall, 1.28f);
    player_.View.PlayerAnimation.LeapOffBlade(kTime);
    ui::UIRoot::Get().FingerGesture.HideDodgeCounter();
  }

  void OnBladeGiveUp() {
    player_.Logic.Enemies.All[player_.Logic.BladeWalk.TargetEnemyIndex()].View.EnemyAnimation.Wait();
  }

  void OnBladeComeDown() {
    CancelAll();  // he may still be on his way onto the blade
    player_.View.DrawnPlace.Stop();
    player_.View.DrawnPlace.ViewY(player_.Logic.Grid.ViewY());
    player_.View.DrawnPlace.Nudge(0.2f, 0);  // back into his own column
    ui::UIRoot::Get().FingerGesture.HideDodgeCounter();
  }

  /// The blade has missed him, and reaches to just before the cell to which he steps back.
  engine::Point OnBlade() const {
    const Grid& grid = player_.Logic.Grid;
    return {grid.TargetViewX() + kColumnWidth / 2, grid.ViewY() + BladeWalk::kHeight};
  }

  void OnGuitar() { player_.View.PlayerAnimation.PlayPose("PLACE_AMP", 0); }

  void OnGuitarSelect() {
    const auto& guitar = player_.Logic.GuitarMode;
    const std::string count = WideDigits(guitar.Choice() + 1) + "／" + WideDigits(guitar.CountTunes());
    ui::UIRoot::Get().GuitarWindow.Show(guitar.SelectedText(), count, guitar.Selected().Color);
  }

  void PlayGuitar() {
    const Tune& tune = player_.Logic.GuitarMode.Selected();
    const float loop = 2 * tune.BeatTime;
    player_.View.PlayerAnimation.PlayTune(tune.Clip, loop);
    player_.View.MusicSymbol.Play(loop, tune.Color, sound::BGM::Get().Volume());
  }

  void OnGuitarEnd() {
    player_.View.MusicSymbol.Hide();
    ui::UIRoot::Get().GuitarWindow.Hide();
    player_.View.PlayerAnimation.Wait();
  }

  void OnFishCaution(int fish) { stage::view::ViewRoot::Get().StageObject.FishPoint.Caution(fish); }

  void OnFishPull(int fish) { stage::view::ViewRoot::Get().StageObject.FishPoint.Hide(fish); }

  void OnSwing(float seconds) { player_.View.BatBackLight.Play(seconds); }

  /// It flies to its target. A shot without one only falls behind the player.
  void OnSwingFly(const Flight& flight) {
    const bool isItem = flight.Item != ItemName::NONE;
    const engine::Picture* const picture =
        isItem ? paper::Kit::Get().Icon("item", player_.Logic.Data.ItemOf(flight.Item).ICON_UI)
               : PictureOf(flight.ShootEffect);
    if (flight.TargetX < 0) {
      return stage::view::ViewRoot::Get().FlyingDropItem.Fly(
          picture,
          {.Seconds = 0.62f, .Start = {player_.X(), player_.Y()}, .End = {player_.X() - 16, player_.Y() - 24}});
    }
    const bool isBig =
        flight.ShootEffect == ShootEffect::BIG_ROCK_METEO || flight.ShootEffect == ShootEffect::BIG_MAGRO_METEO;
    const Grid& grid = player_.Logic.Grid;
    player_.View.SwingReflection.Play(picture, flight.Seconds, grid.X(), flight.TargetX, grid.Y(), flight.TargetY,
                                      isBig ? 2.f : 1.f);
    sound::SE::Get().Play(EnumSE::SE058_RANGED_REFRECT);
  }

  void OnSwingLanding() { player_.View.SwingReflection.Hide(); }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeModeReceiver(const PlayerPresenter& player) { return std::make_shared<ModeReceiver>(player); }

}  // namespace game::player

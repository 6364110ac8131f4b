#include "engine/curve.h"
#include "game/core/data_asset_root.h"
#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/paper/kit.h"
#include "game/sound/bgm.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "game/world/time_speed.h"
#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

using ENUM::ShootEffect;
using Model::BladeWalk;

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

/// Shows and sounds what only some weapons can do: he runs along a blade, plays the guitar, fishes, bats back
/// what flies at him.
class ModeReceiver : public engine::Component {
 public:
  explicit ModeReceiver(const PlayerPresenter& player) : player_(player) {
    Model::PlayerParts& model = player.Logic;
    model.BladeWalk.OnLeap.To<&ModeReceiver::BladeWalk_Leap>(*this);
    model.BladeWalk.OnWish.To<&ModeReceiver::BladeWalk_Wish>(*this);
    model.BladeWalk.OnBackJump.To<&ModeReceiver::BladeWalk_BackJump>(*this);
    model.BladeWalk.OnTimeOver.To<&ModeReceiver::BladeWalk_TimeOver>(*this);
    model.BladeWalk.OnSlash.To<&ModeReceiver::BladeWalk_Slash>(*this);
    model.GuitarMode.OnActivate.To<&ModeReceiver::Guitar_Activate>(*this);
    model.GuitarMode.OnUpdateSelect.To<&ModeReceiver::Guitar_UpdateSelect>(*this);
    model.GuitarMode.OnPlay.To<&ModeReceiver::Guitar_Play>(*this);
    model.GuitarMode.OnDeactive.To<&ModeReceiver::Guitar_Deactive>(*this);
    model.ActionEvent.OnFish_Caution.To<&ModeReceiver::Fish_Caution>(*this);
    model.ActionEvent.OnFish_Fished.To<&ModeReceiver::Fish_Fished>(*this);
    model.SwingRefrection.OnOpen.To<&ModeReceiver::Swing_Open>(*this);
    model.Hit.Refrection.OnFly.To<&ModeReceiver::Swing_Fly>(*this);
    model.Hit.Refrection.OnLanding.To<&ModeReceiver::Swing_Landing>(*this);
  }

 private:
  void BladeWalk_Leap() {
    player_.Logic.Enemy.EnemyList[player_.Logic.BladeWalk.TargetEnemyIndex()].View.Tween.ToBlur(0.06f, 1);
    After<&ModeReceiver::BladeWalk_Jump>(0.01f);
    After<&ModeReceiver::BladeWalk_Stand>(0.12f);
  }

  void BladeWalk_Jump() {
    const engine::Point blade = OnBlade();
    player_.View.PlayerAnimation.DodgeShadowHide();
    player_.View.Tween.AnimationXY(99, 0.1f, player_.X(), blade.x, nullptr, blade.y - BladeWalk::BladeWalkHeight / 2,
                                   blade.y, nullptr);
    player_.View.PlayerAnimation.ManualAnimation("BLADE_WALK_JUMP", 0);
  }

  void BladeWalk_Stand() {
    const engine::Point blade = OnBlade();
    player_.View.PlayerAnimation.DodgeShadowHide();
    player_.View.Tween.AnimationXY(99, 0.04f, blade.x + 1, blade.x, nullptr, blade.y + 1, blade.y, nullptr);
    player_.View.PlayerAnimation.ManualAnimation("BLADE_WALK_WAIT", 1);
    player_.Logic.Enemy.EnemyList[player_.Logic.BladeWalk.TargetEnemyIndex()].View.EnemyAnimation.ManualAnimation(
        "BLADE_WALK_STOP", 0.41f);
    UIRoot::Get().FingerGesture.SetSync_DodgeCounter();
  }

  void BladeWalk_Wish() {
    TimeSpeed::TimeSpeed::Get().SetNormalize();
    Effect::Effect::Get().BlackSheet.Unvisible(1);
  }

  void BladeWalk_BackJump() {
    constexpr float kTime = 0.31f;
    static const engine::Curve kBack("smooth 1:1"), kFall("soft .45:-1.4 fast 1:1");
    CancelAll();  // he may not stand on the blade yet
    const Model::Grid::Grid& grid = player_.Logic.Grid;
    player_.View.Tween.AnimationXY(101, kTime, player_.X(), grid.ViewX(), &kBack,
                                   grid.ViewY() + BladeWalk::BladeWalkHeight, grid.ViewY(), &kFall, 1.28f);
    player_.View.PlayerAnimation.BladeWalkBackRollJump(kTime);
    UIRoot::Get().FingerGesture.SetSync_DodgeCounterEnd();
  }

  void BladeWalk_TimeOver() {
    player_.Logic.Enemy.EnemyList[player_.Logic.BladeWalk.TargetEnemyIndex()].View.EnemyAnimation.Wait();
  }

  void BladeWalk_Slash() {
    CancelAll();  // he may not stand on the blade yet
    player_.View.Tween.SetSuspendTween();
    player_.View.Tween.SetViewY(player_.Logic.Grid.ViewY());
    player_.View.Tween.Animation_BlurInLocalGrid(0.2f, 0, false);  // back into his own column
    UIRoot::Get().FingerGesture.SetSync_DodgeCounterEnd();
  }

  /// On the blade that has missed him, half-way to who holds it.
  engine::Point OnBlade() const {
    const Model::Grid::Grid& grid = player_.Logic.Grid;
    return {grid.TargetViewX() + STATIC::ONE_GRID_DISTANCE / 2, grid.TargetViewY() + BladeWalk::BladeWalkHeight};
  }

  void Guitar_Activate() { player_.View.PlayerAnimation.ManualAnimation("PLACE_AMP", 0); }

  void Guitar_UpdateSelect() {
    const auto& guitar = player_.Logic.GuitarMode;
    const std::string count = STATIC::IntToLargeFontString(guitar.SelectIndex() + 1) + "／" +
                              STATIC::IntToLargeFontString(guitar.SelectLength());
    UIRoot::Get().GuitarWindow.Display(guitar.SelectedText(), count, guitar.Selected().Color);
  }

  void Guitar_Play() {
    const Model::GuitarMode::Tune& tune = player_.Logic.GuitarMode.Selected();
    const float loop = 2 * tune.BeatTime;
    player_.View.PlayerAnimation.ManualAnimation(tune.State, loop, 0);
    player_.View.MusicSymbol.SetAnimation(loop, tune.Color, tune.Color, SoundSystem::BGM::Get().AudioMasterVolume());
  }

  void Guitar_Deactive() {
    player_.View.MusicSymbol.SetUnvisible();
    UIRoot::Get().GuitarWindow.Hide();
    player_.View.PlayerAnimation.Wait();
  }

  void Fish_Caution(int fish) { Stage::View::ViewRoot::Get().StageObject.FishPoint.Caution(fish); }

  void Fish_Fished(int fish) { Stage::View::ViewRoot::Get().StageObject.FishPoint.Unvisible(fish); }

  void Swing_Open(float timeLength) { player_.View.BlueLight.SetAnimation(16, 7, timeLength); }

  /// To whom it will hit; without one it peels off him.
  void Swing_Fly(const Model::Hit::Flight& flight) {
    const bool isItem = flight.Item != ENUM::ItemName::NONE;
    const engine::Picture* const picture =
        isItem ? paper::Kit::Get().Icon("item", player_.Logic.Data.GetPlayer(flight.Item).ICON_UI)
               : PictureOf(flight.ShootEffect);
    if (flight.TargetX < 0) {
      return Stage::View::ViewRoot::Get().FlyingDropItem.ManualAnimation(
          0.62f, player_.X(), player_.X() - 16, player_.Y(), player_.Y() - 24, picture, false, 1);
    }
    const bool isBig =
        flight.ShootEffect == ShootEffect::BIG_ROCK_METEO || flight.ShootEffect == ShootEffect::BIG_MAGRO_METEO;
    const Model::Grid::Grid& grid = player_.Logic.Grid;
    player_.View.SwingRefrection.SetAnimation(picture, flight.TimeLength, grid.X(), flight.TargetX, grid.Y(),
                                              flight.TargetY, 24, isBig ? 2.f : 1.f);
    SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE058_RANGED_REFRECT);
  }

  void Swing_Landing() { player_.View.SwingRefrection.SetUnvisible(); }

  const PlayerPresenter& player_;
};

}  // namespace

engine::Listener MakeModeReceiver(const PlayerPresenter& player) { return std::make_shared<ModeReceiver>(player); }

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter

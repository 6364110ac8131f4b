#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds what only some weapons can do: he runs along a blade, plays the guitar, fishes, bats back
/// what flies at him.
class ModeReceiver : public engine::Component {
 public:
  explicit ModeReceiver(const PlayerPresenter& player);

 private:
  void BladeWalk_Leap();
  void BladeWalk_Jump();
  void BladeWalk_Stand();
  void BladeWalk_Wish();
  void BladeWalk_BackJump();
  void BladeWalk_TimeOver();
  void BladeWalk_Slash();
  engine::Point OnBlade() const;

  void Guitar_Activate();
  void Guitar_UpdateSelect();
  void Guitar_Play();
  void Guitar_Deactive();

  void Fish_Caution(int fish);
  void Fish_Fished(int fish);

  void Swing_Open(float timeLength);
  void Swing_Fly(const Model::Hit::Flight& flight);
  void Swing_Landing() { player_.View.SwingRefrection.SetUnvisible(); }

  const PlayerPresenter& player_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter

#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds what he does with his hands besides fighting: he eats, washes, pulls, sets out.
class MotionReceiver : public engine::Component {
 public:
  explicit MotionReceiver(const PlayerPresenter& player);

 private:
  using ItemData = GenericUtility::ItemData;

  void Show(Input::Motion motion, int itemBoxIndex);
  const ItemData& ItemAt(int itemBoxIndex) const;
  void Eat(const ItemData& food) const;
  void StopEating() const;
  void Wash(const ItemData* item);
  void StopWashing();
  void SoundWash();
  void PullSword() const;
  void StopPulling() const;

  void AutoClick(bool on);

  const PlayerPresenter& player_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter

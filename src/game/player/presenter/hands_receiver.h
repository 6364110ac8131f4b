#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds what he does by hand: eating, washing, pulling the sword out of the ash, waiting for the way home.
class HandsReceiver : public engine::Component {
 public:
  explicit HandsReceiver(const PlayerPresenter& player);

 private:
  void Show(Input::Motion motion, int itemBoxIndex);

  void Eat(const GenericUtility::ItemData& food);
  void Chew();
  void Wash(const GenericUtility::ItemData& item);
  void Scrub();
  void StopWork();
  void Injection_Hold();
  void Injection_Release();

  void FillBar(float timeLength) const;
  void Hold(const GenericUtility::ItemData& item, float turned);  // over his head

  const PlayerPresenter player_;
  bool isSooty_ = false;  // what he eats
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter

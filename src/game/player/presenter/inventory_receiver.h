#pragma once

#include "player_presenter.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

/// Shows and sounds what he does with his things.
class InventoryReceiver {
 public:
  explicit InventoryReceiver(const PlayerPresenter& player);

 private:
  void ItemBox_Load();
  void ItemBox_UpdateMAIN();
  void ItemBox_UpdateSUB();
  void ItemBox_TakeItem(int itemBoxIndex);
  void ItemBox_ThrowItem();
  void ItemBox_EatedFood();
  void ItemBox_Exchange();
  void States_UpdateStates();
  void RollRise();
  void AutoSave();

  const PlayerPresenter& player_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter

#include "player_presenter.h"

#include "game/core/singleton_root.h"
#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/player/model/player_model.h"
#include "game/ui/ui_root.h"

namespace GameSystem::World2D::PhantomObject::Player::Presenter {

void PlayerPresenter::Darken(float realTimeLength) const {
  Effect::Effect::Get().BlackSheet.Animation(realTimeLength, 1, X(), Y(), STATIC::ZLAYER_PLAYER_ANIMATION_SHADOW, 0.52f,
                                             0);
}

void PlayerPresenter::HideBars() const {
  View.ChargeBar.SetUnvisible();
  View.DelayBar.SetUnvisible();
  View.TargetMark.Unvisible();
}

/// A crossbow shows the bolt that it is loaded with.
void PlayerPresenter::SetStateNameHeader() const {
  using ENUM::ItemName;
  const bool isBare = Logic.Parameter.ItemName() == ItemName::BOW_GUN && !Logic.Inventory.ItemBox_Has(ItemName::ARROW);
  View.PlayerAnimation.SetStateNameHeader(Logic.AttackToggle.State_Toggle() && !isBare ? "BATTO_" : "");
}

void PlayerPresenter::StopMeal() const {
  if (View.OverViewItem.IsChewed()) {
    View.PlayerAnimation.Wait();
    View.ChargeBar.SetUnvisible();
  }
  View.OverViewItem.SetUnvisible();
  View.MogMogPerticle.Toggle(false);
}

void PlayerPresenter::Save() const { UIRoot::Get().Singleton.BinarySaveData.Ask(); }

void PlayerPresenter::SetSyncColor_EnemyMarks() const {
  for (auto& enemy : Logic.Enemy.EnemyList) {
    if (enemy.Logic.ID() == ENUM::Enemy::NONE || enemy.Logic.HP.Current() <= 0) continue;
    enemy.View.TargetMark.SetSyncColor();
    enemy.View.ShootMarker.SetSyncColor();
  }
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Presenter

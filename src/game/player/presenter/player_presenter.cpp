#include "player_presenter.h"

#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/view/view_root.h"
#include "game/names/enemy.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/ui/ui_root.h"

namespace game::player {

void PlayerPresenter::Darken(float realSeconds) const { effect::Effects::Get().BlackSheet.Play(realSeconds); }

void PlayerPresenter::HideBars() const {
  View.ChargeBar.Hide();
  View.DelayBar.Hide();
  View.TargetMark.Hide();
}

void PlayerPresenter::LoadFigure() const {
  View.PlayerAnimation.Load(Logic.Inventory.InHand().ItemData);
  ColourByGifts();
  UseClips();
  if (View.PlayerAnimation.IsShown()) View.PlayerAnimation.Wait();  // else a scene hides him
}

void PlayerPresenter::ColourByGifts() const {
  const auto& shadow = Logic.Gifts.ShadowBlink;
  const auto& leaves = Logic.Gifts.LeafHide;
  View.PlayerAnimation.ColoursToDefault();
  if (leaves.IsActive()) View.PlayerAnimation.ColourLeafHide(leaves.Length() - leaves.Timer());
  if (shadow.IsActive()) View.PlayerAnimation.ColourShadowBlink(shadow.Length() - shadow.Timer());
}

/// A loaded crossbow shows its bolt; without an arrow in his bag it looks as if it were not loaded.
void PlayerPresenter::UseClips() const {
  const bool isBare = Logic.Parameter.ItemName() == ItemName::BOW_GUN && !Logic.Inventory.Has(ItemName::ARROW);
  View.PlayerAnimation.UseClips(Logic.WeaponDrawn.IsOn() && !isBare ? "BATTO_" : "");
}

void PlayerPresenter::StopMeal() const {
  if (View.ItemInHands.IsChewed()) {
    View.PlayerAnimation.Wait();
    View.ChargeBar.Hide();
  }
  View.ItemInHands.Hide();
  View.SootFlakes.Toggle(false);
}

void PlayerPresenter::Save() const { ui::UIRoot::Get().Shared.SaveData.RequestSave(); }

void PlayerPresenter::ColourEnemyMarks() const {
  for (auto& enemy : Logic.Enemies.All) {
    if (enemy.Logic.ID() == Enemy::NONE || enemy.Logic.HP.Current() <= 0) continue;
    enemy.View.TargetMark.Recolour();
    enemy.View.ShootMarker.Recolour();
  }
}

}  // namespace game::player

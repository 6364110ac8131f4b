#include "player_presenter.h"

#include "game/core/classify.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/view/view_root.h"
#include "game/names/enemy.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/action.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/shot.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/ui/status/command_signs.h"
#include "game/ui/ui_root.h"

namespace game::player {

void PlayerPresenter::Darken(float realSeconds) const { effect::Effects::Get().BlackSheet.Play(realSeconds); }

void PlayerPresenter::HideBars() const {
  View.ChargeBar.Hide();
  View.DelayBar.Hide();
  View.TargetMark.Hide();
}

void PlayerPresenter::ShowReach() const {
  if (Logic.Action.IsCharging()) return;  // the marks show what he is about to strike
  const CommandState& command = Input.Command;
  const bool isBlow = command.FlickFollowsBlow() && !IsPrimary(command.FlickR()) && Logic.HP.Current() > 0;
  const DataAsset_PlayersAbility* const blow = isBlow ? &Logic.Data.AbilityOf(command.FlickR()) : nullptr;
  const bool isShort = blow && FallsShort(Logic, *blow);
  View.TargetMark.ShowReach(blow ? ReachOf(*blow) : 0, isShort);
  ui::UIRoot::Get().Command.DimFlick(isShort);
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

#include "player_view.h"

#include "engine/screen.h"
#include "game/player/logic/player_parts.h"

namespace game::player::view {

PlayerView::PlayerView(PlayerParts& player)
    : Tween(player.Grid, engine::Screen::Get().World),
      PlayerAnimation(player, Tween),
      TargetMark(player),
      GuardValue(Tween.Place()),
      ChargeBar(Tween.Place(), player.Data),
      DelayBar(Tween.Place()),
      ChargeBall(Tween.Place()),
      PowerUpArrow(Tween.Place()),
      SootPopUp(Tween.Place()),
      MusicSymbol(Tween.Place()),
      BlueLight(Tween.Place()),
      InventoryBag(Tween.Place()),
      AutoTapArrow(Tween.Place()),
      OverViewItem(Tween.Place()),
      SootFlakes(Tween.Place()),
      ShootArrow(player, Tween),
      PinnedArrows(Tween.Place()),
      WarpChainRoll(Tween.Place(), PlayerAnimation),
      PullSword(Tween.Place(), PlayerAnimation),
      FarFall(Tween.Place(), PlayerAnimation),
      BindTrapBite(Tween.Place()) {}

void PlayerView::Clear() {
  Rope.Clear();
  Pile.Clear();
  BindRope.Clear();
  BindPile.Clear();
  BindTrapBite.Clear();
}

}  // namespace game::player::view

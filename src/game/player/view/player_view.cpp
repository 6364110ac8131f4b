#include "player_view.h"

#include "engine/screen.h"
#include "game/player/model/player_parts.h"

namespace game::player::view {

PlayerView::PlayerView(PlayerParts& player)
    : Tween(player.Grid, engine::Screen::Get().World),
      PlayerAnimation(player, Tween),
      TargetMark(player),
      GuardValue(Tween.TweenEntity()),
      ChargeBar(Tween.TweenEntity(), player.Data),
      DelayBar(Tween.TweenEntity()),
      ChargeBall(Tween.TweenEntity()),
      PowerUpArrow(Tween.TweenEntity()),
      CountSootPopUp(Tween.TweenEntity()),
      MusicSymbol(Tween.TweenEntity()),
      BlueLight(Tween.TweenEntity()),
      InventoryBag(Tween.TweenEntity()),
      AutoTapAnimation(Tween.TweenEntity()),
      OverViewItem(Tween.TweenEntity()),
      MogMogParticles(Tween.TweenEntity()),
      ShootArrow(player, Tween),
      PinnedArrows(Tween.TweenEntity()),
      WarpChainRoll(Tween.TweenEntity(), PlayerAnimation),
      PullSword(Tween.TweenEntity(), PlayerAnimation),
      FarFall(Tween.TweenEntity(), PlayerAnimation),
      BindTrapBite(Tween.TweenEntity()) {}

void PlayerView::Clear() {
  Rope.Clear();
  Pile.Clear();
  BindRope.Clear();
  BindPile.Clear();
  BindTrapBite.Clear();
}

}  // namespace game::player::view

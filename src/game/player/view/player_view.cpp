#include "player_view.h"

#include "engine/screen.h"
#include "game/player/model/player_parts.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

PlayerView::PlayerView(Model::PlayerParts& player)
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
      MogMogPerticle(Tween.TweenEntity()),
      ShootArrow(player, Tween),
      ShootDamage_PinArrow(Tween.TweenEntity()),
      WarpChainRoll(Tween.TweenEntity(), PlayerAnimation),
      PullSword(Tween.TweenEntity(), PlayerAnimation),
      FarFall(Tween.TweenEntity(), PlayerAnimation),
      BindTrapBite(Tween.TweenEntity()) {}

void PlayerView::SetDestroy() {
  Rope.SetDestroy();
  Pile.SetDestroy();
  BindRope.SetDestroy();
  BindPile.SetDestroy();
  BindTrapBite.SetDestroy();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::View

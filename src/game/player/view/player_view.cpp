#include "player_view.h"

#include "engine/screen.h"
#include "game/player/model/player_model.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

PlayerView::PlayerView(Model::PlayerModel& player)
    : Tween(player.Grid, engine::Screen::Get().World),
      ShadowTween(player.Grid, engine::Screen::Get().World),
      PlayerAnimation(player, Tween, ShadowTween),
      TargetMark(player),
      GuardValue(Tween.TweenEntity()),
      Bar(Tween.TweenEntity()),
      ShootArrow(player),
      BindTrapBite(Tween.TweenEntity()),
      PowerUpArrow(Tween.TweenEntity(), "PowerUpArrow", {}, STATIC::ZLAYER_EFFECT_FRONT),
      OverViewItem(Tween.TweenEntity(), "OverViewItem", {0, 40}, STATIC::ZLAYER_EFFECT_FRONT),
      MogMogPerticle(Tween.TweenEntity(), "MogMogPerticle", {}, STATIC::ZLAYER_EFFECT_FRONT),
      ShootDamage_PinArrow(Tween.TweenEntity()) {}

}  // namespace GameSystem::World2D::PhantomObject::Player::View

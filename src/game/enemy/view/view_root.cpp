#include "view_root.h"

#include "engine/screen.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

ViewRoot::ViewRoot(const Logic::LogicRoot& logic)
    : Tween(logic, engine::Screen::Get().World),
      EnemyAnimation(logic, Tween),
      TargetMark(logic),
      Chance(Tween.TweenEntity()),
      Caution(logic, Tween.TweenEntity()),
      GuardValue(Tween.TweenEntity()),
      ShootArrow(logic, Tween),
      ShootMarker(logic),
      PinArrow(Tween.TweenEntity()),
      ChargeBar(Tween.TweenEntity(), true),
      ActivateCursol(Tween.TweenEntity()),
      DebuffBar(Tween.TweenEntity()),
      BindTrapBite(Tween.TweenEntity()) {}

void ViewRoot::SetUnvisible() {
  Tween.Stop();
  EnemyAnimation.Clear();
  TargetMark.Clear();
  Chance.SetUnvisible();
  Caution.IsActive(false);
  GuardValue.SetUnvisible();
  ShootArrow.UnvisibleAll();
  ShootMarker.Clear();
  LandingMarker.Unvisible();
  PinArrow.SetUnvisible_ALL(0);
  ChargeBar.SetUnvisible(true);
  ActivateCursol.SetUnvisible();
  DebuffBar.SetUnvisible();
  BindTrapBite.SetUnvisible();
  Rope.SetDestroy();
  Pile.SetUnvisible();
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View

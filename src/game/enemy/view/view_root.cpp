#include "view_root.h"

#include "engine/screen.h"

namespace game::enemy::view {

ViewRoot::ViewRoot(const LogicRoot& logic)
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
      ActivateCursor(Tween.TweenEntity()),
      DebuffBar(Tween.TweenEntity()),
      BindTrapBite(Tween.TweenEntity()) {}

void ViewRoot::Hide() {
  Tween.Stop();
  EnemyAnimation.Clear();
  TargetMark.Clear();
  Chance.Hide();
  Caution.IsActive(false);
  GuardValue.Hide();
  ShootArrow.HideAll();
  ShootMarker.Clear();
  LandingMarker.Hide();
  PinArrow.HideAll(0);
  ChargeBar.Hide(true);
  ActivateCursor.Hide();
  DebuffBar.Hide();
  BindTrapBite.Hide();
  Rope.Clear();
  Pile.Hide();
}

}  // namespace game::enemy::view

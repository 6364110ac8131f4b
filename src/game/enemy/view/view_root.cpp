#include "view_root.h"

#include "engine/screen.h"

namespace game::enemy::view {

ViewRoot::ViewRoot(const EnemyLogic& logic)
    : Tween(logic, engine::Screen::Get().World),
      EnemyAnimation(logic, Tween),
      TargetMark(logic),
      Chance(Tween.Place()),
      Caution(logic, Tween.Place()),
      GuardValue(Tween.Place()),
      ShootArrow(logic, Tween),
      ShootMarker(logic),
      PinArrow(Tween.Place()),
      ChargeBar(Tween.Place(), true),
      ActivateCursor(Tween.Place()),
      DebuffBar(Tween.Place()),
      BindTrapBite(Tween.Place()) {}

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

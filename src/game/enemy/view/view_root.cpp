#include "view_root.h"

#include "engine/screen.h"

namespace game::enemy::view {

ViewRoot::ViewRoot(const EnemyLogic& logic)
    : DrawnPlace(logic, engine::Screen::Get().World),
      EnemyAnimation(logic, DrawnPlace),
      AnswerCue(logic, DrawnPlace.Place()),
      TargetMark(logic),
      VulnerableSign(DrawnPlace.Place()),
      NoticeSign(logic, DrawnPlace.Place()),
      GuardSign(DrawnPlace.Place()),
      ShootArrow(logic, DrawnPlace),
      ShootMarker(logic),
      PinArrow(DrawnPlace.Place()),
      ChargeBar(DrawnPlace.Place()),
      ChargeCursor(DrawnPlace.Place(), "ActivateCursol"),
      DebuffBar(DrawnPlace.Place()),
      BindTrapBite(DrawnPlace.Place()) {}

void ViewRoot::Hide() {
  DrawnPlace.Stop();
  EnemyAnimation.Clear();
  AnswerCue.Hide();
  TargetMark.Clear();
  VulnerableSign.Hide();
  NoticeSign.Hide();
  GuardSign.Hide();
  ShootArrow.HideAll();
  ShootMarker.Clear();
  LandingMarker.Hide();
  PinArrow.HideAll();
  ChargeBar.Hide(true);
  ChargeCursor.Stop();
  DebuffBar.Hide();
  BindTrapBite.Hide();
  Rope.Clear();
  ChainPosts.Hide();
}

}  // namespace game::enemy::view

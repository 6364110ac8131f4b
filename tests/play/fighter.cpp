#include "fighter.h"

#include "game/phantom_object_root.h"

bool Fighter::Fight(int /*way*/) {
  if (!fingers_.IsLifted() || fingers_.Now() < defend_) return false;
  const Enemy* foe = Foe();
  if (!foe || foe->Grid.X() - world_.Player.Grid.X() > 2) return false;
  if (skill_ == Skill::HURRIED && foe->Action.IsCharging()) {
    defend_ = fingers_.Now() + 50;
    fingers_.Tap(Fingers::kLeftPad, 14);
    return true;
  }
  if (skill_ == Skill::GOOD && (foe->Action.IsCharging() || foe->Action.IsAttack())) {
    constexpr int kPatience = 120;
    if (!foe->Action.IsAttack()) return ++watched_ < kPatience;  // he waits for it
    watched_ = 0;
    defend_ = fingers_.Now() + 20;
    fingers_.Flick(Fingers::kLeftPad, {0, 30});
    return true;
  }
  watched_ = 0;
  return false;
}

const Fighter::Enemy* Fighter::Foe() const {
  const Enemy* nearest = nullptr;
  const auto& grid = world_.Player.Grid;
  for (const auto& slot : world_.Enemy.EnemyList) {
    const Enemy& foe = slot.Logic;
    if (foe.HP.Current() <= 0 || foe.Grid.FieldIndex() != grid.FieldIndex() || foe.Grid.X() < grid.X()) continue;
    if (!nearest || foe.Grid.X() < nearest->Grid.X()) nearest = &foe;
  }
  return nearest;
}

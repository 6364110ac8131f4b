#pragma once

#include "action_receiver.h"
#include "game/enemy/view/view_root.h"
#include "hit_receiver.h"
#include "logic_receiver.h"

namespace game::enemy {

engine::Listener MakeDebuffReceiver(EnemyLogic& logic, view::ViewRoot& view);

/// What is seen of an enemy, and those who bring it up to date with what happens to it.
struct Receivers {
  explicit Receivers(EnemyLogic& logic)
      : View(logic),
        Logic(logic, View),
        Action(logic, View),
        Debuff(MakeDebuffReceiver(logic, View)),
        Hit(logic, View) {}

  view::ViewRoot View;
  LogicReceiver Logic;
  ActionReceiver Action;
  engine::Listener Debuff;
  HitReceiver Hit;
};

}  // namespace game::enemy

#pragma once

#include "action_receiver.h"
#include "game/enemy/view/view_root.h"
#include "hit_receiver.h"
#include "logic_receiver.h"

namespace game::enemy {

engine::Listener MakeDebuffReceiver(EnemyLogic& logic, view::ViewRoot& view);

/// All pictures of an enemy, and the receivers that listen to its rules and show there what happens.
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

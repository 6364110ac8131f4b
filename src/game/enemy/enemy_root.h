#pragma once

#include <memory>

#include "logic/enemy_logic.h"

namespace game::enemy {

/// One place for an enemy: its rules, and what is seen and heard of it.
class EnemyRoot {
 public:
  EnemyRoot(EnemyList& enemies, int index);
  ~EnemyRoot();

  bool Load(const Entry& entry);
  void Remove();

  EnemyLogic Logic;

 private:
  const std::unique_ptr<Receivers> receivers_;  // a pointer, so that this header includes nothing of the pictures

 public:
  view::ViewRoot& View;
};

}  // namespace game::enemy

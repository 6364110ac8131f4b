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
  const std::unique_ptr<Receivers> receivers_;  // so that the rules need not know of any picture

 public:
  view::ViewRoot& View;
};

}  // namespace game::enemy

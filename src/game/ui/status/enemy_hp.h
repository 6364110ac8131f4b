#pragma once

#include "engine/colour.h"
#include "game/core/names.h"
#include "game/forward.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The HP of the foes in a fight, and of a keeper.
class EnemyHP : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateHP(const World2D::PhantomObject::Enemy::Logic::LogicRoot& enemy);
  void SetBossAwakening(const World2D::PhantomObject::Enemy::Logic::LogicRoot& enemy);
  void BossBarColor(engine::Colour colour);
  void SetBossEnchantIcon(const World2D::PhantomObject::Enemy::Logic::LogicRoot& enemy, ENUM::Enchant enchant);
  void SetUnvisible(bool unvisibleBossBar);
  bool IsVisualized_BossBar() const;
};

}  // namespace GameSystem::UI

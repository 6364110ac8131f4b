#include "enemy_hp.h"

namespace GameSystem::UI {

void EnemyHP::SetSync_UpdateHP(const World2D::PhantomObject::Enemy::Logic::LogicRoot&) {}
void EnemyHP::SetBossAwakening(const World2D::PhantomObject::Enemy::Logic::LogicRoot&) {}
void EnemyHP::BossBarColor(engine::Colour) {}
void EnemyHP::SetBossEnchantIcon(const World2D::PhantomObject::Enemy::Logic::LogicRoot&, ENUM::Enchant) {}
void EnemyHP::SetUnvisible(bool) {}
bool EnemyHP::IsVisualized_BossBar() const { return {}; }

}  // namespace GameSystem::UI

#include "number.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void NumberList::Animation(const Enemy::Logic::LogicRoot&) {}
void NumberList::Animation(const Player::Model::PlayerModel&) {}
void NumberList::ToHeal(float, float, int) {}
void NumberList::ToUnvisible() {}

}  // namespace GameSystem::World2D::PhantomObject::Effect

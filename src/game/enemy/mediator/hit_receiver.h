#pragma once

#include <string>

#include "engine/component.h"
#include "engine/geometry.h"
#include "game/enemy/logic/hit.h"
#include "game/forward.h"
#include "game/paper/effect.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Mediator {

/// Shows and sounds how a hit meets an enemy.
class HitReceiver : public engine::Component {
 public:
  HitReceiver(Logic::LogicRoot& logic, View::ViewRoot& view);

  void Load() { tool_.Stop(); }

 private:
  using Bullet = ComponentLogic::Bullet;
  using Result = Logic::Hit::Result;

  void SandBag(const Bullet& bullet);
  void Parry(const Bullet& bullet);
  void Damage(const Bullet& bullet, const Result& result);
  void OnWrestleStart(const Bullet& bullet);
  void OnWrestleMiss();
  void OnWrestleEnd();
  void PinArrow();

  void ShowEffect(const Bullet& bullet, const Result& result);
  void ShowTool(const Bullet& bullet);
  void ShowNumber(float delay, int number, float scale);
  void PlaySound(const Bullet& bullet, const Result& result);
  void PlayWound(const Bullet& bullet);
  void PlayEcho();
  void PlayBody(const Bullet& bullet, const Result& result);
  bool HoldsPose() const;
  void FlyOff(const Bullet& bullet, const Result& result);
  Player::View::PlayerView& Hero() const;

  Logic::LogicRoot& logic_;
  View::ViewRoot& view_;
  paper::Effect tool_;
  engine::Point wrestlePlace_;
  std::string wrestleState_;
  SoundSystem::EnumSE wrestleSound_{};
  SoundSystem::EnumSE echoSound_{};
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Mediator

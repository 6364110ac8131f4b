#pragma once

#include <string>

#include "game/enemy/logic/hit.h"
#include "game/paper/effect.h"

namespace game::enemy {

/// Shows and sounds how a hit meets an enemy.
class HitReceiver : public engine::Component {
 public:
  HitReceiver(EnemyLogic& logic, view::ViewRoot& view);

  void Load() { tool_.Stop(); }

 private:
  using Bullet = game::Bullet;
  using Result = HitResult;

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
  player::view::PlayerView& Hero() const;

  EnemyLogic& logic_;
  view::ViewRoot& view_;
  paper::Effect tool_;
  engine::Point wrestlePlace_;
  std::string wrestleState_;
  EnumSE wrestleSound_{};
  EnumSE echoSound_{};
};

}  // namespace game::enemy

#pragma once

#include <string>

#include "game/enemy/logic/hit.h"
#include "game/paper/effect.h"

namespace game::enemy {

/// Shows how a hit meets an enemy, and plays the sounds of it.
class HitReceiver : public engine::Component {
 public:
  HitReceiver(EnemyLogic& logic, view::ViewRoot& view);

  void HideTool() { tool_.Stop(); }

 private:
  void OnSandBag(const Bullet& bullet);
  void OnParry(const Bullet& bullet);
  void OnDamage(const Bullet& bullet, const HitResult& result);
  void OnWrestleStart(const Bullet& bullet);
  void OnWrestleMiss();
  void OnWrestleEnd();
  void OnPinArrow();
  void OnPullArrow();

  void ShowEffect(const Bullet& bullet, const HitResult& result);
  void ShowTool(const Bullet& bullet);
  void ShowNumber(float delay, int number, float scale);
  void PlaySound(const Bullet& bullet, const HitResult& result);
  void PlayWound(const Bullet& bullet);
  void PlayEcho();
  void PlayBody(const Bullet& bullet, const HitResult& result);
  bool MustKeepPose() const;
  void FlyOff(const Bullet& bullet, const HitResult& result);
  player::view::PlayerView& PlayerView() const;

  EnemyLogic& logic_;
  view::ViewRoot& view_;
  paper::Effect tool_;  // the hammer that would have broken it
  engine::Point wrestlePlace_;
  std::string wrestleState_;
  EnumSE wrestleSound_{};
  EnumSE echoSound_{};  // of the hit by a second blade
};

}  // namespace game::enemy

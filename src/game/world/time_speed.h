#pragma once

#include "engine/component.h"
#include "engine/current.h"

namespace GameSystem::World2D::TimeSpeed {

/// Hit stops and slow motion: the whole game runs slower for a length of real time.
class TimeSpeed : public engine::Current<TimeSpeed>, engine::Component {
 public:
  ~TimeSpeed() override;

  /// A running slow motion is replaced only when `overWrite` is set, and never when it is locked.
  void SetScaling(float realTimeLength, float timeScale, bool overWrite, bool lockOverWrite);
  void SetNormalize();  ///< unless it is locked
  void SetForceNormalize();

  bool IsActive() const;  ///< the game runs slower than it should

 private:
  void OnFrame(float seconds) override;

  bool lockOverWrite_ = false;
  float restTime_ = 0;
};

}  // namespace GameSystem::World2D::TimeSpeed

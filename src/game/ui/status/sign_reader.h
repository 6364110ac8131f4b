#pragma once

#include <string>

#include "engine/touch.h"
#include "game/forward.h"

namespace GameSystem {
class UIRoot;
}

namespace GameSystem::UI {

/// Tells what a sign of the status, or a thing of the stage, means to whoever taps it. It lies behind all else that can
/// be touched.
class SignReader {
 public:
  SignReader(engine::Node& layer, UIRoot& ui);

  bool HasRead() const { return hasRead_; }  ///< somebody knows that signs answer

 private:
  void Event_Click(const engine::Touch& finger);
  std::string InWorld(engine::Point place) const;
  std::string NameOf(const World2D::PhantomObject::Enemy::Logic::LogicRoot& foe) const;

  UIRoot& ui_;
  engine::TouchArea area_;
  bool hasRead_ = false;
};

}  // namespace GameSystem::UI

#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/component.h"
#include "engine/touch.h"
#include "game/core/names.h"
#include "game/forward.h"

namespace GameSystem {
class UIRoot;
}

namespace GameSystem::UI {

/// The one voice that explains. To whoever taps a sign or a thing it reads what the row of that thing tells. What
/// `[told]` in kinds.toml lists it says by itself: once, in peace, when he first has or sees something that tells it.
class Voice : public engine::Component {
 public:
  /// It lies behind all else that can be touched.
  Voice(engine::Node& layer, UIRoot& ui, std::function<bool()> isPlaying);

  bool HasRead() const { return hasRead_; }  ///< somebody knows that signs answer

 private:
  using Foe = World2D::PhantomObject::Enemy::Logic::LogicRoot;

  void OnFrame(float seconds) override;
  bool IsInPeace() const;
  bool IsHere(ENUM::TextID text) const;
  void NameRing();

  void Event_Click(const engine::Touch& finger);
  std::string Tell(ENUM::TextID text) const;
  std::string NameOf(const Foe& foe) const;
  std::string AtGrave(engine::Point place) const;
  std::string InWorld(engine::Point place) const;
  std::string ThingAt(engine::Point place) const;

  UIRoot& ui_;
  std::function<bool()> isPlaying_;
  engine::TouchArea area_;
  std::vector<ENUM::TextID> told_;
  float rest_ = 0;  // until it may speak again
  bool hasRead_ = false;
};

}  // namespace GameSystem::UI

#pragma once

namespace GameSystem {
class UIRoot;
}

namespace GameSystem::UI {

/// One feature of the interface. Its neighbours it finds at the root.
class Feature {
 public:
  explicit Feature(UIRoot& ui) : ui_(ui) {}
  Feature(const Feature&) = delete;
  Feature& operator=(const Feature&) = delete;

 protected:
  UIRoot& ui_;
};

}  // namespace GameSystem::UI

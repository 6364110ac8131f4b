#pragma once

#include <array>

#include "view.h"

namespace GameSystem::UI {

/// What is seen of a pad: thin paper with four faint arrows and marked corners. While the player arranges the screen,
/// handles lie there instead.
class PadFrame : public engine::Node {
 public:
  explicit PadFrame(engine::Node& pad);

  void Size(engine::Point size);
  void Customize(bool on);

 private:
  struct Handle {
    Handle(engine::Node& parent, const FeatureLayout& told, const char* name);

    Paper Face;
    Pic Icon;
  };

  const FeatureLayout& told_;
  Paper sheet_;
  Pic arrows_;
  std::array<Pic, 4> marks_;
  Handle move_;
  std::array<Handle, 4> resize_;
};

}  // namespace GameSystem::UI

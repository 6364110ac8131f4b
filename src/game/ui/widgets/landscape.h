#pragma once

#include "engine/touch.h"
#include "game/paper/air.h"
#include "game/paper/backdrop.h"
#include "game/paper/ground.h"

namespace game::ui {

/// A land that fills the screen. What hangs in its sky is hidden by the ground.
class Landscape : public engine::Node, public engine::Component {
 public:
  Landscape(engine::Node& parent, std::string_view land);

 private:
  paper::Backdrop far_;
  engine::TouchArea cover_{*this, {220, 2000}};  // nothing behind it is touched

 public:
  engine::Node Sky{*this};

 private:
  paper::Ground ground_{*this};

 public:
  engine::Node Line{*this};  ///< the middle of the walking line

 protected:
  void OnFrame(float seconds) override;

 private:
  void Arrange();

  paper::Air air_{*this};
};

}  // namespace game::ui

#pragma once

#include "engine/touch.h"
#include "game/paper/air.h"
#include "game/paper/backdrop.h"
#include "game/paper/ground.h"

namespace game::ui {

/// A land that fills the screen. Its parts are drawn in the order in which they stand here, the backdrop first.
class Landscape : public engine::Node, public engine::Component {
 public:
  Landscape(engine::Node& parent, std::string_view land);

 private:
  paper::Backdrop backdrop_;
  engine::TouchArea cover_{*this, {220, 2000}};  // takes all touches, so that nothing behind the land feels them

 public:
  engine::Node Sky{*this};  ///< behind the ground

 private:
  paper::Ground ground_{*this};

 public:
  engine::Node Line{*this};  ///< in front of the ground; its place is where figures stand in the middle of the screen

 protected:
  void OnFrame(float seconds) override;

 private:
  void Arrange();

  paper::Air air_{*this};
};

}  // namespace game::ui

#include "landscape.h"

#include "engine/screen.h"

namespace game::ui {

Landscape::Landscape(Node& parent, std::string_view land) : Node(parent), backdrop_(*this, land) {
  std::vector<paper::Cell> row;
  for (int x = -3; x <= 3; ++x) row.push_back({x, 0});  // wider than the screen
  ground_.Build(land, row);
  air_.Enter(land);
  Arrange();
  Enable();
}

void Landscape::Arrange() {
  ground_.Y(backdrop_.Line());
  Line.Y(backdrop_.Line());
}

void Landscape::OnFrame(float) {
  if (engine::Screen::Get().Changed()) Arrange();
}

}  // namespace game::ui

#include "landscape.h"

#include "engine/screen.h"

namespace game::ui {

Landscape::Landscape(Node& parent, std::string_view land) : Node(parent), far_(*this, land) {
  std::vector<paper::Cell> row;
  for (int x = -3; x <= 3; ++x) row.push_back({x, 0});
  ground_.Build(land, row);
  air_.Enter(land);
  Arrange();
  Enable();
}

void Landscape::Arrange() {
  ground_.Y(far_.Line());
  Line.Y(far_.Line());
}

void Landscape::OnFrame(float) {
  if (engine::Screen::Get().Changed()) Arrange();
}

}  // namespace game::ui

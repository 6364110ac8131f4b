#include "view_root.h"

#include "game/paper/kit.h"
#include "game/stage/logic/stage_object.h"

namespace game::stage::view {

/// The sword flies out of the ground beside the monument.
void ViewRoot::OnBreakLink() {
  const auto& monument = logic_.Things.Monument.Location;
  const float x = monument.ViewX(), y = monument.ViewY();
  FlyingDropItem.Fly(paper::Kit::Get().Picture("item-usagi-sword-bunny"),
                     {.Seconds = 1.28f, .Start = {x, y - 15}, .End = {x + 21, y}, .Clockwise = true});
  StageObject.FollowMonument(logic_);
}

}  // namespace game::stage::view

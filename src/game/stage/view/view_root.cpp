#include "view_root.h"

#include "game/paper/kit.h"
#include "game/stage/logic/stage_object.h"

namespace game::stage::view {

void ViewRoot::OnBreakLink() {
  constexpr float kTime = 1.28f, kWay = 21, kDepth = 15;
  const auto& monument = logic_.Things.Monument.Location;
  const float x = monument.ViewX(), y = monument.ViewY();
  FlyingDropItem.Fly(kTime, x, x + kWay, y - kDepth, y, paper::Kit::Get().Picture("item-usagi-sword-bunny"), true, 1);
  StageObject.FollowMonument(logic_);
}

}  // namespace game::stage::view

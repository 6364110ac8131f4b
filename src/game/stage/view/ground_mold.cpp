#include "ground_mold.h"

#include "game/stage/logic/logic_root.h"
#include "game/world/back_pict.h"

namespace GameSystem::World2D::Stage::View {

GroundMold::GroundMold(engine::Node& world) : ground_(world, {}, STATIC::ZLAYER_STAGE_GROUND) { SetUnvisible(); }

void GroundMold::Load(const Logic::LogicRoot& logic) {
  std::vector<paper::Cell> cells;
  for (const Logic::Field::Ground& ground : logic.Field) cells.push_back({ground.X, ground.Y});
  ground_.Build(BackPict::LandOf(logic.Primary.Infomation.StageCategory_Now), cells);
  water_.Load(logic);
  SetUnvisible();
}

}  // namespace GameSystem::World2D::Stage::View

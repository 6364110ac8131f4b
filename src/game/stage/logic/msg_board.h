#pragma once

#include <string>

#include "game/forward.h"
#include "object_location.h"

namespace GameSystem::World2D::Stage::Logic::StageObject::MsgBoard {

/// A board that names the land ahead or gives a tip.
struct MsgBoard {
  ObjectLocation Location;
  ENUM::MsgBoard EnumMsgBoard{};
  std::string Title;
  std::string Content;
};

struct MsgBoardList {
  MsgBoard A;
  MsgBoard B;
};

}  // namespace GameSystem::World2D::Stage::Logic::StageObject::MsgBoard

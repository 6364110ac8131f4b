#pragma once

#include "object_location.h"

namespace game::stage {

/// A board that names the land ahead or gives advice.
struct Board {
  ObjectLocation Location;
  MsgBoard Name{};
};

struct MsgBoardList {
  Board A;
  Board B;
};

}  // namespace game::stage

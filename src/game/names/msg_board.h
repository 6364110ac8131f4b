#pragma once

#include "engine/enum.h"

namespace game {

/// The boards that teach what only some weapons can do; all others stand in the data. SHISUI is the held parry.
ENUM_LIST(MsgBoard, NONE, GUARD, PARRY, SWING, SHISUI)

}  // namespace game

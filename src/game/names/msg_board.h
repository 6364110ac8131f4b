#pragma once

#include "engine/enum.h"

namespace game {

ENUM_LIST(MsgBoard, NONE, GUARD, PARRY, SWING, SHISUI, LOST, DODGE)

}  // namespace game

#pragma once

#include "engine/scribe.h"
#include "game/core/save/codec.h"
#include "game/core/save/records.h"

/// The next game of this session goes on from there, as if a player had left it so.
inline void LeaveGame(const game::save::Property_BinaryData& property) {
  engine::Scribe().Write({{"PropertySaveData", game::save::ToBytes(property)}});
}

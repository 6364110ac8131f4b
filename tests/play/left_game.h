#pragma once

#include "engine/file.h"
#include "game/core/save/codec.h"
#include "game/core/save/records.h"

/// The next game of this session goes on from there, as if a player had left it so.
inline void LeaveGame(const GameSystem::Singleton::BinarySaveData::Property_BinaryData& property) {
  engine::WriteFile(engine::PrivateFolder() / "PropertySaveData",
                    GameSystem::Singleton::BinarySaveData::Codec::ToBytes(property));
}

#pragma once

#include <array>
#include <string_view>

#include "engine/current.h"
#include "game/forward.h"
#include "kept.h"

namespace game::save {

struct Options_BinaryData {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.Options_BinaryData";

  std::array<int, 64> Names{};  ///< as their letters make them
  std::array<float, 64> Shares{};

  void Bound() {}
  bool operator==(const Options_BinaryData&) const = default;
};
FIELDS(Options_BinaryData, Names, Shares)

/// What a player may turn, each by its name. Who works by one asks for it: `Options::Get().Of("RoomNames")`.
class Options : public engine::Current<Options> {
 public:
  explicit Options(SaveData& save);

  float Of(std::string_view name, float unturned = 1) const;  ///< from 0, off, to 1, on or full
  void Turn(std::string_view name, float share);

 private:
  Kept<Options_BinaryData> kept_;
  Options_BinaryData now_ = kept_.CacheData();
};

}  // namespace game::save

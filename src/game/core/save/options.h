#pragma once

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/current.h"
#include "game/forward.h"
#include "kept.h"

namespace game::save {

struct Options_BinaryData {
  /// What the saved file calls its record.
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.Options_BinaryData";

  std::array<int, 64> Names{};  ///< by `engine::NumberOf`
  std::array<float, 64> Shares{};

  void Bound() {
    for (float& share : Shares) share = std::clamp(share, 0.f, 1.f);
  }
  bool operator==(const Options_BinaryData&) const = default;
};
FIELDS(Options_BinaryData, Names, Shares)

/// The player's options, by their names: `Options::Get().Of("RoomNames")`. A new option needs no entry here.
class Options : public engine::Current<Options> {
 public:
  explicit Options(SaveData& save);

  float Of(std::string_view name, float preset = 1) const;  ///< from 0, which is off, to 1
  void Set(std::string_view name, float share);

 private:
  Kept<Options_BinaryData> kept_;
  Options_BinaryData now_ = kept_.CacheData();
};

}  // namespace game::save

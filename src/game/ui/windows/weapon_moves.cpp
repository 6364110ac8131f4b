#include "weapon_moves.h"

#include "game/core/data_asset_root.h"

namespace GameSystem::UI {

using ENUM::TextID;

std::array<DataAsset::WeaponMove, 2> MovesOf(ENUM::ItemName item) {
  const DataAsset::ItemKind* const kind = DataAsset::FindKind(item);
  return kind ? kind->Moves : std::array<DataAsset::WeaponMove, 2>();
}

std::string ToText(const DataAsset::WeaponMove& move, const DataAsset::Root& data) {
  const auto& touches = move.Touches;
  std::string text;
  for (std::size_t i = 0, times = 1; i < touches.size() && touches[i] != TextID::NONE; i += times, times = 1) {
    while (i + times < touches.size() && touches[i + times] == touches[i]) ++times;
    if (!text.empty()) text += ", ";  // one after the other
    text += data.GetTextTag(touches[i]);
    if (times > 1) text += " ×" + std::to_string(times);
  }
  return text;
}

}  // namespace GameSystem::UI

#include "weapon_moves.h"

#include "game/core/data_asset_root.h"

namespace GameSystem::UI {

using ENUM::TextID;

std::array<DataAsset::WeaponMove, 2> MovesOf(ENUM::ItemName item) {
  const DataAsset::ItemKind* const kind = DataAsset::FindKind(item);
  return kind ? kind->Moves : std::array<DataAsset::WeaponMove, 2>();
}

std::string ToText(const DataAsset::WeaponMove& move, const DataAsset::Root& data) {
  const char* const between = move.Touches[2] == TextID::NONE ? " + " : " ";  // three of them are one after the other
  std::string text;
  for (const TextID touch : move.Touches) {
    if (touch == TextID::NONE) break;
    if (!text.empty()) text += between;
    text += data.GetTextTag(touch);
  }
  return text;
}

}  // namespace GameSystem::UI

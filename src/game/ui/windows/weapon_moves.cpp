#include "weapon_moves.h"

#include "game/core/data_asset_root.h"

namespace GameSystem::UI {

using enum ENUM::TextID;
using ENUM::ItemName;
using ENUM::TextID;

constexpr TextID LEFT = ACTION_NAME_LEFT, RIGHT = ACTION_NAME_RIGHT, FLICK = ACTION_NAME_FLICK, DODGE = TIP_TITLE_DODGE,
                 GUARD = ABILITY_NAME_GUARD;

struct Introduced {
  ItemName Item;
  std::array<WeaponMove, 2> Moves;
};

constexpr Introduced kMoves[] = {
    {ItemName::USAGI_SWORD_BUNNY,
     {{{{ABILITY_NAME_PARRY, RIGHT}, ABILITY_NAME_ROLL_THRUST}, {{DODGE}, ABILITY_NAME_JUMP_SLASH}}}},
    {ItemName::CLAYMORE, {{{{LEFT}, ABILITY_NAME_POWER_SWING}, {{LEFT, FLICK}, ABILITY_NAME_POWER_SLASH}}}},
    {ItemName::LONG_LANCE, {{{{LEFT}, ABILITY_NAME_THRUST}, {{LEFT, FLICK}, ABILITY_NAME_DASH_SWING}}}},
    {ItemName::TREE_STICK, {{{{LEFT}, ABILITY_NAME_SWING}}}},
    {ItemName::RAW_HAM_LOG, {{{{LEFT}, ABILITY_NAME_SWING}}}},
    {ItemName::HUNTER_BOW, {{{{LEFT}, ABILITY_NAME_SHOT}, {{RIGHT, FLICK}, ABILITY_NAME_SHOT}}}},
    {ItemName::BOW_GUN, {{{{LEFT}, ABILITY_NAME_SHOT}, {{DODGE}, ABILITY_NAME_RANGE_ZERO}}}},
    {ItemName::HUNTER_KNIFE, {{{{FLICK}, ABILITY_NAME_PARRY}, {{RIGHT, RIGHT, RIGHT}, ABILITY_NAME_XSLASH}}}},
    {ItemName::LOG, {{{{LEFT}, ABILITY_NAME_STAMP}, {{LEFT, FLICK}, ABILITY_NAME_SWING}}}},
    {ItemName::CATANA, {{{{LEFT}, ABILITY_NAME_PASSIVE_PARRY}, {{RIGHT, FLICK}, ABILITY_NAME_NOTO}}}},
    {ItemName::TREE_AXE, {{{{LEFT}, ABILITY_NAME_SLASH}}}},
    {ItemName::LARGE_SHIELD, {{{{LEFT}, GUARD}, {{GUARD, FLICK}, ABILITY_NAME_SHIELD_BASH}}}},
    {ItemName::GREAT_SHIELD, {{{{FLICK}, GUARD}, {{GUARD, RIGHT}, ABILITY_NAME_BLOW}}}},
    {ItemName::STONE_WALL, {{{{FLICK}, GUARD}}}},
    {ItemName::NINJA_SICKLE, {{{{LEFT, FLICK}, ABILITY_NAME_SNAKE_SLASH}, {{LEFT, FLICK}, ABILITY_NAME_PULL}}}},
    {ItemName::LONG_BOW, {{{{LEFT}, ABILITY_NAME_SHOT}, {{DODGE}, ENCHANT_NAME_QUICK_SHOT}}}},
    {ItemName::HALBERD, {{{{LEFT}, ABILITY_NAME_THRUST}, {{RIGHT, FLICK}, ABILITY_NAME_SHIELD_BREAK}}}},
    {ItemName::GREAT_SWORD, {{{{FLICK}, GUARD}, {{GUARD, LEFT}, ABILITY_NAME_POWER_SLASH}}}},
    {ItemName::GUITAR, {{{{LEFT}, ABILITY_NAME_AMP}, {{FLICK}, ABILITY_NAME_PLAY}}}},
    {ItemName::JAVELIN, {{{{LEFT}, ABILITY_NAME_BUNNAGE}, {{RIGHT, RIGHT, RIGHT}, ABILITY_NAME_DOUBLE_THRUST}}}},
    {ItemName::FISHING_ROD, {{{{LEFT}, ABILITY_NAME_CAST}, {{FLICK}, ABILITY_NAME_HOOK}}}},
    {ItemName::WOOD_HAMMER, {{{{LEFT}, ABILITY_NAME_SWING}, {{DODGE}, ABILITY_NAME_ROLL_SWING}}}},
    {ItemName::IRON_HAMMER, {{{{LEFT}, ABILITY_NAME_SWING}, {{DODGE}, ABILITY_NAME_ROLL_SWING}}}},
    {ItemName::PILE_BUNKER, {{{{LEFT}, ABILITY_NAME_RELOAD}, {{FLICK}, ABILITY_NAME_SHOT}}}},
    {ItemName::NINJA_GANTLET, {{{{LEFT}, ABILITY_NAME_BLADE_CATCH}, {{RIGHT, FLICK}, ABILITY_NAME_BACK_DROP}}}},
    {ItemName::WOLF, {{{{LEFT}, ABILITY_NAME_JUMP_BITE}, {{DODGE}, ABILITY_NAME_BITE}}}},
    {ItemName::SHELL_SWORD, {{{{LEFT}, ABILITY_NAME_POWER_SLASH}}}},
    {ItemName::SHELL_BLADE, {{{{LEFT}, ABILITY_NAME_ISSEN}}}},
    {ItemName::SHELL_LANCE, {{{{LEFT}, ABILITY_NAME_JUMP}}}},
    {ItemName::SHELL_MAGRO, {{{{LEFT}, ABILITY_NAME_POWER_SLASH}}}},
};

std::array<WeaponMove, 2> MovesOf(ItemName item) {
  for (const Introduced& one : kMoves) {
    if (one.Item == item) return one.Moves;
  }
  return {};
}

std::string ToText(const WeaponMove& move, const DataAsset::Root& data) {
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

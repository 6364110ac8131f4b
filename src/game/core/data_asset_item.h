#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/colour.h"
#include "game/core/data_asset_root.h"

namespace game {

/// Whether it is one of the words of a text.
bool IsAmong(std::string_view word, std::string_view words);

/// What the hero can hold, wield or eat. `INPUT_...` is the ability that each touch starts, with the weapon sheathed
/// (`OFF`) and drawn (`ON`).
struct DataAsset_Player {
  ItemName ITEM_ID{};
  ItemCategory ITEM_CATEGORY{};
  TextID ITEM_NAME_TEXT_ID{};
  TextID TELLS{};                ///< what its card says of it
  std::string ICON_UI;           ///< the picture in windows
  std::string ICON_2D;           ///< the picture in the world
  std::string ANIMATION_OBJECT;  ///< the hero's figure with it
  Costume DEFAULT_COSTUME{};
  int HP_MAX = 80;
  int GUARD_VALUE = 10;
  int GUARD_RECOVERY_FRAME = 60;
  int MOVE_FORWARD_FRAME_TOGGLE_OFF = 24;
  int MOVE_FORWARD_FRAME_TOGGLE_ON = 24;
  int MOVE_BACKWARD_FRAME_TOGGLE_OFF = 24;
  int MOVE_BACKWARD_FRAME_TOGGLE_ON = 24;
  int PARRY_DELAY_FRAME = 0;
  int PARRY_RECOVERY_FRAME = 60;
  int DODGE_LV = 1;
  std::vector<PlayersAbility> HAS_ABILITY_ID;
  PlayersAbility INPUT_OFF_CLICK_DEFAULT{};
  PlayersAbility INPUT_OFF_PARRY_COUNTER{};
  PlayersAbility INPUT_OFF_LFLICK_DEFAULT{};
  PlayersAbility INPUT_OFF_LFLICK_DODGE{};
  PlayersAbility INPUT_OFF_RFLICK_DEFAULT{};
  PlayersAbility INPUT_OFF_RFLICK_DODGE{};
  PlayersAbility INPUT_OFF_HOLD_DEFAULT{};
  std::vector<PlayersAbility> INPUT_OFF_HOLD_PER_ACTION;
  std::vector<int> INPUT_OFF_HOLD_PER_VALUES;
  PlayersAbility INPUT_ON_CLICK_DEFAULT{};
  PlayersAbility INPUT_ON_PARRY_COUNTER{};
  PlayersAbility INPUT_ON_LFLICK_DEFAULT{};
  PlayersAbility INPUT_ON_LFLICK_DODGE{};
  PlayersAbility INPUT_ON_RFLICK_DEFAULT{};
  PlayersAbility INPUT_ON_RFLICK_DODGE{};
  PlayersAbility INPUT_ON_HOLD_DEFAULT{};
  std::vector<PlayersAbility> INPUT_ON_HOLD_PER_ACTION;
  std::vector<int> INPUT_ON_HOLD_PER_VALUES;
  int SOIL = 0;                            ///< what the ground gets from it; below 0 it grows there, and takes it
  std::string TASTE, SERVES, NEEDS;        ///< words: to the tongue, in a recipe, and what a dish is made of
  ItemName COOKED{};                       ///< what the pan makes of it
  std::vector<Enemy> GROWS;                ///< out of it, on soil: a plant, and the one that has grown wild
  int RIPENS = 12;                         ///< for so many seconds
  std::vector<int> LOTS, LOTS_WILD;        ///< of each gift that the crop may have more, from CROPS_OVER_GROW on
  std::vector<Enemy> MORPHS, MORPHS_WILD;  ///< what may come up instead
  bool ONCE = false;                       ///< the world gives it a single time: it never rots away
  int BALL = 0;                            ///< how hard it hits when it is batted away
  ItemName CARVED{};                       ///< what it becomes when it is parried again and again,
  int BOUNCES = 7;                         ///< so often,
  bool CARVED_NEW = false;                 ///< with all its HP
  Trap SETS{};                             ///< what it becomes where it falls, if it was a trap
  std::string PEEL;                        ///< the picture of what flies off
  bool IS_DECOY = false;
  bool IS_SHELL = false;  ///< breaks with its last blow
  bool FELLS_TREES = false;
  bool BREAKS_ROCKS = false;
  int TREE_DAMAGE_RATE = 1;
  int ROCK_DAMAGE_RATE = 1;

  bool Tastes(std::string_view of) const { return IsAmong(of, TASTE); }
  bool Serves(std::string_view as) const { return IsAmong(as, SERVES); }
};

/// What a blade or food carries.
struct DataAsset_Enchant {
  Gift ENCHANT_ID{};
  TextID ENCHANT_NAME_TEXT_ID{};
  TextID ENCHANT_CONTENT_TEXT_ID{};
  int SLOT_COST = 1;
  std::string ICON;
  engine::Colour COLOR;
};

}  // namespace game

#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/colour.h"
#include "game/forward.h"

namespace game {

/// Whether `words`, with spaces between them, has that word.
bool IsAmong(std::string_view word, std::string_view words);

/// A kind of item, and what the player is like with it in his hand. Members are spelt as in assets/data/fields.toml.
/// `INPUT_...` is the ability that a touch starts while the weapon is not drawn (`OFF`) or drawn (`ON`).
struct DataAsset_Player {
  ItemName ITEM_ID{};
  ItemCategory ITEM_CATEGORY{};
  TextID ITEM_NAME_TEXT_ID{};
  TextID TELLS{};                ///< the text in its window
  std::string ICON_UI;           ///< the picture in windows
  std::string ICON_2D;           ///< the picture in the world
  std::string ANIMATION_OBJECT;  ///< the figure of the player who has it in his hand
  Costume DEFAULT_COSTUME{};
  int HP_MAX = 80;
  int GUARD_VALUE = 10;
  int GUARD_RECOVERY_FRAME = 60;
  int MOVE_FORWARD_FRAME_TOGGLE_OFF = 24;
  int MOVE_FORWARD_FRAME_TOGGLE_ON = 24;
  int MOVE_BACKWARD_FRAME_TOGGLE_OFF = 24;
  int MOVE_BACKWARD_FRAME_TOGGLE_ON = 24;
  int PARRY_DELAY_FRAME = 0;      ///< from a parry by a flick to the next one
  int PARRY_RECOVERY_FRAME = 60;  ///< from letting go of a parry until its gauge is full again
  int DODGE_LV = 1;               ///< 0: a step back dodges nothing
  std::vector<PlayersAbility> HAS_ABILITY_ID;
  PlayersAbility INPUT_OFF_CLICK_DEFAULT{};
  PlayersAbility INPUT_OFF_PARRY_COUNTER{};
  PlayersAbility INPUT_OFF_LFLICK_DEFAULT{};
  PlayersAbility INPUT_OFF_LFLICK_DODGE{};
  PlayersAbility INPUT_OFF_RFLICK_DEFAULT{};
  PlayersAbility INPUT_OFF_RFLICK_DODGE{};
  PlayersAbility INPUT_OFF_HOLD_DEFAULT{};
  std::vector<PlayersAbility> INPUT_OFF_HOLD_PER_ACTION;  ///< what letting go starts
  std::vector<int> INPUT_OFF_HOLD_PER_VALUES;             ///< from which percent of the charge on, for each of them
  PlayersAbility INPUT_ON_CLICK_DEFAULT{};
  PlayersAbility INPUT_ON_PARRY_COUNTER{};
  PlayersAbility INPUT_ON_LFLICK_DEFAULT{};
  PlayersAbility INPUT_ON_LFLICK_DODGE{};
  PlayersAbility INPUT_ON_RFLICK_DEFAULT{};
  PlayersAbility INPUT_ON_RFLICK_DODGE{};
  PlayersAbility INPUT_ON_HOLD_DEFAULT{};
  std::vector<PlayersAbility> INPUT_ON_HOLD_PER_ACTION;
  std::vector<int> INPUT_ON_HOLD_PER_VALUES;
  int SOIL = 0;                            ///< what it adds to the soil when it rots; a crop, below 0, takes so much
  std::string TASTE;                       ///< words like "green"
  std::string SERVES;                      ///< words that the `NEEDS` of a dish ask for
  std::string NEEDS;                       ///< words, when it is a dish
  ItemName COOKED{};                       ///< what the skillet makes of it alone
  std::vector<Enemy> GROWS;                ///< the plant of a crop, and that of a wild crop
  int RIPENS = 12;                         ///< seconds until the plant has grown
  std::vector<int> LOTS, LOTS_WILD;        ///< lots of CROPS_OVER_GROW and of each gift after it: the plant draws one
  std::vector<Enemy> MORPHS, MORPHS_WILD;  ///< other plants that the gift CROPS_MORPH may bring
  bool ONCE = false;                       ///< the world holds only one, which rots only when it is sown
  int BALL = 0;                            ///< the damage when it is batted at an enemy; 0: it can't be batted
  ItemName CARVED{};                       ///< what it becomes when it is parried again and again in the air
  int BOUNCES = 7;                         ///< after so many parries; one by a flick counts for three
  bool CARVED_NEW = false;                 ///< what it becomes has all its HP
  Trap SETS{};                             ///< with the gift TRAP, the trap that it becomes where it falls
  std::string PEEL;                        ///< the picture of what flies off as it is carved
  bool IS_DECOY = false;                   ///< with the gift UTUSEMI it takes a blow for whoever carries it
  bool IS_SHELL = false;                   ///< one of its blows breaks it
  bool FELLS_TREES = false;                ///< one cut fells a tree, if by itself it takes a 16th of its HP
  bool BREAKS_ROCKS = false;               ///< one heavy blow breaks a rock, if by itself it takes half of its HP
  int TREE_DAMAGE_RATE = 1;                ///< so many times the damage to trees
  int ROCK_DAMAGE_RATE = 1;

  bool Tastes(std::string_view of) const { return IsAmong(of, TASTE); }
  bool Serves(std::string_view as) const { return IsAmong(as, SERVES); }
};

/// A gift: a special power of an item. Saved games and data call it an enchantment.
struct DataAsset_Enchant {
  Gift ENCHANT_ID{};
  TextID ENCHANT_NAME_TEXT_ID{};
  TextID ENCHANT_CONTENT_TEXT_ID{};
  int SLOT_COST = 1;
  std::string ICON;
  engine::Colour COLOR;
};

}  // namespace game

#pragma once

#include <algorithm>
#include <type_traits>

#include "engine/fields.h"
#include "family.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"

namespace game::load {

// The members that are filled from the field of the same name. DAMAGE_RATE.SLASH is filled from DAMAGE_RATE_SLASH.
FIELDS(DataAsset_Player, ITEM_ID, ITEM_CATEGORY, ITEM_NAME_TEXT_ID, TELLS, ICON_UI, ICON_2D, ANIMATION_OBJECT,
       DEFAULT_COSTUME, HP_MAX, GUARD_VALUE, GUARD_RECOVERY_FRAME, MOVE_FORWARD_FRAME_TOGGLE_OFF,
       MOVE_FORWARD_FRAME_TOGGLE_ON, MOVE_BACKWARD_FRAME_TOGGLE_OFF, MOVE_BACKWARD_FRAME_TOGGLE_ON, PARRY_DELAY_FRAME,
       PARRY_RECOVERY_FRAME, DODGE_LV, HAS_ABILITY_ID, INPUT_OFF_CLICK_DEFAULT, INPUT_OFF_PARRY_COUNTER,
       INPUT_OFF_LFLICK_DEFAULT, INPUT_OFF_LFLICK_DODGE, INPUT_OFF_RFLICK_DEFAULT, INPUT_OFF_RFLICK_DODGE,
       INPUT_OFF_HOLD_DEFAULT, INPUT_OFF_HOLD_PER_ACTION, INPUT_OFF_HOLD_PER_VALUES, INPUT_ON_CLICK_DEFAULT,
       INPUT_ON_PARRY_COUNTER, INPUT_ON_LFLICK_DEFAULT, INPUT_ON_LFLICK_DODGE, INPUT_ON_RFLICK_DEFAULT,
       INPUT_ON_RFLICK_DODGE, INPUT_ON_HOLD_DEFAULT, INPUT_ON_HOLD_PER_ACTION, INPUT_ON_HOLD_PER_VALUES, SOIL, TASTE,
       SERVES, NEEDS, COOKED, GROWS, RIPENS, LOTS, LOTS_WILD, MORPHS, MORPHS_WILD, ONCE, BALL, CARVED, BOUNCES,
       CARVED_NEW, SETS, PEEL, IS_DECOY, IS_SHELL, FELLS_TREES, BREAKS_ROCKS, TREE_DAMAGE_RATE, ROCK_DAMAGE_RATE)

FIELDS(DataAsset_PlayersAbility, ABILITY_ID, ANIMATOR_STATE_NAME, ABILITY_NAME_TEXT_ID, TELLS, REQUEST_HAS_BUNNAGE,
       REQUEST_ATTACK_TOGGLE_ON, REQUEST_ATTACK_TOGGLE_OFF, RECAST_STOCK, RECAST_FRAME, COMBO_CLICK, COMBO_LFLICK,
       COMBO_RFLICK, COMBO_WAIT_FRAME, AVAILABLE_MOVE_FORWARD_FIRST_HARF, AVAILABLE_MOVE_FORWARD_SECOND_HARF,
       AVAILABLE_MOVE_BACKWARD_FIRST_HARF, AVAILABLE_MOVE_BACKWARD_SECOND_HARF, CHARGE_SOUND_EFFECT_ID, CHARGE_FRAME,
       CHARGE_INBIZ_FRAME, CHARGE_INBIZ_FACTOR, CHARGE_TWEEN_FRAME, CHARGE_TWEEN_VECTORX, CHARGE_STOP_MOTION_FRAME,
       ATTACK_INBIZ_FRAME, ATTACK_INBIZ_FACTOR, ATTACK_TWEEN_FRAME, ATTACK_TWEEN_VECTORX, ONHIT_ATTACK_ELEMENT,
       ATTACK_MOVE_GRID_VALUE, ATTACK_JUMP_MOVE, ATTACK_STOP_MOTION_FRAME, ATTACK_WIND_SLASH_SOUND, ATTACK_WIDE_RANGE,
       ATTACK_OPTIMIZE_RANGE_X, SWING_REFRECTION_CHARGE_FRAME, SWING_REFRECTION_EFFECT_FRAME, ONHIT_PENETRATE,
       ONHIT_TARGET_PUSH, ONHIT_TARGET_NINJA_HOOK, ONHIT_TARGET_SHAKE, ONHIT_TRAP_REMOVE, ATTACK_IGNORE_PARRY,
       ATTACK_IGNORE_GUARD, ONHIT_IGNORE_REPEL, ONHIT_HIT_STOP_FRAME, ONHIT_FORCE_FALTER_FRAME, ONHIT_GUARD_DAMAGE_RATE,
       ONHIT_RECAST_SHORT_FRAME, ONHIT_RECAST_SHORT_ABILITY, ONHIT_WRESTLE_FRAME, ONHIT_WRESTLE_ANIMATOR,
       ONHIT_HARVEST_SLASH, DELAY_FRAME, DELAY_VISUALIZE_BAR, DELAY_SLOW_MOTION, DELAY_START_COMBO,
       OPTIONAL_VISUALIZE_ABILITY_NAME, OPTIONAL_VISUALIZE_SHADOW, OPTIONAL_VISUALIZE_RED_EYE,
       OPTIONAL_ATTACK_TOGGLE_ON, OPTIONAL_ATTACK_TOGGLE_OFF, OPTIONAL_FLICK_GUARD_ON, OPTIONAL_FLICK_GUARD_OFF,
       OPTIONAL_PASSIVE_GUARD_ON, OPTIONAL_PASSIVE_GUARD_OFF, CATEGORIZE_QUICK_SHOT, CATEGORIZE_SHIELD_BASH,
       CATEGORIZE_BLADE_WALK_SLASH, CATEGORIZE_UNAFFECT_ATTACK_ENCHANT, CATEGORIZE_UNAFFECT_QUICK_CHARGE,
       CATEGORIZE_UNAFFECT_QUICK_ACTION, CATEGORIZE_UNAFFECT_QUICK_DELAY, FINISHES)

FIELDS(DataAsset_Enemy, ENEMY_ID, ENEMY_NAME_TEXT_ID, TELLS, ANIMATION_OBJECT, AI_OBJECT, HP, GUARD, MOVE_FORWARD_FRAME,
       MOVE_BACKWARD_FRAME, MOVE_SOUND_ID, HAS_ABILITY_ID, DAMAGE_RATE.SLASH, DAMAGE_RATE.BLADE, DAMAGE_RATE.BLOW,
       DAMAGE_RATE.THRUST, DAMAGE_RATE.SMASH, DAMAGE_RATE.ARROW, DAMAGE_RATE_TRAP_BIND, DAMAGE_RATE_TRAP_NEEDLE,
       DAMAGE_RATE_TRAP_MAGMA, DAMAGE_RATE_TRAP_ROCK, DAMAGE_RATE_BLADE_WALK_SLASH, GUARD_RATE.SLASH, GUARD_RATE.BLADE,
       GUARD_RATE.BLOW, GUARD_RATE.THRUST, GUARD_RATE.SMASH, GUARD_RATE.ARROW, REPEL.SLASH, REPEL.BLADE, REPEL.BLOW,
       REPEL.THRUST, REPEL.SMASH, REPEL.ARROW, DEBUFF_POISON_RESIST_PERCENT, DEBUFF_POISON_SPEED_PERCENT,
       DEBUFF_SLEEP_DURABLE, DEBUFF_SLEEP_COUNT_LENGTH, DEBUFF_CHAINBIND_DURABLE, DEBUFF_CHAINBIND_COUNT_LENGTH,
       HAS_ANCHOR, DROP_COUNT_SOOT, DROP_ITEM_ID, DROP_PERCENT, DROP_MORE, ON_EFFECT_SHIFT_X, ON_EFFECT_SHIFT_Y,
       IS_FIXED_OBJECT, UNVISIBLE_HP_BAR, IS_TREE, IS_ROCK, IS_MIMI, IS_FISH, IS_SOOTY, IS_MID_BOSS, IS_BROAD,
       FALLS_ONCE, KEEPS_PLACE, SINKS_DOWN, PLANT, SOBJ_CORRECTION_PERCENT_ATTACK,
       SOBJ_CORRECTION_PERCENT_CHARGE_ACTION, SOBJ_CORRECTION_PERCENT_ATTACK_ACTION,
       SOBJ_CORRECTION_PERCENT_DELAY_ACTION)

FIELDS(DataAsset_EnemysAbility, ABILITY_ID, ANIMATOR_STATE_NAME, CHARGE_SOUND_EFFECT_ID, CHARGE_FRAME,
       CHARGE_TWEEN_FRAME, CHARGE_TWEEN_VECTORX, CHARGE_VISUALIZE_TARGET_MARK, ATTACK_MOVE_AMOUNT, ATTACK_ELEMENT,
       ATTACK_TWEEN_FRAME, ATTACK_TWEEN_VECTORX, ATTACK_FILL_RANGE, ATTACK_WIND_SLASH_SOUND,
       ATTACK_CAMERA_SHAKE_X_FRAME, ATTACK_CAMERA_SHAKE_Y_FRAME, ONHIT_IGNORE_GUARD, ONHIT_IGNORE_PARRY,
       ONHIT_IGNORE_DOGE, ONHIT_IGNORE_SWING_REFRECT, ONHIT_RECOIL_WOBBLE_PARRYED, ONHIT_RECOIL_WOBBLE_GUARD,
       ONHIT_PENETRATE, ONHIT_FALTER_FRAME, ONHIT_TARGET_PUSH, ONHIT_TARGET_PULL, ONHIT_ENEMY_HIT, ONHIT_WIDE_ATTACK,
       ONHIT_CAMERA_SHAKE_X, ONHIT_CAMERA_SHAKE_Y, ONHIT_FORCE_GUARD_BREAK, ONHIT_PERMIT_BLADE_WALK, DELAY_FRAME,
       DELAY_VISUALIZE_BAR, DEBUFF_POISON, DEBUFF_SLEEP, DEBUFF_BEAR_TRAP, DEBUFF_CHAIN_BIND)

FIELDS(DataAsset_Enchant, ENCHANT_ID, ENCHANT_NAME_TEXT_ID, ENCHANT_CONTENT_TEXT_ID, SLOT_COST, ICON, COLOR)

/// The ability of that name. Within a weapon's family, "Slash1" is enough for "WoodSword_Slash1".
PlayersAbility ToAbility(const Record& record, const std::string& name, const engine::Toml& at);

/// Reports a number that is beyond the limits of its field.
void CheckRange(const Record& record, const FieldRow& row, const engine::Toml& value);

/// What a fault calls a value: its word, or "this" where it has none.
std::string Told(const Record& record, const engine::Toml& value);

/// Puts a value into a member. False when it is of another kind.
bool Put(const Record& record, const engine::Toml& value, int& to);
bool Put(const Record& record, const engine::Toml& value, bool& to);
bool Put(const Record& record, const engine::Toml& value, std::string& to);
bool Put(const Record& record, const engine::Toml& value, engine::Colour& to);
bool Put(const Record& record, const engine::Toml& value, PlayersAbility& to);
bool Put(const Record& record, const engine::Toml& value, EnumSE& to);

template <class E>
requires std::is_enum_v<E> bool Put(const Record& record, const engine::Toml& value, E& to) {
  std::string name;
  const std::optional<E> member = Put(record, value, name) ? MemberOf<E>(name) : std::nullopt;
  to = member.value_or(E());
  return member.has_value();
}

template <class T>
bool Put(const Record& record, const engine::Toml& value, std::vector<T>& to) {
  const auto* const list = value.As<engine::Toml::List>();
  for (std::size_t i = 0; list && i < list->size(); ++i) {
    const engine::Toml& part = (*list)[i];
    if (!Put(record, part, to.emplace_back()))
      record.File.Fault(part, record.Name, ": ", Told(record, part), " is wrong here");
  }
  return list != nullptr;
}

/// Fills records of the kind `T`. It knows the place of the field for each member.
template <class T>
class FieldMap {
 public:
  explicit FieldMap(const FieldList& fields) : fields_(fields) {
    T sample;
    EachField(sample, [this](std::string_view name, auto&) { Place(name); });
  }

  void Fill(Record& record, T& to) const {
    const int* place = places_.data();
    EachField(to, [&](std::string_view name, auto& value) { Fill(record, *place++, name, value); });
    if constexpr (std::is_base_of_v<DataAsset_Ability, T>) ReadShots(record, to.SHOT);
  }

 private:
  // These are called for each of 240 members. Inlined, they would make the program larger, and a page slower to start.
  [[gnu::noinline]] void Place(std::string_view member) {
    std::string field(member);
    std::ranges::replace(field, '.', '_');
    places_.push_back(fields_.Needed(field));
  }
  template <class Value>
  [[gnu::noinline]] void Fill(const Record& record, int place, std::string_view name, Value& to) const {
    if (place < 0) return;
    const engine::Toml* const said = record.Said(place);
    const engine::Toml& value = said ? *said : *fields_[place].Default;
    if (!Put(record, value, to))
      record.File.Fault(said ? *said : record.Written, record.Name, ": ", Told(record, value), " is no ", name);
    CheckRange(record, fields_[place], value);
  }

  const FieldList& fields_;
  std::vector<int> places_;
};

void ReadShots(Record& record, std::vector<DataAsset_Shot>& shots);

}  // namespace game::load

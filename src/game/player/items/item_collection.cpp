#include "item_collection.h"

#include <algorithm>

namespace GameSystem::World2D::PhantomObject::Player::Model::ItemCollection {

namespace {

template <class Name>
const Name* Find(const std::vector<Name>& list, Name name) {
  const auto found = std::ranges::find(list, name);
  return found == list.end() ? nullptr : &*found;
}

template <class Name, class Flags>
bool IsSet(const std::vector<Name>& list, const Flags& flags, Name name) {
  const Name* const found = Find(list, name);
  return found && flags[static_cast<std::size_t>(found - list.data())];
}

/// True when it is new.
template <class Name, class Flags>
bool Set(const std::vector<Name>& list, Flags& flags, Name name) {
  const Name* const found = Find(list, name);
  return found && !std::exchange(flags[static_cast<std::size_t>(found - list.data())], true);
}

std::vector<ENUM::ItemName> Items() {
  using enum ENUM::ItemName;
  return {NONE,         USAGI_SWORD_BUNNY, CLAYMORE,     LONG_LANCE,  TREE_STICK,  HUNTER_BOW,    BOW_GUN,
          HUNTER_KNIFE, SKILLET,           RAW_HAM_LOG,  LOG,         CATANA,      TREE_AXE,      LARGE_SHIELD,
          GREAT_SHIELD, STONE_WALL,        NINJA_SICKLE, LONG_BOW,    HALBERD,     GREAT_SWORD,   GUITAR,
          JAVELIN,      FISHING_ROD,       WOOD_HAMMER,  IRON_HAMMER, PILE_BUNKER, NINJA_GANTLET, WOLF,
          SHELL_BLADE,  SHELL_LANCE,       SHELL_MAGRO,  SHELL_SWORD};
}

std::vector<ENUM::Enchant> Enchants() {
  using enum ENUM::Enchant;
  return {NONE,
          USAGI_LINK,
          SKILLET,
          HP_S1,
          ATK_S1,
          GUARD_S1,
          MOVE_S1,
          QUICK_S1,
          REGEN,
          CHARGE_CRIT,
          CHARGE_GUARD,
          CHARGE_PARRY,
          COUNTER_DAMAGE,
          COUNTER_GUARD,
          COUNTER_PARRY,
          SOOTY_MAN,
          SOOTY_ATK,
          ARROW_ARMOR,
          ADLENALIN,
          ENDURE,
          FULL_HP_ARMOR,
          PON_PON,
          LEAF_HIDE,
          SHADOW_WALK,
          MAGMA_BOOTS,
          SNIPER,
          QUICK_SHOT,
          JUST_GUARD,
          SHIELD_BASH,
          SHISUI,
          DRAIN,
          COMBO,
          UTUSEMI,
          TRAP,
          MAGMA_STONE,
          ROCK_KILL,
          TREE_KILL,
          BOSS_KILL,
          CROPS_OVER_GROW,
          CROPS_GROW_SPEED,
          CROPS_EAT_SPEED,
          CROPS_MORPH,
          CROPS_TASTE_SUPA,
          CROPS_TASTE_AMA,
          CROPS_TASTE_SIO,
          CROPS_TASTE_KARA,
          POISON_MUSHROOM,
          SLEEP_MUSHROOM,
          ARMOR_MUSHROOM,
          QUICK_MUSHROOM,
          HUNTER_MUSHROOM,
          FUKAHIRE,
          WOLF_BONE,
          BERSERKER,
          SHADOW_BLINK,
          GUARDIAN,
          DANCING_EDGE,
          HEAVY_TANK,
          DANGER_SPEED,
          HARAPEKO,
          VOID_MASK,
          WHITE_STONE,
          GIVE_NINJIN,
          GIVE_ASH,
          ASH};
}

}  // namespace

const std::vector<ENUM::ItemName> ItemCollection::ITEM_LIST = Items();
const std::vector<ENUM::Enchant> ItemCollection::ENCHANT_LIST = Enchants();

void ItemCollection::Load(Singleton::BinarySaveData::SaveFile<Record>& file) {
  file_ = &file;
  held_ = file.CacheData();
  file.Live = [this](Record& record) { record = held_; };
}

bool ItemCollection::Has(ENUM::ItemName item) const { return IsSet(ITEM_LIST, held_.Item, item); }
bool ItemCollection::Has(ENUM::Enchant enchant) const { return IsSet(ENCHANT_LIST, held_.Enchant, enchant); }
bool ItemCollection::Gain(ENUM::ItemName item) { return Set(ITEM_LIST, held_.Item, item); }
bool ItemCollection::Gain(ENUM::Enchant enchant) { return Set(ENCHANT_LIST, held_.Enchant, enchant); }

void ItemCollection::SetSync_GainItem(const GenericUtility::ItemData& item) {
  bool isNew = Gain(item.ItemName());
  for (const ENUM::Enchant enchant : item.IntEnchants()) isNew |= enchant != ENUM::Enchant::NONE && Gain(enchant);
  Save(isNew);
}

void ItemCollection::SetSync_GainItem(ENUM::ItemName item, ENUM::Enchant enchant) {
  const bool isNewItem = Gain(item);
  const bool isNewEnchant = Gain(enchant);
  Save(isNewItem || isNewEnchant);
}

void ItemCollection::Save(bool isNew) {
  if (isNew && file_) file_->Save();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::ItemCollection

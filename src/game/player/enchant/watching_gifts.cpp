#include "watching_gifts.h"

#include "enchant_variant_states.h"
#include "game/core/data_asset_item.h"
#include "game/names/combat.h"
#include "game/names/enchant.h"
#include "game/names/enum_se.h"
#include "game/names/item_name.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/model/hp.h"
#include "game/player/model/player_parts.h"
#include "game/player/model/travel.h"
#include "game/sound/se.h"

namespace game::player {

namespace {

constexpr float kFirstTick = 1.6f;
constexpr float kShortestTick = 0.05f;
constexpr float kFaster = 1.24f;

}  // namespace

bool WeaponGift::IsActive() const { return EnchantedCount() > 0 && fits_(Player().Inventory.InHand().ItemData); }

void Switch::Set(bool active) {
  active = active && EnchantedCount() > 0;
  if (active == active_) return;
  active_ = active;
  Notice();
}

int Utusemi::FindItemBoxTreeIndex() const {
  const auto& boxes = Player().Inventory.ItemBox;
  const auto found = std::ranges::find_if(
      boxes, [](const ItemBox& box) { return box.EquipState == EquipState::NONE && box.ItemData.Kind().IS_DECOY; });
  return found == boxes.end() ? -1 : static_cast<int>(found - boxes.begin());
}

int SootyAttack::BySoot() const { return std::min(Player().Inventory.InHand().ItemData.CountSoot() * Value(), 999); }

void SootyAttack::OnSootChange() {
  if (EnchantedCount() == 0 || percent_ == BySoot()) return;
  percent_ = BySoot();
  Notice();
}

Harapeko::Harapeko(EnchantVariantStates& states, PlayerParts& player)
    : TimedGift(states, Enchant::HARAPEKO), player_(player) {
  timeLength_ = kFirstTick;
}

float Harapeko::CountSootPercent() const {
  return static_cast<float>(player_.Inventory.InHand().ItemData.CountSoot()) / 100;
}

bool Harapeko::IsHungry() const {
  const int soot = player_.Inventory.InHand().ItemData.CountSoot();
  return EnchantedCount() > 0 && soot > 0 && soot < 100 && player_.HP.Current() > 1;
}

void Harapeko::Update() {
  if (IsHungry()) {
    Enable();
  } else {
    Disable();
  }
}

void Harapeko::OnTimeOver() {
  timer_ = 0;
  if (IsTravelling(player_)) return;
  if (IsHungry()) {
    auto& item = player_.Inventory.InHand().ItemData;
    item.CountSoot(item.CountSoot() + Value());
    player_.HP.Hurt(1, HP_UpdateFactor::DAMAGE_DIRECT, 1, -1, false);
    timeLength_ = std::max(timeLength_ / kFaster, kShortestTick);
  } else {
    Disable();
    timeLength_ = kFirstTick;
  }
  sound::SE::Get().Play(EnumSE::SE033_TAP);
  player_.EnchantVariantStates.OnHungerTick();
  Notice();
}

void Harapeko::OnWeapon() {
  timer_ = 0;
  timeLength_ = kFirstTick;
  Update();
}

}  // namespace game::player

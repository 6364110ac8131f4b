#include "watching_gifts.h"

#include "game/core/data_asset_item.h"
#include "game/names/combat.h"
#include "game/names/item_name.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/travel.h"
#include "game/sound/se.h"
#include "gifts.h"

namespace game::player {

namespace {

constexpr float kFirstWait = 1.6f;  // seconds before hunger first bites; then it bites faster and faster
constexpr float kShortestWait = 0.05f;
constexpr float kFaster = 1.24f;

}  // namespace

bool WeaponGift::IsActive() const { return Level() > 0 && fits_(Player().Inventory.InHand().ItemData); }

void Switch::Set(bool active) {
  active = active && Level() > 0;
  if (active == active_) return;
  active_ = active;
  ReportChange();
}

int Decoy::FindLog() const {
  const auto& boxes = Player().Inventory.ItemBox;
  const auto found = std::ranges::find_if(
      boxes, [](const ItemBox& box) { return box.EquipState == EquipState::NONE && box.ItemData.Kind().IS_DECOY; });
  return found == boxes.end() ? -1 : static_cast<int>(found - boxes.begin());
}

int SootyAttack::BySoot() const {
  return std::min(Player().Inventory.InHand().ItemData.Soot() * Value(), kMostPercent);
}

void SootyAttack::OnSootChange() {
  if (Level() == 0 || percent_ == BySoot()) return;
  percent_ = BySoot();
  ReportChange();
}

Hunger::Hunger(Gifts& gifts, PlayerParts& player) : TimedGift(gifts, Gift::HARAPEKO), player_(player) {}

float Hunger::SootShare() const { return static_cast<float>(player_.Inventory.InHand().ItemData.Soot()) / 100; }

bool Hunger::IsHungry() const {
  const int soot = player_.Inventory.InHand().ItemData.Soot();
  return Level() > 0 && soot > 0 && soot < 100 && player_.HP.Current() > 1;  // it never kills
}

/// Hunger that comes back bites as fast as before. Its pace begins anew with another weapon, a meal or a wash.
void Hunger::Update() {
  if (IsHungry()) {
    Enable();
  } else {
    Disable();
  }
}

void Hunger::OnTimeOver() {
  timer_ = 0;
  if (IsTravelling(player_)) return;  // it goes on when he has arrived
  auto& item = player_.Inventory.InHand().ItemData;
  item.Soot(item.Soot() + Value());            // so little: `SOOTY_ATK` counts it only with the next enemy's soot
  player_.HP.Hurt(1, HPCause::DAMAGE_DIRECT);  // like a blow, it also closes the bag
  seconds_ = std::max(seconds_ / kFaster, kShortestWait);
  sound::SE::Get().Play(EnumSE::SE033_TAP);
  player_.Gifts.OnHungerTick();
  ReportChange();
}

void Hunger::OnLevelRead() {
  timer_ = 0;
  seconds_ = kFirstWait;
  Update();
}

}  // namespace game::player

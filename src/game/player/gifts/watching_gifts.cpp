#include "watching_gifts.h"

#include "game/core/data_asset_item.h"
#include "game/names/combat.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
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

bool WeaponGift::IsActive() const { return Level() > 0 && fits_(gifts_.Bag.InHand().ItemData); }

void Switch::Update() { Set(holds_(gifts_.HP)); }

void Switch::Set(bool active) {
  active = active && Level() > 0;
  if (active == active_) return;
  active_ = active;
  ReportChange();
}

int Decoy::FindLog() const {
  const auto& boxes = gifts_.Bag.ItemBox;
  const auto found = std::ranges::find_if(
      boxes, [](const ItemBox& box) { return box.EquipState == EquipState::NONE && box.ItemData.Kind().IS_DECOY; });
  return found == boxes.end() ? -1 : static_cast<int>(found - boxes.begin());
}

int SootyAttack::BySoot() const { return std::min(gifts_.Bag.InHand().ItemData.Soot() * Value(), kMostPercent); }

void SootyAttack::OnSootChange() {
  if (Level() == 0 || percent_ == BySoot()) return;
  percent_ = BySoot();
  ReportChange();
}

float Hunger::SootShare() const { return static_cast<float>(gifts_.Bag.InHand().ItemData.Soot()) / 100; }

bool Hunger::IsHungry() const {
  const int soot = gifts_.Bag.InHand().ItemData.Soot();
  return Level() > 0 && soot > 0 && soot < 100 && gifts_.HP.Current() > 1;  // it never kills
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
  if (IsTravelling(gifts_.Player)) return;  // it goes on when he has arrived
  auto& item = gifts_.Bag.InHand().ItemData;
  item.Soot(item.Soot() + Value());
  gifts_.HP.Hurt(1, HPCause::DAMAGE_DIRECT);  // like a blow, it also closes the bag
  seconds_ = std::max(seconds_ / kFaster, kShortestWait);
  sound::SE::Get().Play(EnumSE::SE033_TAP);
  gifts_.OnHungerTick();
  ReportChange();
}

void Hunger::OnLevelRead() {
  timer_ = 0;
  seconds_ = kFirstWait;
  Update();
}

}  // namespace game::player

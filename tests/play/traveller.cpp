#include "traveller.h"

#include "game/core/component_root.h"

namespace {

/// What stands a long fight, but not what he can hardly lift.
int ToWorth(const GenericUtility::ItemData& weapon) {
  const ENUM::ItemName name = weapon.ItemName();
  return name == ENUM::ItemName::USAGI_SLIME || name == ENUM::ItemName::GREAT_SWORD ? 0 : weapon.HP();
}

}  // namespace

Traveller::Traveller(Fingers& fingers, GameSystem::ComponentRoot& root, Skill skill)
    : fingers_(fingers),
      root_(root),
      player_(root.World2D.PhantomObject.Player),
      skill_(skill),
      guide_(root.World2D.Stage.Logic) {}

bool Traveller::Attend() {
  if (!fingers_.IsLifted()) return root_.Flow.GetSchedule() != ENUM::Schedule::WAIT_FIELD;
  const ENUM::Schedule schedule = root_.Flow.GetSchedule();
  if (schedule == ENUM::Schedule::RESPAWN_SELECT && ++wait_ == 60) {
    ++deaths_;
    player_.Transport.Retry.Activate_ToThis();
  }
  if (schedule == ENUM::Schedule::FIRST_TIME_OPENING_WAIT) Open();
  if (schedule != ENUM::Schedule::WAIT_FIELD) return true;
  wait_ = 0;
  if (player_.Stage.StageObject.InjectionGate.Location.OnStand(player_)) {
    PullSword();
    return true;
  }
  if (skill_ == Skill::GOOD && fingers_.Now() % 60 == 0) UseBag();
  return false;
}

int Traveller::Way() { return skill_ == Skill::GOOD ? guide_.Next(player_.Grid.X(), player_.Grid.Y()) : 1; }

void Traveller::Walk() {
  if (!fingers_.IsRested()) return;
  fingers_.Tap(Way() < 0 ? Fingers::kLeftPad : Fingers::kRightPad, skill_ == Skill::BEGINNER ? 24 : 12);
}

/// He taps the name into the sky, then pulls the carrot.
void Traveller::Open() {
  if (!fingers_.IsRested()) return;
  constexpr int kPull = 310;
  if (root_.UI.OpeningLogo.IsComplated()) return fingers_.Hold({0, -36}, kPull);
  fingers_.Tap({}, 10);
}

/// He eats when he is weak, and takes the strongest weapon that he has found.
void Traveller::UseBag() {
  const auto& boxes = player_.Inventory.ItemBox;
  int weapon = player_.Inventory.ItemBox_Index_MAIN();
  for (int i = 0; i < static_cast<int>(boxes.size()); ++i) {
    const auto& item = boxes[static_cast<std::size_t>(i)].ItemData;
    if (item.IsFood() && player_.HP.HP_Percent() < 0.6f) {
      player_.SetInventory_ItemBox_EatFood(i);
      return;
    }
    const int held = ToWorth(boxes[static_cast<std::size_t>(weapon)].ItemData);
    if (item.IsEquipment() && ToWorth(item) > 2 * held) weapon = i;
  }
  if (weapon != player_.Inventory.ItemBox_Index_MAIN()) player_.SetInventory_ItemBox_ToEquip(weapon);
}

/// As long as there is no button for it.
void Traveller::PullSword() {
  auto& hands = root_.World2D.PhantomObject.InputConvert;
  if (pull_ == 0) hands.InputToAction(ENUM::ActionKey::KEY_INJECTION_HOLD);
  if (++pull_ == 648) hands.InputToAction(ENUM::ActionKey::KEY_INJECTION_COMPLATE);
}

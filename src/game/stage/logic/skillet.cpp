#include "skillet.h"

#include <algorithm>

#include "chest.h"
#include "game/core/item_data.h"
#include "game/names/gift.h"

namespace game::stage {

Skillet::Skillet(StageLogic& logic)
    : SkilletData(Own(std::make_shared<ItemData>())),
      ContentData(Own(std::make_shared<std::array<ItemData, 14>>())),
      logic_(logic) {}

void Skillet::Initialize() {
  Location.Remove();
  SkilletData.Remove();
  for (ItemData& item : ContentData) item.Remove();
}

bool Skillet::Create(int x, int y, const ItemData& item) {
  const StageObject& others = logic_.Things;  // boards, gates, traps and the last sword may share its cell
  const bool isTaken = others.Monument.Location.IsAt(x, y) || others.Fountain.Location.IsAt(x, y) ||
                       others.Chest.Location.IsAt(x, y) || others.RecallPoint.Location.IsAt(x, y);
  const ObjectLocation place = ObjectLocation::Find(logic_.Ground, x, y);
  if (Location.Exists() || isTaken || !place.Exists()) return false;
  Location = place;
  SkilletData = item;
  OnCreateChange();
  return true;
}

void Skillet::RemoveSkillet() {
  if (!Location.Exists()) return;
  Initialize();
  OnCreateChange();
}

void Skillet::RemoveContent() {
  if (!IsFilled()) return;
  for (ItemData& item : ContentData) item.Remove();
  OnContentChange();
}

bool Skillet::HasRoom() const { return Location.Exists() && !std::ranges::all_of(ContentData, &ItemData::Exists); }

void Skillet::InsertItem(const ItemData& item) {
  *std::ranges::find_if_not(ContentData, &ItemData::Exists) = item;
  OnContentChange();
}

bool Skillet::IsFilled() const { return std::ranges::any_of(ContentData, &ItemData::Exists); }

float Skillet::CookingTime() const {
  const int gifts = SkilletData.LevelOf(Gift::SKILLET);
  return gifts <= 1 ? 2.5f : gifts == 2 ? 1.25f : 0.625f;
}

}  // namespace game::stage

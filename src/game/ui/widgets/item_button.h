#pragma once

#include <memory>
#include <vector>

#include "engine/touch.h"
#include "engine/tween.h"
#include "game/core/names.h"

namespace GenericUtility {
class ItemData;
}
namespace STATIC {
struct WindowColour;
}

namespace GameSystem::UI {

class View;

std::vector<ENUM::Enchant> DistinctGifts(const GenericUtility::ItemData& item);  ///< each kind once, in their order
std::vector<ENUM::Enchant> GemsOf(const GenericUtility::ItemData& item);         ///< without what makes a trap a trap

/// A slot with a thing in it: its picture, its kind and wear, its gifts, and whether it is held or carried.
class ItemButton : public engine::Node {
 public:
  ItemButton(engine::Node& parent, engine::Point place);
  ~ItemButton() override;

  /// Unlocked and empty it shows its outline, locked nothing.
  void Show(const GenericUtility::ItemData& item, bool isUnlocked = true,
            ENUM::EquipState equip = ENUM::EquipState::NONE);
  void Hide();

  void OnPointerDown();
  void OnPointerUp();

  engine::TouchArea Touch;

 private:
  void ShowGifts(const GenericUtility::ItemData& item);
  void ShowMark(ENUM::EquipState equip);
  void Paint(bool pressed);

  std::unique_ptr<View> view_;
  engine::Tween push_;
  const STATIC::WindowColour* kind_;
};

}  // namespace GameSystem::UI

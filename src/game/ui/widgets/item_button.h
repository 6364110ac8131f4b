#pragma once

#include <memory>
#include <vector>

#include "engine/touch.h"
#include "engine/tween.h"
#include "game/forward.h"

namespace game {
struct WindowColour;
}

namespace game::ui {

class View;

std::vector<Gift> DistinctGifts(const ItemData& item);  ///< each kind once, in their order
std::vector<Gift> GemsOf(const ItemData& item);         ///< without what makes a trap a trap

/// A slot with a thing in it: its picture, its kind and wear, its gifts, and whether it is held or carried.
class ItemButton : public engine::Node {
 public:
  ItemButton(engine::Node& parent, engine::Point place);
  ~ItemButton() override;

  /// Unlocked and empty it shows its outline, locked nothing.
  void Show(const ItemData& item, bool isUnlocked = true, EquipState equip = {});
  void Hide();

  void OnPointerDown();
  void OnPointerUp();

  engine::TouchArea Touch;

 private:
  void ShowGifts(const ItemData& item);
  void ShowMark(EquipState equip);
  void Paint(bool pressed);

  std::unique_ptr<View> view_;
  engine::Tween push_;
  const WindowColour* kind_;
};

}  // namespace game::ui

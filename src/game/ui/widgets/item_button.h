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

std::vector<Gift> DistinctGifts(const ItemData& item);  ///< each kind once, in the item's order
std::vector<Gift> GemsOf(const ItemData& item);         ///< those, but for the one by which an item is a trap

/// A slot with an item in it: its picture, kind and wear, a gem for each gift, and whether the hero holds or carries
/// it.
class ItemButton : public engine::Node {
 public:
  ItemButton(engine::Node& parent, engine::Point place);
  ~ItemButton() override;

  /// An empty slot shows its outline, a locked one nothing.
  void Show(const ItemData& item, bool isUnlocked = true, EquipState equip = {});

  void OnPointerDown();
  void OnPointerUp();

  engine::TouchArea Touch;

 private:
  void ShowGifts(const ItemData& item);
  void ShowMark(EquipState equip);
  void Paint(bool pressed);

  std::unique_ptr<View> view_;
  engine::Tween push_;
  const WindowColour* colours_;  // of the item's kind
};

}  // namespace game::ui

#pragma once

#include "engine/component.h"
#include "engine/geometry.h"
#include "game/forward.h"

namespace game::player {
struct ItemBox;
}

namespace engine {
struct Touch;
}

namespace game::ui {

class ItemButton;
class View;

/// A slot of the open bag. A tap opens the card of the item there, and puts a weapon into the hero's hand. A flick
/// throws the item. Food is eaten while it is held.
class ItemSlot : public engine::Component {
 public:
  ItemSlot(UIRoot& ui, View& window, const player::Inventory& bag, int itemBoxIndex);

  void Show();
  bool IsPressed() const { return Enabled(); }
  void LetGo();  ///< ignores the finger from now on; what the hero was eating stays

 private:
  using ItemBox = player::ItemBox;

  const ItemBox& Box() const;
  bool CanUse() const;
  void OnFingerDown(const engine::Touch& finger);
  void OnFingerUp(const engine::Touch& finger);
  void OnFingerEnd(const engine::Touch&) { LetGo(); }
  void OnFrame(float seconds) override;
  void ReleaseHold(engine::Point from, engine::Point to);
  void Tap();
  void Throw(engine::Point way);
  void Send(ActionKey key);

  UIRoot& ui_;
  const player::Inventory& bag_;
  ItemButton& button_;
  const int index_;
  float time_ = 0;  // since the press, in seconds
};

}  // namespace game::ui

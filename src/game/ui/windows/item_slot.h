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

/// A place in the open bag. A tap opens the card of what lies there and takes a weapon up, a flick throws it, and food
/// is eaten as long as it is held.
class ItemSlot : public engine::Component {
 public:
  ItemSlot(UIRoot& ui, View& bag, int itemBoxIndex);

  void Show();
  void Hide();
  bool IsPressed() const { return Enabled(); }
  void LetGo();  ///< the finger on it means nothing any more; a meal is broken off

 private:
  using ItemBox = player::ItemBox;

  const ItemBox& Box() const;
  bool CanUse() const;
  void OnFingerDown(const engine::Touch& finger);
  void OnFingerUp(const engine::Touch& finger);
  void OnFrame(float seconds) override;
  void ReleaseHold(engine::Point from, engine::Point to);
  void Tap();
  void Throw(engine::Point way);
  void Send(ActionKey key);

  UIRoot& ui_;
  ItemButton& button_;
  const int index_;
  float time_ = 0;  // since the press
};

}  // namespace game::ui

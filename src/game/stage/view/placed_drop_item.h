#pragma once

#include "engine/component.h"
#include "engine/slots.h"
#include "engine/sprite.h"
#include "game/forward.h"

namespace game::stage::view {

/// An item that lies on the ground. One that rots slowly sinks in and darkens.
class PlacedItem : public engine::Component {
 public:
  PlacedItem(engine::Node& world, int index);

  void Lie(const DropItem& item);
  void Hide();

 private:
  void OnFrame(float seconds) override;
  void Appear() { ground_.Visible(true); }
  void Sink(float share);

  engine::Node ground_;  // hides the part of the picture that has sunk in
  engine::Sprite sprite_;
  const DropItem* item_ = nullptr;  // used only while it sinks
  float height_ = 0, bottom_ = 0;   // of the picture
};

/// All items that lie on the stage, in the order of the stage's list.
class PlacedDropItem {
 public:
  explicit PlacedDropItem(engine::Node& world) : items_(world) {}

  void Play(const DropItem& item);
  void Hide(int dropItemIndex) { items_[dropItemIndex].Hide(); }
  void HideAll();

 private:
  engine::Slots<PlacedItem, 64> items_;
};

}  // namespace game::stage::view

#pragma once

#include "engine/component.h"
#include "engine/slots.h"
#include "engine/sprite.h"
#include "game/forward.h"

namespace game::stage::view {

/// An item that lies on the ground. Slowly it sinks in and darkens.
class PlacedItem : public engine::Component {
 public:
  PlacedItem(engine::Node& world, int index);

  void Lie(const DropItem& item);
  void Hide();
  bool Shown() const { return shown_; }
  engine::Point Place() const { return ground_.WorldPlace(); }

 private:
  void OnFrame(float seconds) override;
  void Appear() { ground_.Visible(shown_); }
  void Sink(float share);

  engine::Node ground_;  // what lies below its line is not seen
  engine::Sprite sprite_;
  const DropItem* item_ = nullptr;  // while it sinks
  bool shown_ = false;
  float height_ = 0;
  float bottom_ = 0;
};

/// All items that lie on the stage. Each is shown in the place that it has in the rules' list.
class PlacedDropItem {
 public:
  explicit PlacedDropItem(engine::Node& world) : items_(world) {}

  void Play(const DropItem& item);
  void Hide(int dropItemIndex) { items_[dropItemIndex].Hide(); }
  void HideAll();

  int ShownIndex(int dropItemIndex) const { return items_[dropItemIndex].Shown() ? dropItemIndex : -1; }
  engine::Point PlaceOf(int dropItemIndex) const { return items_[dropItemIndex].Place(); }

 private:
  engine::Slots<PlacedItem, 64> items_;
};

}  // namespace game::stage::view

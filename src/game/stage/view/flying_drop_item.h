#pragma once

#include "engine/component.h"
#include "engine/slots.h"
#include "engine/sprite.h"
#include "game/forward.h"

namespace game::stage::view {

/// A flight in an arc.
struct Flight {
  float Seconds = 0;
  engine::Point Start;
  engine::Point End;
  bool Clockwise = false;
  float Scale = 1;
};

/// An item that tumbles through the air, until it has come down.
class FlyingItem : public engine::Component {
 public:
  FlyingItem(engine::Node& world, int index);

  void Fly(const engine::Picture* picture, const Flight& flight);
  void Hide();

 private:
  void OnFrame(float seconds) override;

  engine::Node place_;
  engine::Sprite sprite_;  // its middle lies on `place_`, about which it turns
  Flight flight_;
  float time_ = 0;
};

/// All items in the air.
class FlyingDropItem {
 public:
  explicit FlyingDropItem(engine::Node& world) : items_(world), others_(world) {}

  void Play(const DropItem& item);
  void Hide(int dropItemIndex) { items_[dropItemIndex].Hide(); }
  /// Shows something that only seems to fly, and is no item of the stage: a shaving, or what an enemy steals.
  void Fly(const engine::Picture* picture, const Flight& flight);
  void HideAll();

 private:
  engine::Slots<FlyingItem, 64> items_;  // in the order of the stage's list
  engine::Slots<FlyingItem, 32> others_;
};

}  // namespace game::stage::view

#pragma once

#include "engine/component.h"
#include "engine/slots.h"
#include "engine/sprite.h"
#include "game/forward.h"

namespace game::stage::view {

/// An arc from here to there.
struct Flight {
  float Seconds = 0;
  engine::Point Start;
  engine::Point End;
  bool Clockwise = false;
  float Scale = 1;
};

/// An item that tumbles through the air. It hides when it has come down.
class FlyingItem : public engine::Component {
 public:
  FlyingItem(engine::Node& world, int index);

  void Fly(const engine::Picture* picture, const Flight& flight);
  void Hide();

 private:
  void OnFrame(float seconds) override;

  engine::Node place_;
  engine::Sprite sprite_;  // it turns about its middle
  Flight flight_;
  float time_ = 0;
};

/// All items in the air: those that the rules know, and some that are only seen.
class FlyingDropItem {
 public:
  explicit FlyingDropItem(engine::Node& world) : items_(world), shown_(world) {}

  void Play(const DropItem& item);
  void Hide(int dropItemIndex) { items_[dropItemIndex].Hide(); }

  /// Something flies that is no item of the stage: stolen, peeled off, struck away. Nothing else ends it.
  void Fly(float seconds, float startViewX, float endViewX, float startViewY, float endViewY,
           const engine::Picture* sprite, bool clockwise, float viewSpriteScale);
  void HideAll();

 private:
  engine::Slots<FlyingItem, 64> items_;
  engine::Slots<FlyingItem, 32> shown_;
};

}  // namespace game::stage::view

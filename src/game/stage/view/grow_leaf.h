#pragma once

#include "engine/count_timer.h"
#include "engine/slots.h"
#include "game/paper/effect.h"

namespace game::stage::view {

/// A leaf where something grows, with a bar that fills until it is there.
class Leaf : public engine::Component {
 public:
  Leaf(engine::Node& world, int index);

  void Grow(int x, int y, float shiftX, float seconds);
  void Hide();
  bool IsAt(int x, int y) const { return Enabled() && x == x_ && y == y_; }

 private:
  void OnFrame(float seconds) override;
  void Sprout();

  paper::Effect leaf_;
  paper::Effect bar_;
  int x_ = -1;
  int y_ = -1;
  engine::CountTimer grows_;
};

class GrowLeaf {
 public:
  explicit GrowLeaf(engine::Node& world) : leaves_(world) {}

  void Play(int x, int y, float seconds);
  void HideAll();

 private:
  engine::Slots<Leaf, 32> leaves_;
};

}  // namespace game::stage::view

#pragma once

#include "engine/event.h"

namespace game::stage {

/// The nutrients in the ground of the whole world. Items that rot add to them, and crops need them to grow.
/// They stay when the world begins anew.
class Soil {
 public:
  engine::Event<int> OnValueChange;  ///< from this value
  engine::Event<> OnEmpty;           ///< a crop lies there and can't grow

  void Load(int saved) { now_ = saved; }
  // Each is given what its item brings to the soil; below 0 the item is a crop, and takes so much.
  void Add(int value);
  void Consume(int value, bool isWild);  ///< a wild crop takes twice as much
  void OnPlacedItem(int value);

  int Value() const { return now_; }

 private:
  void Change(int value);

  int now_ = 0;
};

}  // namespace game::stage

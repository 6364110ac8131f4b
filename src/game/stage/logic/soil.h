#pragma once

#include "engine/event.h"
#include "game/forward.h"

namespace game::stage {

/// What the soil of the whole world holds: items that rot feed it, crops that grow take from it.
class Soil {
 public:
  engine::Event<> OnValueChange;
  engine::Event<> OnEmpty;  ///< a crop was laid down and finds nothing

  void Load(int saved);  ///< counts at the first load of a run

  // What the soil gets from an item; below 0 it takes it.
  void Add(int value);
  void Consume(int value, bool hasWild);
  void OnPlacedItem(int value);

  int Value() const { return now_; }
  int PreviousValue() const { return prev_; }

 private:
  bool Change(int value);

  bool loaded_ = false;
  int now_ = 0;
  int prev_ = 0;
};

}  // namespace game::stage

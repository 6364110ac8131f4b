#pragma once

#include "engine/event.h"
#include "game/forward.h"

namespace GameSystem::World2D::Stage::Logic::Nutrient {

/// What the soil of the whole world holds: items that rot feed it, crops that grow take from it.
class Nutrient {
 public:
  engine::Event<> OnValueChange;
  engine::Event<> OnEmpty;  ///< a crop was laid down and finds nothing

  void LoadSaveData(int saved);  ///< counts at the first load of a run

  void Add(ENUM::ItemName itemName);
  void Consume(ENUM::ItemName itemName, bool hasWild);
  void OnPlacedItem(ENUM::ItemName itemName);

  int NowValue() const { return now_; }
  int PrevValue() const { return prev_; }

 private:
  bool UpdateValue(int value);

  bool loaded_ = false;
  int now_ = 0;
  int prev_ = 0;
};

}  // namespace GameSystem::World2D::Stage::Logic::Nutrient

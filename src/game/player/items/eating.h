#pragma once

#include <vector>

#include "engine/event.h"
#include "game/forward.h"

namespace game::player {

/// A meal: what the player eats heals him, hands its gifts and its soot to the weapon, and may do more.
class Eating {
 public:
  engine::Event<int> OnSoot;  ///< how much soot has come into the weapon
  engine::Event<int> OnHeal;
  engine::Event<> OnBreakLink;  ///< the link is burnt where the rabbit's monument stands: a sword flies out there

  explicit Eating(PlayerParts& player) : player_(player) {}

  void Apply();
  int SpeedOf(const ItemData& food) const;  ///< how often the usual time of a meal is halved

 private:
  void ApplyStates(const ItemData& food);
  void ApplyGifts(const ItemData& food);
  void ApplyHeal(const ItemData& food);
  void WarpHome(const ItemData& food);
  std::vector<int> AbsorbedIDs(const ItemData& food) const;

  PlayerParts& player_;
};

}  // namespace game::player

#pragma once

#include "hands.h"
#include "lookout.h"

/// What a good player has learned about one keeper, beyond what serves against everybody.
struct Trick {
  game::Enemy Keeper{};
  /// A blow would be wasted on him now, or punished.
  bool (*IsClosed)(const Lookout::Enemy& keeper) = [](const Lookout::Enemy&) { return false; };
  /// What would open him now, or nothing.
  engine::Script (*Plot)(Hands& hands, const Lookout::Enemy& keeper) = [](Hands&, const Lookout::Enemy&) {
    return engine::Script();
  };
  /// What follows without a wind-up, so many frames after `IsClosed` has ended.
  game::EnemysAbility Ambush{};
  float AmbushIn = 0;
};

const Trick& TrickAgainst(game::Enemy foe);

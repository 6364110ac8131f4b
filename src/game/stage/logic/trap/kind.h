#pragma once

#include "engine/instance.h"
#include "engine/joined.h"
#include "game/core/bullet.h"

namespace game::stage {

/// What a trap does. It is made when the trap is set up.
class Mechanism {
 public:
  virtual ~Mechanism() = default;
  virtual void Trigger() = 0;  ///< somebody has stepped on it
  virtual void Remove() {}     ///< the trap goes: what the mechanism has changed on the stage is undone
};

struct TrapTraits {
  Bullet Shot{};                          ///< what it does to whoever stands there
  int DataAsset_Enemy::* Rate = nullptr;  ///< the percentage of the damage that an enemy takes; without one, all of it
  std::string_view Family{};              ///< a cell has room for one trap of a family; empty: the trap's own name
  int StandingFrames = 0;                 ///< so long needles stay after their blow, sunken at last
  bool IsSpring = false;                  ///< a falling item sets it off, too; but nobody who has the gift SHADOW_WALK
  bool IsHot = false;                     ///< the player can wear something against it
};

/// A kind of trap. It joins the game by itself, where it is written:
/// `static const TrapKind kBell("BELL", Make<Bell>, {.Shot = {.Target = {.TriggerFrame = 24}}});`
struct TrapKind : engine::Joined<TrapKind> {
  /// `seconds` tells when magma cools down; 0: after its usual time. No other trap asks for it.
  using Maker = void (*)(engine::Instance<Mechanism>&, TrapSlot&, float seconds);

  TrapKind(std::string_view name, Maker make, const TrapTraits& traits, char sign = 0)
      : Joined(name), Make(make), Traits(traits), Sign(sign) {}

  static const TrapKind& Of(Trap trap);
  std::string_view Family() const { return Traits.Family.empty() ? Name : Traits.Family; }

  const Maker Make;
  const TrapTraits Traits;
  const char Sign;  ///< on the map of a stage; 0: it has none, and a letter stands for it
};

template <class Kind>
void Make(engine::Instance<Mechanism>& mechanism, TrapSlot& trap, float seconds) {
  mechanism.Make<Kind>(trap, seconds);
}

}  // namespace game::stage

#pragma once

#include "engine/instance.h"
#include "engine/joined.h"
#include "game/core/bullet.h"

namespace game::stage {

/// How a trap works: made with it, and gone with it.
class Mechanism {
 public:
  virtual ~Mechanism() = default;
  virtual void Trigger() = 0;  ///< somebody has stepped on it
  virtual void Remove() {}     ///< it gives back what it has changed elsewhere
};

/// What a trap is. It joins the game by itself, beside its mechanism:
/// `static const TrapKind kBell("BELL", Make<Bell>, {.Shot = {.Target = {.TriggerFrame = 24}}});`
struct TrapKind : engine::Joined<TrapKind> {
  using Maker = void (*)(engine::Instance<Mechanism>&, TrapSlot&, float seconds);
  struct Traits {
    Bullet Shot{};                          ///< what it does to whoever stands there
    int DataAsset_Enemy::* Rate = nullptr;  ///< how much of its damage a foe feels, in percent; all of it without one
    std::string_view Family{};              ///< none of them lies on another one; its own name without one
    bool IsSpring = false;  ///< what falls on it sets it off, a blow from there breaks off; not who walks like a shadow
    bool IsHot = false;     ///< who is fireproof is not harmed
  };

  TrapKind(std::string_view name, Maker make, const Traits& manner, char sign = 0)
      : Joined(name), Make(make), How(manner), Sign(sign) {}

  static const TrapKind& Of(Trap trap);
  std::string_view Family() const { return How.Family.empty() ? Name : How.Family; }

  const Maker Make;
  const Traits How;
  const char Sign;  ///< on the map of a stage; 0: there a letter stands for it
};

template <class Kind>
void Make(engine::Instance<Mechanism>& mechanism, TrapSlot& trap, float seconds) {
  mechanism.Make<Kind>(trap, seconds);
}

}  // namespace game::stage

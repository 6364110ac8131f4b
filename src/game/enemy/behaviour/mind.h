#pragma once

#include <string_view>

#include "behaviour.h"

namespace game::enemy {

/// A way of thinking, as data names it. It joins the game by itself: `static const Mind kLog("AI_BigLog",
/// Make<AI_BigLog>);`
class Mind {
 public:
  using Maker = void (*)(engine::Instance<Behaviour>&, LogicRoot&, int awakeWaitFrames);

  Mind(std::string_view name, Maker make) : Name(name), Make(make), next_(last_) { last_ = this; }
  Mind(const Mind&) = delete;
  Mind& operator=(const Mind&) = delete;

  static const Mind* Find(std::string_view name);  ///< null when nobody thinks so

  const std::string_view Name;
  const Maker Make;

 private:
  static inline constinit const Mind* last_ = nullptr;
  const Mind* const next_;
};

/// Makes a behaviour; further arguments tell the variants of one kind apart.
template <class Kind, auto... Variant>
void Make(engine::Instance<Behaviour>& behaviour, LogicRoot& logic, int awakeWaitFrames) {
  behaviour.Make<Kind>(logic, awakeWaitFrames, Variant...);
}

}  // namespace game::enemy

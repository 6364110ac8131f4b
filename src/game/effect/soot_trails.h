#pragma once

#include <deque>

#include "engine/curve.h"
#include "game/forward.h"
#include "game/paper/effect.h"

namespace game::effect {

/// Soot on its way from one place to another, in a few trails that each fly their own curve.
class SootFlight : engine::Component {
 public:
  explicit SootFlight(const player::view::PlayerView& player);

  void Play(engine::Point start, engine::Point end, bool toPlayer);

 private:
  struct Trail {
    Trail(const engine::Curve& x, const engine::Curve& y);

    paper::Effect Picture;
    engine::Curve X, Y;  ///< how much of the way lies behind it, sideways and upwards
  };

  void OnFrame(float seconds) override;
  void FollowPlayer(float seconds);

  const player::view::PlayerView& player_;
  std::deque<Trail> trails_;
  float flight_, rest_;  // seconds on the way, and seconds until the trails are gone after that
  engine::Point start_, end_;
  bool toPlayer_ = false;
  float time_ = 0;
  float sinceLook_ = 0;  // seconds since it last looked where the player is
};

/// Soot that flies from where it was released to who takes it: to the player wherever he goes.
class SootTrails {
 public:
  explicit SootTrails(const player::view::PlayerView& player);

  void Play(float startX, float startY, float endX, float endY, bool toPlayer = true);

 private:
  std::deque<SootFlight> flights_;
  std::size_t next_ = 0;
};

}  // namespace game::effect

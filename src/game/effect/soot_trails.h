#pragma once

#include <deque>

#include "engine/curve.h"
#include "game/forward.h"
#include "game/paper/effect.h"

namespace game::effect {

/// Soot on its way, in a few trails that each fly their own curve.
class SootTrail : engine::Component {
 public:
  explicit SootTrail(const player::view::PlayerView& player);

  void Play(engine::Point start, engine::Point end, bool toPlayer);

 private:
  struct Trail {
    Trail(const engine::Curve& x, const engine::Curve& y);

    paper::Effect Picture;
    engine::Curve X, Y;
  };

  void OnFrame(float seconds) override;
  void Follow(float seconds);

  const player::view::PlayerView& player_;
  std::deque<Trail> trails_;
  float flight_, rest_;
  engine::Point start_, end_;
  bool toPlayer_ = false;
  float timer_ = 0;
  float followTimer_ = 0;
};

/// Trails of soot that fly from where it was released to who takes it: to the player wherever he goes.
class SootTrails {
 public:
  explicit SootTrails(const player::view::PlayerView& player);

  void Play(float startViewX, float startViewY, float endViewX, float endViewY, bool toPlayer = true);

 private:
  std::deque<SootTrail> assets_;
  std::size_t next_ = 0;
};

}  // namespace game::effect

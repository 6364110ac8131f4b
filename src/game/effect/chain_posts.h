#pragma once

#include "effect_set.h"

namespace game::effect {

/// The posts that hold a character's chains.
class ChainPosts {
 public:
  void Show(float x, float y, float depth) {
    paper::Effect& post = posts_.Next(x, y);
    post.Depth(depth);
    post.Play("SHOW");
  }
  void Hide() { posts_.Hide(); }

 private:
  EffectSet posts_{"ChainPost", 8};
};

/// The bear trap that bites a character.
class BindTrapBite {
 public:
  explicit BindTrapBite(engine::Node& character) : bite_(character, "BindTrapBite") {}

  void Show() { bite_.Play("SHOW"); }
  void Hide() { bite_.Stop(); }

 private:
  paper::Effect bite_;
};

}  // namespace game::effect

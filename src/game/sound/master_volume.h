#pragma once

#include <algorithm>

namespace game::sound {

/// How loud the player wants music and effects, 0 to 1.
class MasterVolume {
 public:
  float BGM() const { return bgm_; }
  void BGM(float volume) { bgm_ = std::clamp(volume, 0.f, 1.f); }
  float SE() const { return se_; }
  void SE(float volume) { se_ = std::clamp(volume, 0.f, 1.f); }

 private:
  float bgm_ = 1;
  float se_ = 1;
};

}  // namespace game::sound

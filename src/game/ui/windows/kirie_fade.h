#pragma once

#include <string_view>

#include "engine/colour.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

class Curtain;

/// Two sheets that close over the world but for the shape of a sword, then wholly, until the player touches them.
class KirieFade : public PassingFeature<Curtain> {
 public:
  using PassingFeature::PassingFeature;

  void Close1ST(float timeLength) { Play("CLOSE_1ST", timeLength); }
  void Close2ND(float timeLength) { Play("CLOSE_2ND", timeLength); }
  void Open(float timeLength) { Play("OPEN", timeLength); }
  void FadeColor(engine::Colour colour);

  // They do nothing before it was first closed.
  void Text(std::string_view text);
  void ActivateButton(bool active);  ///< all of the screen
  bool IsTouched() const;
  void ResetTouchFlag();

 private:
  void Play(const char* way, float timeLength);  ///< 0: as long as the last one
};

}  // namespace GameSystem::UI

#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class TitlePicture;

/// The game's name over its first land. The player taps it in, letter by letter.
class OpeningLogo : public PassingFeature<TitlePicture> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
  bool IsCompleted() const;
};

}  // namespace game::ui

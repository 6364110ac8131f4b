#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The game's name in the sky over its first land. Each tap of the player adds a letter.
class OpeningLogo : public PassingFeature<class TitlePicture> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
  bool IsCompleted() const;
};

}  // namespace game::ui

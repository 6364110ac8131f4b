#pragma once

#include <string_view>

#include "game/core/names.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

class Notice;

/// A short notice that comes and goes by itself.
class MessageBox : public PassingFeature<Notice> {
 public:
  using PassingFeature::PassingFeature;

  void Display(std::string_view text, float seconds = 2.24f);  ///< for each of its lines
  void Display(ENUM::TextID text, float seconds = 2.24f);
  void OnStage() override { DestroyMold(); }
  bool IsShown() const;
};

}  // namespace GameSystem::UI

#pragma once

#include "engine/component.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// What the forest's keeper still has in his hands; what is spent stays as a shadow.
class BossDarkForestBar : public PassingView, public engine::Component {
 public:
  explicit BossDarkForestBar(UIRoot& ui) : PassingView(ui, "BossDarkForestBar") {}

  void CreateAndUnvisible() { Made(); }
  void Arrow(int num, int max) { Count("IconArrow", num, max); }
  void DarkBlade(int num, int max) { Count("IconDarkBlade", num, max); }
  void SilverBlade(int num, int max) { Count("IconSilverBlade", num, max); }
  void Catana(int num, int max) { Count("IconCatana", num, max); }
  void SetUnvisible() { SetUnvisible(0); }
  void SetUnvisible(float invokeTime);
  void OnStage() override;

 private:
  void Count(const char* kind, int num, int max);
  void HideAll() { Hide(); }
};

}  // namespace GameSystem::UI

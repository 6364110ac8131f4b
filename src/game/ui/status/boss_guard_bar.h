#pragma once

#include "engine/curve.h"
#include "engine/tween.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How much the castle keeper's shield still bears.
class BossGuardBar : public PassingView {
 public:
  explicit BossGuardBar(UIRoot& ui) : PassingView(ui, "BossGuardBar") {}

  void SetUpdateBar(float startFill, float endFill, float timeLength);
  void SetUnvisible() { Hide(); }
  void SetDestroy();
  bool IsVisualized() const;

 private:
  void ShowMain(float share);
  void ShowShadow(float share);

  engine::Tween main_{*this, &BossGuardBar::ShowMain};
  engine::Tween shadow_{*this, &BossGuardBar::ShowShadow};
  engine::Curve mainCurve_, shadowCurve_;
};

}  // namespace GameSystem::UI

#pragma once

#include "engine/curve.h"
#include "engine/tween.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How many hits the void sword still stands.
class BossVoidHpBar : public PassingView {
 public:
  explicit BossVoidHpBar(UIRoot& ui) : PassingView(ui, "BossVoidHpBar") {}

  void Display(float animationTimeLength, int nowHP, int maxHP);
  void SetUpdate(float animationTimeLength, int nowHP, int maxHP);
  void Hide();  ///< until the next stage; the value goes on
  float Fill() const { return IsCreated() ? fill_ : 0; }
  void SetSync_UpdateStage();

 private:
  void Animate(float timeLength, float from);
  void ShowMain(float share);
  void ShowShadow(float share);

  engine::Tween main_{*this, &BossVoidHpBar::ShowMain};
  engine::Tween shadow_{*this, &BossVoidHpBar::ShowShadow};
  engine::Curve mainCurve_, shadowCurve_;
  float fill_ = 1;
  bool displayed_ = false;
};

}  // namespace GameSystem::UI

#include "boss_void_hp_bar.h"

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

class VoidGauge : public View {
 public:
  VoidGauge(UIRoot&, engine::Node& layer) : View(layer, "BossVoidHpBar") {}

  GaugeSlide Bar{Get<Gauge>("Fill"), Told};
  float Fill = 0;
};

void BossVoidHpBar::Display(float animationTimeLength, int nowHP, int maxHP) {
  if (window_) return;
  Made();
  SetUpdate(animationTimeLength, nowHP, maxHP);
}

void BossVoidHpBar::SetUpdate(float animationTimeLength, int nowHP, int maxHP) {
  if (!window_) return;
  const float fill = static_cast<float>(nowHP) / static_cast<float>(maxHP);
  window_->Bar.Start(std::exchange(window_->Fill, fill), fill, animationTimeLength);
}

void BossVoidHpBar::Hide() {
  if (window_) window_->Visible(false);
}

float BossVoidHpBar::Fill() const { return window_ ? window_->Fill : 0; }

}  // namespace GameSystem::UI

#include "boss_guard_bar.h"

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

class GuardGauge : public View {
 public:
  GuardGauge(UIRoot&, engine::Node& layer) : View(layer, "BossGuardBar") {}

  GaugeSlide Bar{Get<Gauge>("Bar"), Told};
};

void BossGuardBar::SetUpdateBar(float startFill, float endFill, float timeLength) {
  Made().Visible(true);
  window_->Bar.Start(startFill, endFill, timeLength);
}

void BossGuardBar::SetUnvisible() {
  if (window_) window_->Visible(false);
}

bool BossGuardBar::IsVisualized() const { return window_ && window_->Visible(); }

}  // namespace GameSystem::UI

#include "boss_guard_bar.h"

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

void BossGuardBar::SetUpdateBar(float startFill, float endFill, float timeLength) {
  const View& view = Shown();
  mainCurve_ = view.Told.Curve("Bar_MAIN");
  shadowCurve_ = view.Told.Curve("Bar_SHADOW");
  main_.Start({.From = startFill, .To = endFill, .Length = timeLength, .Along = &mainCurve_});
  shadow_.Start({.From = startFill, .To = endFill, .Length = timeLength, .Along = &shadowCurve_});
}

void BossGuardBar::SetDestroy() {
  main_.Stop();
  shadow_.Stop();
  DestroyMold();
}

bool BossGuardBar::IsVisualized() const { return view_ && view_->Visible(); }

void BossGuardBar::ShowMain(float share) { Made().Get<Gauge>("Bar").Value(share); }

void BossGuardBar::ShowShadow(float share) { Made().Get<Gauge>("Bar").Trail(share); }

}  // namespace GameSystem::UI

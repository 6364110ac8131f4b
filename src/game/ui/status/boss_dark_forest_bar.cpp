#include "boss_dark_forest_bar.h"

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

void BossDarkForestBar::Count(const char* kind, int num, int max) {
  CancelAll();
  const View& view = Shown();
  const std::string_view sprite = view.Told.Word(kind);
  const int icons = view.Told.Find("BarIcon")->Count;
  for (int i = 0; i < icons; ++i) {
    const Parts& icon = view.In("BarIcon", i);
    icon.Get<Pic>("Body").Show(sprite);
    icon.Get<Pic>("Shadow").Show(sprite);
    icon.Get("Body").Visible(i < num);
    icon.Get("Shadow").Visible(i >= num && i < max);
  }
}

void BossDarkForestBar::SetUnvisible(float invokeTime) {
  if (!IsCreated()) return;
  CancelAll();
  if (invokeTime > 0) return After<&BossDarkForestBar::HideAll>(invokeTime);
  Hide();
}

void BossDarkForestBar::OnStage() {
  CancelAll();
  DestroyMold();
}

}  // namespace GameSystem::UI

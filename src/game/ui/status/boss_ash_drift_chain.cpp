#include "boss_ash_drift_chain.h"

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

void BossAshDriftChain::SetVisualize(int contentValue) {
  const View& view = Shown();
  const int links = view.Told.Find("CHAIN_CONTENT")->Count;
  for (int i = 0; i < links; ++i) view.Get("CHAIN_CONTENT", i).Visible(i < contentValue);
}

}  // namespace GameSystem::UI

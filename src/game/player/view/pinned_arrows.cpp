#include "pinned_arrows.h"

#include <algorithm>

#include "game/core/classify.h"

namespace game::player::view {

PinnedArrows::PinnedArrows(engine::Node& player) {
  constexpr int kArrows = 8;
  for (int i = 0; i < kArrows; ++i) arrows_.emplace_back(player, "PinArrow");
}

void PinnedArrows::Play(ShootEffect shootEffect) {
  if (!IsArrow(shootEffect)) return;
  const auto free = std::ranges::find_if(arrows_, [](const paper::Effect& one) { return !one.IsPlaying(); });
  if (free != arrows_.end()) free->Play("PIN");
}

}  // namespace game::player::view

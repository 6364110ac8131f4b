#include "pin_arrow.h"

#include <algorithm>

#include "game/core/classify.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

PinnedArrows::PinnedArrows(engine::Node& player) {
  constexpr int kArrows = 8;
  for (int i = 0; i < kArrows; ++i) arrows_.emplace_back(player, "PinArrow");
}

bool PinnedArrows::Play(ENUM::ShootEffect shootEffect) {
  if (!ENUM::IsArrow(shootEffect)) return false;
  const auto free = std::ranges::find_if(arrows_, [](const paper::Effect& one) { return !one.IsPlaying(); });
  if (free != arrows_.end()) free->Play("PIN");
  return true;
}

}  // namespace GameSystem::World2D::PhantomObject::Player::View

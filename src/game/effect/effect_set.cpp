#include "effect_set.h"

#include <algorithm>

#include "engine/screen.h"

namespace game::effect {

EffectSet::Slot::Slot(std::string_view effect, float depth) : Picture(engine::Screen::Get().World, effect, {}, depth) {}

EffectSet::EffectSet(std::string_view effect, int count, float depth) {
  for (int i = 0; i < count; ++i) slots_.emplace_back(effect, depth);
}

paper::Effect& EffectSet::Next(float x, float y) {
  paper::Effect& picture = slots_[next_].Picture;
  next_ = (next_ + 1) % slots_.size();
  picture.Place({x, y});
  return picture;
}

paper::Effect* EffectSet::Free(float x, float y, float busy) {
  const auto free =
      std::ranges::find_if(slots_, [](const Slot& slot) { return !slot.Busy.Enabled() && !slot.Picture.IsPlaying(); });
  if (free == slots_.end()) return nullptr;
  if (busy > 0) free->Busy.Start(busy);
  free->Picture.Place({x, y});
  return &free->Picture;
}

void EffectSet::Hide() {
  for (Slot& slot : slots_) {
    slot.Picture.Stop();
    slot.Busy.Stop();
  }
}

}  // namespace game::effect

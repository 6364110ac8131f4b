#include "soot_count.h"

#include <algorithm>
#include <limits>

#include "engine/log.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"

namespace game::ui {

constexpr float kForever = std::numeric_limits<float>::infinity();

void SootCount::FollowSoot() {
  const auto& item = bag_.InHand().ItemData;
  const bool isAlive = item.ItemName() == ItemName::USAGI_SWORD_ALIVE;
  auto& rabbit = view_.Get("IconOver");  // the icon of the living sword, which takes no soot
  const bool wasAlive = rabbit.Visible() && rabbit.Alpha() >= 1;
  const bool wasShown = view_.Visible() && !wasAlive;
  view_.Visible(true);
  if (isAlive) {
    rabbit.Visible(true);
    view_.Play("REPLACE_BUNNY", kForever);  // stays at its beginning: the icon does not fade
    text_.Visible(false);
    return Center(0);
  }
  if (wasAlive) view_.Play("REPLACE_BUNNY", 1);  // that icon fades
  if (!wasShown || item.Soot() != count_) ShowCount(item.Soot());
}

engine::Colour SootColour(int percent) {
  const auto part = [&](int from, float by) {
    return static_cast<std::uint8_t>(static_cast<float>(from) +
                                     by * static_cast<float>(std::clamp(percent, 0, 100)) / 100);
  };
  return {part(110, 145), part(90, -35), part(79, -37), 255};
}

void SootCount::ShowCount(int count) {
  count_ = count;
  eye_.Tone("glow", SootColour(count));
  text_.Visible(count > 0);
  text_.Write(WideDigits(std::min(count, 100)) + "％");
  if (count <= 0) return Center(0);
  const float x = -(text_.Width() * 0.5f + 1.5f);
  engine::LogInformation("NEW CENTERING X = ", x);
  Center(x);
}

}  // namespace game::ui

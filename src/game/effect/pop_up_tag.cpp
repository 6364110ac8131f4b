#include "pop_up_tag.h"

#include <cmath>

#include "engine/fonts.h"
#include "engine/screen.h"
#include "game/core/data_asset_root.h"
#include "game/names/text_id.h"
#include "game/paper/effect_plan.h"

namespace game::effect {

PopUpTag::PopUpTag(const DataRoot& data)
    : data_(data), answer_(engine::Screen::Get().World, "PopUpTag", {}, kEffectDepth) {}

void PopUpTag::Answer(std::string_view word, float x, float y, float seconds) {
  answer_.Place({x, y});
  Write(answer_, word, seconds);
}

void PopUpTag::Suffer(std::string_view word, float x, float y) { Write(sufferings_.Next(x, y), word, 1.08f); }

void PopUpTag::Write(paper::Effect& tag, std::string_view word, float seconds) const {
  const std::string_view name = tag.Plan().Setting(std::string("Text_").append(word));
  const std::string_view text = data_.TextOf(engine::MemberOf<TextID>(name).value_or(TextID::NONE));
  const float half = tag.Plan().Number("Letters") * engine::Fonts::Get().WidthOf(text) / 2;
  tag.X(engine::Screen::Get().World.NearestSeenX(tag.X(), half, half));
  tag.Text(text);
  tag.PlayOver(word, seconds);
}

void PopUpTag::Hide() {
  answer_.Stop();
  sufferings_.Hide();
}

bool PopUpTag::IsLessonAbove(float x) const {
  return answer_.Playing() == "EARLY" && std::abs(answer_.X() - x) < kColumnWidth / 2;
}

}  // namespace game::effect

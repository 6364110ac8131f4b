#include "pop_up_tag.h"

#include "engine/fonts.h"
#include "engine/screen.h"
#include "game/core/data_asset_root.h"
#include "game/paper/recipe.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void PopUpTag::Show(std::string_view word, float viewX, float viewY, float timeLength, float depth) {
  constexpr float kAbove = 25;
  paper::Effect& tag = tags_.Next(viewX, viewY + kAbove);
  const std::string_view name = tag.Recipe().Setting(std::string("Text_").append(word));
  const std::string_view text = data_.GetTextTag(engine::MemberOf<ENUM::TextID>(name).value_or(ENUM::TextID::NONE));
  const float half = tag.Recipe().Number("Letters") * engine::Fonts::Get().WidthOf(text) / 2;
  tag.X(engine::Screen::Get().World.WithinSides(viewX, half, half));
  tag.Text(text);
  tag.Depth(STATIC::ZLAYER_EFFECT_FRONT + depth);
  tag.PlayOver(word, timeLength);
}

}  // namespace GameSystem::World2D::PhantomObject::Effect

#include "pop_up_tag.h"

#include <cmath>

#include "engine/fonts.h"
#include "engine/loop.h"
#include "engine/screen.h"
#include "game/core/data_asset_root.h"
#include "game/paper/kit.h"
#include "game/paper/recipe_book.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void PopUpTag::Early(float viewX, float viewY) {
  constexpr float kRead = 1.1f;  // not only seen
  lessonX_ = viewX;
  lessonEnd_ = engine::Loop::Current().GameTime() + kRead;
  Show("EARLY", viewX, viewY, kRead);
}

bool PopUpTag::IsTeaching(float viewX) const {
  return std::abs(viewX - lessonX_) < STATIC::ONE_GRID_DISTANCE / 2 &&
         engine::Loop::Current().GameTime() < lessonEnd_;
}

void PopUpTag::Show(std::string_view word, float viewX, float viewY, float timeLength, float depth) {
  const std::string_view name = paper::Kit::Get().Effects()["PopUpTag"].Setting(std::string("Text_").append(word));
  Show(word, engine::MemberOf<ENUM::TextID>(name).value_or(ENUM::TextID::NONE), viewX, viewY, timeLength, depth);
}

void PopUpTag::Show(std::string_view look, ENUM::TextID text, float viewX, float viewY, float timeLength, float depth) {
  constexpr float kAbove = 25;
  if (depth == 0) tags_.Stop();  // how he has answered last; what a body suffers lies behind it
  paper::Effect& tag = tags_.Next(viewX, viewY + kAbove);
  const std::string_view words = data_.GetTextTag(text);
  const float half = tag.Recipe().Number("Letters") * engine::Fonts::Get().WidthOf(words) / 2;
  tag.X(engine::Screen::Get().World.WithinSides(viewX, half, half));
  tag.Text(words);
  tag.Depth(STATIC::ZLAYER_EFFECT_FRONT + depth);
  tag.PlayOver(look, timeLength);
}

}  // namespace GameSystem::World2D::PhantomObject::Effect

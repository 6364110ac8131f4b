#include "skillet.h"

#include "game/stage/logic/logic_root.h"

namespace GameSystem::World2D::Stage::View {

namespace {

constexpr engine::Point kButton = {0, 30};
constexpr engine::Point kWindow = {0, 44};

}  // namespace

Skillet::Skillet(engine::Node& world)
    : fire_(world, "SkilletFire", STATIC::ZLAYER_STAGE_FRONT_OBJECT + 1),
      body_(world, "SkilletBody", STATIC::ZLAYER_STAGE_FRONT_OBJECT) {}

void Skillet::SetSync_UpdateCreate(const Logic::LogicRoot& logic) {
  const Logic::ObjectLocation& location = logic.StageObject.Skillet.Location;
  shut_ = false;
  fire_.Stand(location, "MOTION");
  body_.Stand(location, "OPENED");
}

void Skillet::SetSync_UpdateItemList(const Logic::LogicRoot& logic) {
  const bool fill = logic.StageObject.Skillet.FindContent();
  if (!body_.IsPlaying()) return;
  if (fill == shut_) {
    Show(fill, fill ? "CLOSED_SHAKE" : "OPENED_SHAKE");
  } else {
    Show(fill, fill ? "CLOSE_ANIME" : "OPEN_ANIME");
  }
}

void Skillet::Show(bool shut, std::string_view state) {
  shut_ = shut;
  body_.Play(state);
}

engine::Point Skillet::UIDisplayPoint_Button() const { return body_.WorldPlace() + kButton; }
engine::Point Skillet::UIDisplayPoint_Window() const { return body_.WorldPlace() + kWindow; }

}  // namespace GameSystem::World2D::Stage::View

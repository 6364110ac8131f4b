#pragma once

#include "game/forward.h"
#include "thing.h"

namespace GameSystem::World2D::Stage::View {

/// The pan on its fire. It is shut while something is in it.
class Skillet {
 public:
  explicit Skillet(engine::Node& world);

  void SetSync_UpdateCreate(const Logic::LogicRoot& logic);
  void SetSync_UpdateItemList(const Logic::LogicRoot& logic);
  void SetAnimation_CookingStart() { Show(true, "COOKING"); }
  void SetAnimation_CookingEnd() { Show(false, "OPEN_ANIME"); }
  void SetAnimation_CookingCancel() { Show(true, "CLOSED_SHAKE"); }

  engine::Point UIDisplayPoint_Button() const;
  engine::Point UIDisplayPoint_Window() const;

 private:
  void Show(bool shut, std::string_view state);

  Thing fire_;
  Thing body_;
  bool shut_ = false;
};

}  // namespace GameSystem::World2D::Stage::View

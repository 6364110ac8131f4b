#include "feature.h"

#include <cmath>

#include "engine/screen.h"
#include "game/core/singleton_root.h"
#include "game/phantom_object_root.h"
#include "ui_root.h"
#include "widgets/view.h"

namespace GameSystem::UI {

Feature::Feature(UIRoot& ui) : ui_(ui), layer_(engine::Screen::Get().Interface) { ui.features_.push_back(this); }

void Feature::SetDragPositionXY(float x, float y) { layer_.Place({std::nearbyint(x), std::nearbyint(y)}); }

World2D::PhantomObject::Player::Model::PlayerModel& Feature::Player() const { return ui_.PhantomObject.Player; }

World2D::Stage::Logic::LogicRoot& Feature::Stage() const { return ui_.Stage; }

const DataAsset::Root& Feature::Data() const { return ui_.Singleton.DataAsset; }

View& PassingView::Made() {
  if (!view_) view_.Make(layer_, name_).Visible(false);
  return *view_;
}

View& PassingView::Shown() {
  Made().Visible(true);
  return *view_;
}

void PassingView::Hide() {
  if (view_) view_->Visible(false);
}

}  // namespace GameSystem::UI

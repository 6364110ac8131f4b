#include "feature.h"

#include <cmath>

#include "engine/screen.h"
#include "game/core/data_asset_root.h"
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

std::string PassingView::MeaningAt(engine::Point place) const {
  constexpr engine::Point kRow{140, 12};
  if (!view_ || !view_->Visible() || !engine::Box::Around(view_->WorldPlace(), kRow).Holds(place)) return {};
  const auto meaning = view_->Told.Settings.find("Meaning");
  return meaning == view_->Told.Settings.end()
             ? std::string()
             : Data().GetTextTag(engine::MemberOf<ENUM::TextID>(meaning->second).value());
}

void PassingView::Hide() {
  if (view_) view_->Visible(false);
}

}  // namespace GameSystem::UI

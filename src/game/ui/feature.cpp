#include "feature.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "engine/screen.h"
#include "game/core/data_asset_root.h"
#include "game/core/singleton_root.h"
#include "game/enemy/enemy_manager.h"
#include "game/phantom_object_root.h"
#include "game/player/model/player_model.h"
#include "game/player/model/travel.h"
#include "game/stage/logic/logic_root.h"
#include "ui_root.h"
#include "widgets/view.h"

namespace GameSystem::UI {

Feature::Feature(UIRoot& ui) : ui_(ui), layer_(engine::Screen::Get().Interface) { ui.features_.push_back(this); }

void Feature::SetDragPositionXY(float x, float y) { layer_.Place({std::nearbyint(x), std::nearbyint(y)}); }

std::string Feature::RowMeaning(const View& view, engine::Point place) const {
  constexpr float kHalf = 6;
  const bool holds = view.Visible() && std::abs(view.WorldPlace().y - place.y) <= kHalf;
  return holds ? Data().GetTextTag(view.Told.Meaning) : std::string();
}

World2D::PhantomObject::Player::Model::PlayerModel& Feature::Player() const { return ui_.PhantomObject.Player; }

World2D::Stage::Logic::LogicRoot& Feature::Stage() const { return ui_.Stage; }

const DataAsset::Root& Feature::Data() const { return ui_.Singleton.DataAsset; }

bool Feature::IsLearning() const {
  using enum ENUM::StageCategory;
  const auto& now = Stage().Primary.Infomation;
  const ENUM::StageCategory land = now.StageCategory_Now;
  const bool isEarly = land == RABBIT_FOREST || land == ASH_DRIFT || land == ASH_NEST || land == FOREST;
  return isEarly && now.ComplatedGameCount <= 0;
}

bool Feature::IsCalm() const {
  constexpr int kNear = 5;
  return CanTravel(Player()) && !ui_.EnemyHP.IsVisualized() && !IsFoeWithin(kNear);
}

bool Feature::IsInPeace() const {
  return IsCalm() && !ui_.OptionWindow.IsVisualized() && !ui_.TipMsg.IsCreated() &&
         !Stage().StageObject.Fountain.Location.OnStand(Player());
}

bool Feature::IsFoeWithin(int columns) const {
  const auto& here = Player().Grid;
  return std::ranges::any_of(Player().Enemy.EnemyList, [&](const auto& slot) {
    const auto& foe = slot.Logic;
    return foe.HP.Current() > 0 && !foe.IsThing() && std::abs(foe.Grid.X() - here.X()) <= columns &&
           std::abs(foe.Grid.Y() - here.Y()) < columns;
  });
}

View& PassingView::Made() {
  if (!view_) view_.Make(layer_, name_).Visible(false);
  return *view_;
}

bool PassingView::IsVisualized() const { return view_ && view_->Visible(); }

View& PassingView::Shown() {
  Made().Visible(true);
  return *view_;
}

std::string PassingView::MeaningAt(engine::Point place) const {
  return view_ ? RowMeaning(*view_, place) : std::string();
}

void PassingView::Hide() {
  if (view_) view_->Visible(false);
}

}  // namespace GameSystem::UI

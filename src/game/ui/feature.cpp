#include "feature.h"

#include <cmath>

#include "engine/screen.h"
#include "game/actor_root.h"
#include "game/core/data_asset_root.h"
#include "game/core/shared_root.h"
#include "widgets/spot.h"
#include "widgets/view.h"
#include "windows/message_box.h"

namespace game::ui {

Feature::Feature(UIRoot& ui) : ui_(ui), layer_(engine::Screen::Get().Interface) { ui.features_.push_back(this); }

void Feature::DragTo(engine::Point way) { layer_.Place({std::nearbyint(way.x), std::nearbyint(way.y)}); }

/// Looks into each view below that node.
static const Sign* FindSign(const engine::Node& under, engine::Point place) {
  for (const engine::Node* node = under.First(); node; node = node->Next()) {
    const auto* const view = dynamic_cast<const View*>(node);
    const Sign* const sign = view ? view->SignAt(place) : FindSign(*node, place);
    if (sign) return sign;
  }
  return nullptr;
}

std::string Feature::MeaningAt(engine::Point place) const {
  const Sign* const sign = FindSign(layer_, place);
  return sign ? Data().TextOf(sign->Text) : std::string();
}

void Feature::OnTap(const engine::Touch& finger) {
  if (const std::string meaning = MeaningAt(ToLayout(finger.Pressed)); !meaning.empty())
    ui_.MessageBox.Explain(meaning);
}

player::PlayerParts& Feature::Player() const { return ui_.Actors.Player; }

stage::StageLogic& Feature::Stage() const { return ui_.Stage; }

const DataRoot& Feature::Data() const { return ui_.Shared.Data; }

View& PassingView::Made() {
  if (!view_) view_.Make(layer_, name_).Visible(false);
  return *view_;
}

bool PassingView::IsShown() const { return view_ && view_->Shown(); }

View& PassingView::Shown() {
  Made().Visible(true);
  return *view_;
}

void PassingView::Hide() {
  if (view_) view_->Visible(false);
}

}  // namespace game::ui

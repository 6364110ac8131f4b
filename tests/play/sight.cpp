#include "sight.h"

#include <vector>

#include "engine/screen.h"
#include "game/ui/widgets/view.h"

using namespace game;

using engine::Point;
using ui::View;

namespace {

void Gather(const engine::Node& node, std::string_view feature, std::vector<const View*>& views) {
  if (!node.Visible()) return;
  const auto* const view = dynamic_cast<const View*>(&node);
  if (view && view->Design.Name == feature) views.push_back(view);
  for (const engine::Node* child = node.First(); child; child = child->Next()) Gather(*child, feature, views);
}

std::vector<const View*> Shown(std::string_view feature) {
  std::vector<const View*> views;
  Gather(engine::Screen::Get().Interface, feature, views);
  return views;
}

std::optional<Point> Nearest(const std::vector<const View*>& views, std::string_view part, int index, Point near) {
  const float top = engine::Screen::Get().Interface.HalfHeight();
  std::optional<Point> nearest;
  for (const View* view : views) {
    const engine::Node& node = view->Get(part, index);
    const Point place = node.WorldPlace();
    if (!node.Shown() || std::abs(place.y) > top || std::abs(place.x) > engine::Layer::kWidth / 2) continue;
    if (!nearest || Length(place - near) < Length(*nearest - near)) nearest = place;
  }
  return nearest;
}

}  // namespace

std::optional<Point> See(std::string_view feature, std::string_view part, int index) {
  return index < 0 ? std::nullopt : Nearest(Shown(feature), part, index, {});
}

std::optional<Point> SeeName(std::string_view feature, std::string_view name, Point near) {
  auto views = Shown(feature);
  std::erase_if(views, [name](const View* view) { return view->Get<ui::Text>("StringLine").Label::Text() != name; });
  return Nearest(views, "ButtonWindow", 0, near);
}

std::optional<Point> See(std::string_view feature, Point place) {
  const auto views = Shown(feature);
  return views.empty() ? std::nullopt : std::optional(views.front()->WorldPlace() + place);
}

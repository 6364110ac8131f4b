#include "fingers.h"

#include <algorithm>

#include "layer.h"

namespace engine {

namespace {

/// Calls `use` for this node and for every one that hangs under it, from back to front.
template <class Use>
void ForAll(Node& node, Use& use) {
  use(node);
  for (Node* child = node.First(); child; child = child->Next()) ForAll(*child, use);
}

/// A finger on what fades means what lies behind. An area shows nothing itself: it is as faint as what carries it.
bool IsSeen(const Node& area) {
  constexpr float kFaint = 0.6f;  // a good half: below it, a player rather sees what lies behind
  float alpha = area.Visible() ? 1 : 0;
  for (const Node* node = area.Parent(); node; node = node->Parent()) alpha *= node->Visible() ? node->Alpha() : 0;
  return alpha >= kFaint;
}

}  // namespace

void Fingers::Report() {
  reported_.swap(happened_);
  EndHidden();
  for (const Happened& happened : reported_) {
    Report(happened);
    EndHidden();
  }
  reported_.clear();
}

void Fingers::Report(const Happened& happened) {
  if (happened.kind == Kind::Press) return ReportPress(happened.finger, happened.place);
  if (happened.kind == Kind::LoseAll) {
    while (!down_.empty()) End(down_.front().finger);
    return;
  }

  const auto found = std::ranges::find(down_, happened.finger, &Finger::finger);
  if (found == down_.end()) return;  // a mouse that is not pressed, or a finger without an area
  found->touch.Now = happened.place;
  const Finger finger = *found;
  if (happened.kind == Kind::Move) return Tell(&TouchArea::OnDrag, finger);
  const auto area = finger.area.lock();  // still there: `EndHidden` has just looked
  const bool isClick = IsSeen(*area) && area->Holds(interface_.FromScreen(happened.place));
  Tell(&TouchArea::OnRelease, finger);
  End(happened.finger);
  if (isClick) Tell(&TouchArea::OnClick, finger);
}

void Fingers::ReportPress(int finger, Point place) {
  End(finger);  // if the device never told that it left
  TouchArea* const area = AreaAt(place);
  const auto isOn = [area](const Finger& other) { return other.area.lock().get() == area; };
  if (!area || (area->OneFinger && std::ranges::any_of(down_, isOn))) return;
  const Touch touch{place, place};
  down_.push_back({finger, area->self_, touch});
  area->OnPress(touch);
}

void Fingers::End(int finger) {
  const auto found = std::ranges::find(down_, finger, &Finger::finger);
  if (found == down_.end()) return;
  const Finger ended = *found;
  down_.erase(found);
  Tell(&TouchArea::OnEnd, ended);
}

void Fingers::EndHidden() {
  for (std::size_t i = down_.size(); i-- > 0;) {
    const auto area = down_[i].area.lock();
    if (!area || !area->On() || !area->Shown()) End(down_[i].finger);
  }
}

void Fingers::Tell(Event<const Touch&> TouchArea::* what, const Finger& finger) {
  if (const auto area = finger.area.lock(); area && !area->Gone()) ((*area).*what)(finger.touch);
}

TouchArea* Fingers::AreaAt(Point pixel) const {
  const Point place = interface_.FromScreen(pixel);
  TouchArea* topmost = nullptr;
  auto look = [&](Node& node) {
    auto* const area = dynamic_cast<TouchArea*>(&node);
    if (area && area->On() && !area->Gone() && area->Holds(place) && IsSeen(*area)) topmost = area;
  };
  ForAll(interface_, look);
  return topmost;
}

}  // namespace engine

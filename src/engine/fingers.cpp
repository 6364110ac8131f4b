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
  for (const Happened& happened : reported_) Report(happened);
  reported_.clear();
}

void Fingers::Report(const Happened& happened) {
  if (happened.kind == Kind::Press) return ReportPress(happened.finger, happened.place);
  if (happened.kind == Kind::LoseAll) {
    while (!down_.empty()) Lose(down_.front().finger);
    return;
  }

  const auto found = std::ranges::find(down_, happened.finger, &Finger::finger);
  if (found == down_.end()) return;  // a mouse that is not pressed, or a press that met no area
  found->touch.Now = happened.place;
  const Finger finger = *found;
  if (happened.kind == Kind::Release) down_.erase(found);
  TouchArea* const area = Find(finger.area);
  if (!area) return;
  if (happened.kind == Kind::Move) return area->OnDrag(finger.touch);
  const bool isClick = area->On() && IsSeen(*area) && area->Holds(interface_.FromScreen(happened.place));
  area->OnRelease(finger.touch);
  if (isClick && Find(finger.area)) area->OnClick(finger.touch);
}

void Fingers::ReportPress(int finger, Point place) {
  Lose(finger);  // if the device never told that it left
  TouchArea* const area = AreaAt(place);
  if (!area || (area->OneFinger && std::ranges::count(down_, area->number_, &Finger::area) > 0)) return;
  const Touch touch{place, place};
  down_.push_back({finger, area->number_, touch});
  area->OnPress(touch);
}

void Fingers::Lose(int finger) {
  const auto found = std::ranges::find(down_, finger, &Finger::finger);
  if (found == down_.end()) return;
  Finger lost = *found;
  lost.touch.IsLost = true;
  down_.erase(found);
  if (TouchArea* const area = Find(lost.area)) area->OnRelease(lost.touch);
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

TouchArea* Fingers::Find(int number) const {
  TouchArea* found = nullptr;
  auto look = [&](Node& node) {
    auto* const area = dynamic_cast<TouchArea*>(&node);
    if (area && area->number_ == number && !area->Gone()) found = area;
  };
  ForAll(interface_, look);
  return found;
}

}  // namespace engine

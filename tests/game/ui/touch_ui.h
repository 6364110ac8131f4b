#pragma once

#include "game/ui/widgets/spot.h"
#include "game/ui/widgets/view.h"
#include "tests/assets.h"
#include "tests/world.h"

/// The interface over a small real world, with the game's own things, read and touched as a player does it.
class InterfaceTest : public WorldTest {
 protected:
  InterfaceTest() { TakeRealData(); }

  void Steps(int count) {
    for (int i = 0; i < count; ++i) {
      screen.BeginStep();
      loop.Frame(kFrame);
    }
  }
  void Press(engine::Point place, int finger = 0) {
    screen.Fingers.Press(finger, screen.Interface.ToScreen(place));
    Steps(1);
  }
  void Release(engine::Point place, int finger = 0) {
    screen.Fingers.Move(finger, screen.Interface.ToScreen(place));
    screen.Fingers.Release(finger, screen.Interface.ToScreen(place));
    Steps(1);
  }
  void Hold(engine::Point place, int steps, int finger = 0) {
    Press(place, finger);
    Steps(steps - 1);
    Release(place, finger);
  }
  void Tap(engine::Point place) { Hold(place, 4); }

  /// A text that can be seen now, or null.
  const engine::Label* Find(std::string_view text) { return Find(screen.Interface, text); }
  bool Reads(std::string_view text) { return Find(text) != nullptr; }
  engine::Point PlaceOf(std::string_view text) { return Find(text)->WorldPlace(); }

  /// How many nodes can be seen.
  static int Pictures(const engine::Node& node) {
    if (!node.Visible() || node.Alpha() <= 0) return 0;
    int count = 1;
    for (const engine::Node* child = node.First(); child; child = child->Next()) count += Pictures(*child);
    return count;
  }

  static const engine::Label* Find(const engine::Node& node, std::string_view text) {
    const auto* const label = dynamic_cast<const engine::Label*>(&node);
    if (label && label->Shown() && label->Text() == text) return label;
    for (const engine::Node* child = node.First(); child; child = child->Next()) {
      if (const engine::Label* found = Find(*child, text)) return found;
    }
    return nullptr;
  }
};

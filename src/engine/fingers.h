#pragma once

#include <vector>

#include "touch.h"

namespace engine {

class Layer;

/// Brings every finger to the area that it belongs to.
class Fingers {
 public:
  explicit Fingers(Layer& interface) : interface_(interface) {}

  /// What happened since the last step; places are pixels from the lower left.
  void Press(int finger, Point place) { happened_.push_back({Kind::Press, finger, place}); }
  void Move(int finger, Point place) { happened_.push_back({Kind::Move, finger, place}); }
  void Release(int finger, Point place) { happened_.push_back({Kind::Release, finger, place}); }
  void LoseAll() { happened_.push_back({Kind::LoseAll}); }  ///< the system takes them away

  void Report();  ///< tells the areas

 private:
  enum class Kind { Press, Move, Release, LoseAll };
  struct Happened {
    Kind kind;
    int finger;
    Point place;
  };
  struct Finger {
    int finger;  // its number, as the device tells it
    std::weak_ptr<TouchArea> area;
    Touch touch;
  };

  void Report(const Happened& happened);
  void ReportPress(int finger, Point place);
  void End(int finger);
  void EndHidden();
  static void Tell(Event<const Touch&> TouchArea::* what, const Finger& finger);  // unless the area is gone
  TouchArea* AreaAt(Point pixel) const;

  Layer& interface_;
  std::vector<Happened> happened_, reported_;
  std::vector<Finger> down_;
};

}  // namespace engine

#pragma once

#include <array>
#include <optional>

#include "engine/current.h"
#include "engine/real_timer.h"
#include "engine/touch.h"
#include "game/core/save/records.h"
#include "gesture.h"

namespace game::player {

class PlayPad;

/// A part of a pad by which a finger moves or resizes it while the options are open.
class PadHandle {
 public:
  /// Which corner the finger pulls: -1 is the left or lower side, 1 the right or upper one. The middle of the pad
  /// stays, so the other sides move, too. 0, 0 moves the pad.
  PadHandle(PlayPad& pad, int sideX, int sideY);

  void On(bool on) { area_.On(on); }
  bool On() const { return area_.On(); }
  void Place(float width, float height);

 private:
  void OnFingerDown(const engine::Touch& touch);
  void OnDrag(const engine::Touch& touch);
  void OnTap(const engine::Touch& touch);

  PlayPad& pad_;
  int sideX_;
  int sideY_;
  engine::TouchArea area_;
  engine::Point finger_;  // where it was when the pad last followed it
  bool isMoved_ = false;
};

/// One of the two fields under the player's thumbs, on the lower half of the screen. It follows the finger that has
/// pressed it first; meanwhile another one can only tap.
class PlayPad : public engine::Node, private engine::Component {
 public:
  /// Its middle and its size as on a screen that is 160 units wide: a wider one stretches X and Width.
  struct Area {
    float X, Y, Width, Height;
  };

  PlayPad(engine::Node& parent, bool isLeft);

  void Choose(Area place);  ///< the pad comes as near to that as this screen allows, and any later one
  void Resize(float width, float height);
  void MoveTo(float x, float y);
  void Customize(bool on);
  bool IsMovable() const { return move_.On(); }  ///< while the options are open
  void BringToFront() { Node::Parent(*Node::Parent()); }

  bool IsTouched() const { return finger_.has_value(); }

  float Width() const { return area_.Size().x; }
  float Height() const { return area_.Size().y; }
  const Area& Chosen() const { return chosen_; }  ///< even if this screen has too little room for it

  player::Gesture Gesture;

 private:
  void OnFrame(float seconds) override;
  void OnFingerDown(const engine::Touch& touch);
  void OnDrag(const engine::Touch& touch);
  void OnFingerUp(const engine::Touch& touch);
  void OnFingerEnd(const engine::Touch& touch);

  Area chosen_{};
  engine::TouchArea area_;
  std::optional<engine::Point> finger_;  // where the first finger came down: by that it is known
  engine::Point otherFinger_;
  engine::RealTimer otherTap_;  // while the other finger's touch can still be a tap
  PadHandle move_{*this, 0, 0};
  std::array<PadHandle, 4> resize_{{{*this, -1, -1}, {*this, -1, 1}, {*this, 1, -1}, {*this, 1, 1}}};
};

/// Both pads. Their places are the player's own.
class PlayPads : public engine::Current<PlayPads> {
 public:
  using Place = PlayPad::Area;

  explicit PlayPads(engine::Node& parent) : layer_(parent), LEFT(layer_, true), RIGHT(layer_, false) {}

  void Arrange(const Place& left, const Place& right, bool isLeftInFront);
  void Load(const save::Property_BinaryData& property);
  void Save(save::Property_BinaryData& property) const;
  void Show();
  void Customize(bool on);
  void StopAutoClick() { RIGHT.Gesture.StopAutoClick(); }
  void Forget() {
    LEFT.Gesture.Forget();
    RIGHT.Gesture.Forget();
  }

  float FlickRatio() const { return LEFT.Gesture.FlickRatio(); }
  void FlickRatio(float ratio);
  bool IsLeftInFront() const { return RIGHT.Next() == &LEFT; }

 private:
  engine::Node layer_;

 public:
  PlayPad LEFT;
  PlayPad RIGHT;
};

}  // namespace game::player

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

/// A part of a pad that changes its place or its size while the options are open.
class PadHandle {
 public:
  /// Which sides follow the finger, -1 or 1; 0, 0 moves the whole pad.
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
  engine::Point movedAt_;
  bool isMoved_ = false;
};

/// One of the two fields under the player's thumbs, on the lower half of the screen. It reads the finger that pressed
/// it first; meanwhile another one can only tap.
class PlayPad : public engine::Node, private engine::Component {
 public:
  /// Its middle and its size as on a screen that is 160 units wide: a wider one stretches X and Width.
  struct Area {
    float X, Y, Width, Height;
  };

  PlayPad(engine::Node& parent, bool isLeft);

  void Choose(const Area& place);  ///< it comes as near to that as the screen allows, now and on any other one
  void Resize(float width, float height);
  void MoveTo(float x, float y);
  void Show();
  void Customize(bool on);
  bool IsMovable() const { return move_.On(); }  ///< it can be moved just now
  void BringToFront() { Node::Parent(*Node::Parent()); }

  bool IsTouched() const { return finger_.has_value(); }

  float Width() const { return area_.Size().x; }
  float Height() const { return area_.Size().y; }
  const Area& Chosen() const { return chosen_; }  ///< also where this screen has too little room for it

  player::Gesture Gesture;

 private:
  void OnFrame(float seconds) override;
  void OnFingerDown(const engine::Touch& touch);
  void OnDrag(const engine::Touch& touch);
  void OnFingerUp(const engine::Touch& touch);

  Area chosen_{0, 0, 64, 64};
  engine::TouchArea area_;
  std::optional<engine::Point> finger_;  // known by where it came down
  engine::Point otherFinger_;
  engine::RealTimer otherTap_;  // as long as it can still be one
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
  void SuspendAutoClick() { RIGHT.Gesture.SuspendAutoClick(); }
  void Forget() {
    LEFT.Gesture.Forget();
    RIGHT.Gesture.Forget();
  }

  float FlickRatio() const { return LEFT.Gesture.FlickRatio(); }
  void FlickRatio(float ratio);
  bool IsLeftInFront() const { return RIGHT.Next() == &LEFT; }

 private:
  engine::Node layer_;  // the front one of both lies under all windows

 public:
  PlayPad LEFT;
  PlayPad RIGHT;

 private:
  bool hearsInput_ = false;
};

}  // namespace game::player

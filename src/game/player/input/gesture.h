#pragma once

#include <array>

#include "engine/component.h"
#include "engine/geometry.h"
#include "game/forward.h"

namespace game::player {

/// The last fifth of a second of a finger's way, in which a flick is looked for.
class FingerTrail {
 public:
  void Reset(engine::Point point) { points_.fill(point); }  ///< as if the finger had rested there
  void Update(float realSeconds, engine::Point finger);

  /// The direction in which the finger has moved at least so far, in shares of `kLayoutWidth`, or `NONE`.
  ActionKey FindFlick(float flickRatio) const;

 private:
  std::array<engine::Point, 10> points_{};  // a ring: a new point takes the place of the oldest one
  std::size_t oldest_ = 0;
  float timer_ = 0;
};

/// What a finger on a pad means: a tap, flicks, on the left pad a hold and its release, on the right one taps that go
/// on by themselves.
///
/// It sends keys to the player's input. A key that is refused is offered again for a moment, so that a tap that comes a
/// little early still counts. All this counts real time; only the taps that go on by themselves count game time.
class Gesture : public engine::Component {
 public:
  explicit Gesture(bool isLeft) : isLeft_(isLeft) {}

  // The finger, in units of the interface.
  void OnPointerDown(engine::Point finger);
  void OnDrag(engine::Point finger);
  bool OnPointerUp(engine::Point finger);  ///< true for a tap: whoever calls this decides whether to send it
  void Tap() { Send(Click()); }
  bool LetGo();        ///< ends what the finger holds; false if that was nothing
  void OnTapBeside();  ///< another finger has tapped the pad while this one touches it

  float FlickRatio() const { return flickRatio_; }  ///< the way that is a flick, in shares of `kLayoutWidth`
  void FlickRatio(float ratio);
  bool IsAutoClick() const;  ///< taps go on by themselves now, or will in a moment
  void StopAutoClick();
  void Forget();  ///< sends nothing more of what the finger has done so far, but the end of a hold

 private:
  void OnFrame(float seconds) override;
  ActionKey Click() const;
  void UpdateHold(float realSeconds);
  void UpdateAutoClick(float seconds);
  void OfferAgain(float realSeconds);
  void Send(ActionKey key);
  bool StopHold();  // false when no hold had been sent

  bool isLeft_;
  float flickRatio_ = 0.16f;
  engine::Point finger_;
  FingerTrail trail_;
  ActionKey sentKey_{};  // the last flick of this touch; with any key here, its end is no tap

  bool touched_ = false;
  bool holdWaits_ = false;
  bool holdSent_ = false;
  float holdTimer_ = 0;

  bool autoClick_ = false;
  int autoTicks_ = 0;
  float autoTimer_ = 0;

  ActionKey refusedKey_{};  // it is offered again
  float refusedTimer_ = 0;
  float offerTimer_ = 0;
};

}  // namespace game::player

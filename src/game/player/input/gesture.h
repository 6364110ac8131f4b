#pragma once

#include <array>

#include "engine/component.h"
#include "engine/geometry.h"
#include "game/forward.h"

namespace game::player {

/// The last fifth of a second of a finger's way, in which a flick is looked for.
class PointDataHistory {
 public:
  void Reset(engine::Point point);
  void Update(float realSeconds, engine::Point finger);

  /// The direction of a movement that is at least so long, in shares of the screen's width; `NONE` when there is none.
  ActionKey FindFlick(float flickRatio) const;

 private:
  std::array<engine::Point, 10> points_{};  // a ring
  std::size_t oldest_ = 0;
  float timer_ = 0;
};

/// What a finger on a pad means: a tap, a hold, its release, flicks, and on the right pad taps that go on by
/// themselves.
///
/// A key that is refused is offered again for a moment, so that a tap that comes a little early still counts. All this
/// counts real time, whatever the game does; only the taps that go on follow its pace.
class Gesture : public engine::Component {
 public:
  explicit Gesture(bool isLeft) : isLeft_(isLeft) {}

  // The finger, in units of the interface.
  void OnPointerDown(engine::Point finger);
  void OnDrag(engine::Point finger);
  bool OnPointerUp(engine::Point finger);  ///< whether it was a tap, of which nothing has come yet
  void Tap() { Send(Click()); }
  void OnTapBeside();  ///< by another finger, which may do no more

  float FlickRatio() const { return flickRatio_; }
  void FlickRatio(float ratio);
  bool IsAutoClick() const;  ///< the taps go on by themselves now, or will in a moment
  void SuspendAutoClick();
  void Forget();  ///< what was asked so far, and what a finger that is still down would ask

 private:
  void OnFrame(float seconds) override;
  ActionKey Click() const;
  void UpdateHold(float realSeconds);
  void UpdateAutoClick(float seconds);
  void Resume(float realSeconds);
  bool Send(ActionKey key);
  bool StopHold();  ///< whether the hold had been sent

  bool isLeft_;
  float flickRatio_ = 0.16f;
  engine::Point finger_;
  PointDataHistory history_;
  ActionKey sentKey_{};  // the last flick of this touch

  bool touched_ = false;
  bool holdWaits_ = false;
  bool holdSent_ = false;
  float holdTimer_ = 0;

  bool autoClick_ = false;
  int autoCount_ = 0;
  float autoTimer_ = 0;

  ActionKey resumeKey_{};
  float resumeTimer_ = 0;
  float resumeUpdate_ = 0;
};

}  // namespace game::player

#pragma once

#include <span>
#include <string_view>

#include "engine/count_timer.h"
#include "engine/tween.h"
#include "game/paper/effect.h"

namespace game::world {

/// Shows how much poison or sleep has built up in an enemy, and later how long it still suffers from that. `state` is
/// "POISON" or "SLEEP"; `shiftX` leads from the enemy's place to its middle.
class DebuffBar : public engine::Component {
 public:
  explicit DebuffBar(engine::Node& enemy);

  void Fill(std::string_view state, float share, int shiftX);  ///< for 1.4 seconds
  void RunDown(std::string_view state, float seconds, int shiftX);
  void Hide();

 private:
  void Show(std::string_view state, float from, float to, float seconds, float delay, int shiftX);
  void Fade();

  paper::Effect bar_;
  engine::Tween fill_{bar_, &paper::Effect::Time};
  engine::Tween alpha_{bar_, &engine::Node::Alpha};
};

/// A bar that fills while a character charges and may flash white at the end, or one that empties while he recovers.
class Bar {
 public:
  static constexpr float kWhiteBlink = 0.067f;  ///< so long it flashes, as the last part of its time

  Bar(engine::Node& parent, std::string_view effect, engine::Point place = {}, float thickness = 1);

  void Play(float seconds, bool flashes);
  void Hide();
  void Colour(engine::Colour colour) { picture_.Colour(colour); }
  bool IsMoving() const { return timer_.Enabled(); }
  float Length() const { return timer_.Length(); }  ///< without the flash

 private:
  void OnFull();

  paper::Effect picture_;
  engine::CountTimer timer_;
  bool flashes_ = false;
};

/// Bars that fill while an enemy charges, one for each of up to three blows, and one that empties while it recovers.
/// `place` is where they lie, seen from the enemy.
class ChargeBar : engine::Node {
 public:
  explicit ChargeBar(engine::Node& enemy);

  /// Each blow lands so many frames after the end of the charge.
  void Play(int chargeFrames, engine::Point place, std::span<const int> landingFrames);
  void Play(float seconds, engine::Point place);
  void PlayDelay(float seconds);  ///< where the last charge was shown
  void Hide(bool hideDelayBar);

 private:
  void PutTo(engine::Point place);
  void Animate(Bar& bar, float seconds, bool flashes);

  Bar bars_[3];  // the second and the third are thinner, and lie below the first
  Bar delayBar_;
};

/// Shows what is left of a character's guard while he holds it: a shield that is filled so far, and the number.
class GuardSign {
 public:
  explicit GuardSign(engine::Node& character);

  void ShowState(bool isGuarding, engine::Point shift = {});
  void ShowValue(int now, int max);  ///< does nothing while the sign is hidden
  void Hide();

 private:
  engine::Node place_;
  paper::Effect icon_;
  paper::Effect fill_;
  paper::Effect number_;
  engine::Tween alpha_{place_, &engine::Node::Alpha};
  engine::Tween rise_{place_, &engine::Node::Y};
};

}  // namespace game::world

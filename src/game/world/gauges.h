#pragma once

#include <span>
#include <string_view>

#include "engine/count_timer.h"
#include "engine/tween.h"
#include "game/paper/effect.h"

namespace game::world {

/// Shows how full a character's store of poison, sleep, bonds or stuns is, and how long the state has yet to go.
class DebuffBar : public engine::Component {
 public:
  explicit DebuffBar(engine::Node& character);

  void FillPoison(float startFill, float endFill, int shiftX) { Update("POISON", startFill, endFill, shiftX); }
  void FillSleep(float startFill, float endFill, int shiftX) { Update("SLEEP", startFill, endFill, shiftX); }
  void RunDownPoison(float seconds, int shiftX) { RunDown("POISON", seconds, shiftX); }
  void RunDownSleep(float seconds, int shiftX) { RunDown("SLEEP", seconds, shiftX); }
  void Hide();

 private:
  void Update(std::string_view state, float startFill, float endFill, int shiftX);
  void RunDown(std::string_view state, float seconds, int shiftX);
  void Animate(std::string_view state, const engine::Tween::Way& fill, float delayTime, int shiftX);
  void Fade();

  paper::Effect bar_;
  engine::Tween fill_{bar_, &paper::Effect::Share};
  engine::Tween alpha_{bar_, &engine::Node::Alpha};
};

/// Fills over the time of a charge, and may flash white at its end; or empties over a delay.
class Bar {
 public:
  static constexpr float kWhiteBlink = 0.067f;  ///< its end, when it flashes

  Bar(engine::Node& parent, std::string_view effect, engine::Point place = {}, float wide = 1);

  void Play(float seconds, bool flashes);
  void Hide();
  void Colour(engine::Colour colour) { picture_.Colours(colour); }
  bool IsMoving() const { return timer_.Enabled(); }
  float Length() const { return timer_.Length(); }  ///< without the flash

 private:
  void OnFull();

  paper::Effect picture_;
  engine::CountTimer timer_;
  bool flashes_ = false;
};

/// Bars that fill while a character charges, one for each of up to three blows, and one that empties while he recovers.
class ChargeBar : engine::Node {
 public:
  explicit ChargeBar(engine::Node& character, bool isEnemy = false);

  /// `landingFrame` of those blows of the ability that show a bar.
  void Play(int chargeFrame, bool isPressed, engine::Point shift, std::span<const int> landingFrame);
  void PlayForEnemy(float seconds, engine::Point shift);
  void PlayDelay(float seconds);
  void Hide(bool hideDelayBar);

 private:
  void Shift(engine::Point place);
  void Animate(Bar& bar, float seconds, bool flashes);

  const bool isEnemy_;
  Bar bars_[3];
  Bar delayBar_;
};

/// What is left of a character's guard, while it holds it: a shield that is filled so far, and the number.
class GuardSign {
 public:
  explicit GuardSign(engine::Node& character);

  void ShowState(bool isGuard, engine::Point shift = {});
  void ShowValue(int now, int max);  ///< nothing while it is hidden
  void Hide();

 private:
  engine::Node place_;
  paper::Effect icon_;
  paper::Effect fill_;
  paper::Effect number_;
  engine::Tween alpha_{place_, &engine::Node::Alpha};
  engine::Tween rise_{place_, &engine::Node::Y};
};

/// Points at an enemy that begins to charge.
class ActivateCursor {
 public:
  explicit ActivateCursor(engine::Node& character);

  void Play() { cursor_.Play("Motion"); }
  void Hide() { cursor_.Stop(); }

 private:
  paper::Effect cursor_;
};

}  // namespace game::world

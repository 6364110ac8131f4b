#pragma once

#include <span>
#include <string_view>

#include "engine/count_timer.h"
#include "engine/tween.h"
#include "game/paper/effect.h"

namespace GameSystem::World2D::PhantomObject::ComponentView {

/// Shows how full a character's store of poison, sleep, bonds or stuns is, and how long the state has yet to go.
class DebuffBar : public engine::Component {
 public:
  explicit DebuffBar(engine::Node& character);

  void SetPoison_UpdateStore(float startFill, float endFill, int shiftX) {
    Update("POISON", startFill, endFill, shiftX);
  }
  void SetSleep_UpdateStore(float startFill, float endFill, int shiftX) { Update("SLEEP", startFill, endFill, shiftX); }
  void SetPoison_OnsetTime(float timeLength, int shiftX) { RunDown("POISON", timeLength, shiftX); }
  void SetSleep_OnsetTime(float timeLength, int shiftX) { RunDown("SLEEP", timeLength, shiftX); }
  void SetUnvisible();

 private:
  void Update(std::string_view state, float startFill, float endFill, int shiftX);
  void RunDown(std::string_view state, float timeLength, int shiftX);
  void Animate(std::string_view state, const engine::Tween::Way& fill, float delayTime, int shiftX);
  void Hide();

  paper::Effect bar_;
  engine::Tween fill_{bar_, &paper::Effect::Share};
  engine::Tween alpha_{bar_, &engine::Node::Alpha};
};

/// Fills over the time of a charge, and may flash white at its end; or empties over a delay.
class Bar {
 public:
  static constexpr float kWhiteBlink = 0.067f;  ///< its end, when it flashes

  Bar(engine::Node& parent, std::string_view effect, engine::Point place = {}, float wide = 1);

  void SetAnimation(float timeLength, bool whiteBlink);
  void SetUnvisible();
  void Colour(engine::Colour colour) { picture_.Colours(colour); }
  bool IsMoving() const { return timer_.Enabled(); }
  float TimeLength() const { return timer_.Length(); }  ///< without the flash

 private:
  void Event_Full();

  paper::Effect picture_;
  engine::CountTimer timer_;
  bool whiteBlink_ = false;
};

/// Bars that fill while a character charges, one for each of up to three blows, and one that empties while he recovers.
class ChargeBarManager : engine::Node {
 public:
  explicit ChargeBarManager(engine::Node& character, bool isEnemy = false);

  /// `landingFrame` of those blows of the ability that show a bar.
  void SetAnimation(int chargeFrame, bool isOnpress, engine::Point shift, std::span<const int> landingFrame);
  void SetEnemyAnimation(float timeLength, engine::Point shift);
  void SetDelayAnimation(float timeLength);
  void SetUnvisible(bool unvisibleDelayBar);

 private:
  void Shift(engine::Point place);
  void Animate(Bar& bar, float timeLength, bool whiteBlink);

  const bool isEnemy_;
  Bar bars_[3];
  Bar delayBar_;
};

/// What is left of a character's guard, while it holds it: a shield that is filled so far, and the number.
class GuardValue {
 public:
  explicit GuardValue(engine::Node& character);

  void SetUpdateState(bool isGuard, engine::Point shift = {});
  void SetUpdateValue(int now, int max);  ///< nothing while it is hidden
  void SetUnvisible();

 private:
  engine::Node place_;
  paper::Effect icon_;
  paper::Effect fill_;
  paper::Effect number_;
  engine::Tween alpha_{place_, &engine::Node::Alpha};
  engine::Tween rise_{place_, &engine::Node::Y};
};

/// Points at an enemy that begins to charge.
class ActivateCursolManager {
 public:
  explicit ActivateCursolManager(engine::Node& character);

  void SetAnimation() { cursol_.Play("Motion"); }
  void SetUnvisible() { cursol_.Stop(); }

 private:
  paper::Effect cursol_;
};

}  // namespace GameSystem::World2D::PhantomObject::ComponentView

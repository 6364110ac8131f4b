#pragma once

#include <deque>

#include "engine/curve.h"
#include "engine/node.h"
#include "engine/tween.h"
#include "game/forward.h"

namespace game::effect {

/// A number that leaps up, drifts and goes.
class Number : public engine::Node {
 public:
  struct Way {
    engine::Colour Frame, Body;  ///< of the digits: their line and their face
    float Seconds;
    float DistanceX, DistanceY;
    engine::Curve CurveX, CurveY, CurveAlpha;
  };

  Number();

  void Play(float delay, int number, engine::Point place, float scale, const Way& way);
  void GiveWay(float delay, engine::Point place);  ///< rises by a line, if another one will leap from about its place
  void Hide();

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  void Rise(float height) { risen_ = height; }

  engine::Tween x_{*this, &Node::X};
  engine::Tween y_{*this, &Node::Y};
  engine::Tween alpha_{*this, &Node::Alpha};
  engine::Tween rise_{*this, &Number::Rise};
  Way way_;
  engine::Point from_;
  double until_ = 0;                 // game time at which it is gone
  float risen_ = 0, risesUpTo_ = 0;  // above its own way, to make room for later ones
  char digits_[4] = {};
  std::size_t length_ = 0;
  float scale_ = 1;
};

/// The numbers that leap from a body whose HP changes. Their colours and their way tell what changed it.
class Numbers {
 public:
  Numbers(const enemy::EnemyList& enemies, const player::view::PlayerView& player);

  void Play(const enemy::EnemyLogic& enemy);  ///< its latest change
  void Play(const player::HP& player);
  /// One of another look, for a blow that costs no HP.
  void Play(float delay, float seconds, int number, engine::Point place, engine::Point distance, float scale,
            engine::Colour frame, engine::Colour body);
  void ShowHeal(float x, float y, int number);
  void Hide();

 private:
  /// `common` is the style of a common blow. `side` is 1 when the number drifts to the right, -1 to the left.
  void Show(HPCause cause, std::string_view common, int number, engine::Point place, float side, float scale);
  void Leap(float delay, int number, engine::Point place, float scale, const Number::Way& way);

  const enemy::EnemyList& enemies_;
  const player::view::PlayerView& player_;
  std::deque<Number> numbers_;
  std::size_t next_ = 0;
};

}  // namespace game::effect

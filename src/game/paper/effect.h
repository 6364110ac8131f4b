#pragma once

#include <string>
#include <string_view>

#include "engine/component.h"
#include "engine/node.h"
#include "trace.h"

namespace engine {
class Picture;
}

namespace paper {

struct EffectPlan;
struct State;

/// An effect of effects.txt as it plays: a burst, a light, a mark, a trap, a thing that flies.
///
/// Its place is where a body stands; the effect is seen as far above that as effects.txt says (`up`). It plays in game
/// time, and hides when nothing is left of it.
class Effect : public engine::Node, public engine::Component {
 public:
  Effect(engine::Node& parent, std::string_view name, engine::Point place = {}, float depth = 0);

  /// Begins a state, one of the ways in which it plays. One that is not written shows nothing.
  void Play(std::string_view state, float speed = 1, float delay = 0);
  /// Plays a state that is written to last one second over another time, which is never 0.
  void PlayOver(std::string_view state, float seconds) { Play(state, 1 / seconds); }
  /// Stands still as the state is at that time, like a gauge that is half full; `Time` shows another one.
  void Show(std::string_view state, float time);
  float Time() const { return time_; }
  void Time(float time) { time_ = time; }
  void Stop();
  bool IsPlaying() const { return state_; }
  std::string_view Playing() const;  ///< the state; empty without one

  void Colour(engine::Colour colour);  ///< `tint` from now on, not as written
  void Text(std::string_view text) { text_ = text; }
  void Item(const engine::Picture* picture) { item_ = picture; }

  const paper::EffectPlan& Plan() const { return *plan_; }  ///< for the numbers and curves that it sets

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  void OnFrame(float seconds) override;
  engine::Matrix Lifted(const engine::Matrix& place) const;

  const paper::EffectPlan* plan_ = nullptr;
  const State* state_ = nullptr;
  float up_ = 0;
  float time_ = 0;
  float speed_ = 1;
  int seed_ = 0;  // what falls by chance is different each time it plays
  engine::Colour colour_;
  bool coloured_ = false;  // by code
  std::string text_;
  const engine::Picture* item_ = nullptr;
  Trace trace_;  // the way on which it was carried, for its trails
};

}  // namespace paper

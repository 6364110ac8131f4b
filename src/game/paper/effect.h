#pragma once

#include <string>
#include <string_view>

#include "engine/component.h"
#include "engine/node.h"
#include "way.h"

namespace engine {
class Picture;
}

namespace paper {

struct EffectPlan;
struct State;

/// An effect of effects.txt as it plays: a burst, a light, a mark, a trap, a thing that flies.
///
/// A body stands on its place; the effect lies as high above it as it is written. It plays in game time, and hides when
/// nothing is left of it.
class Effect : public engine::Node, public engine::Component {
 public:
  Effect(engine::Node& parent, std::string_view name, engine::Point place = {}, float depth = 0);

  /// Begins a state. One that is not written shows nothing.
  void Play(std::string_view state, float speed = 1, float delay = 0);
  void PlayOver(std::string_view state, float seconds) { Play(state, 1 / seconds); }  ///< it is written 1 second long
  void Show(std::string_view state, float share);  ///< as it is after that time, like `FILL`; it stays so
  void Share(float share) { time_ = share; }       ///< of the state that is shown
  void Stop();
  bool IsPlaying() const { return state_; }
  std::string_view Playing() const;  ///< the state; empty without one

  void Colours(engine::Colour first, engine::Colour second);  ///< `tint` and `tint2`, instead of what is written
  void Colours(engine::Colour both) { Colours(both, both); }
  void Text(std::string_view text) { text_ = text; }
  void Item(const engine::Picture* picture) { item_ = picture; }

  const paper::EffectPlan& Recipe() const { return *recipe_; }  ///< for the numbers and curves that it sets

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  void OnFrame(float seconds) override;
  engine::Matrix Lifted(const engine::Matrix& place) const;

  const paper::EffectPlan* recipe_ = nullptr;
  const State* state_ = nullptr;
  float up_ = 0;
  float time_ = 0;
  float speed_ = 1;
  int seed_ = 0;
  engine::Colour first_, second_;
  bool coloured_ = false;
  std::string text_;
  const engine::Picture* item_ = nullptr;
  Way way_;
};

}  // namespace paper

#pragma once

#include <deque>
#include <string_view>

#include "engine/count_timer.h"
#include "game/paper/effect.h"

namespace game::player::view {

/// Arrows that rise around him when a gift begins to work, in the colour that effects.txt gives to its kind.
class PowerUpArrow {
 public:
  explicit PowerUpArrow(engine::Node& player);

  void PlayRed() { Animate("ARROW_COLOR_ATTACK"); }
  void PlayBlue() { Animate("ARROW_COLOR_GUARD"); }
  void PlayYellow() { Animate("ARROW_COLOR_PARRY"); }
  void PlayGray() { Animate("ARROW_COLOR_GRAY"); }

 private:
  void Animate(std::string_view colour);

  paper::Effect arrows_;
};

/// How much soot has come to him.
class CountSootPopUp {
 public:
  explicit CountSootPopUp(engine::Node& player);

  void Play(int count, float shiftX = 0, float shiftY = 0, float invokeTime = 0);  ///< nothing for no soot

 private:
  std::deque<paper::Effect> popUps_;
  std::size_t next_ = 0;
};

/// Notes over him while he plays; a question mark when no music can be heard.
class MusicSymbol {
 public:
  explicit MusicSymbol(engine::Node& player);

  void Play(float loopTimeLength, engine::Colour colorA, engine::Colour colorB, float masterVolume);
  void Hide() { notes_.Stop(); }

 private:
  paper::Effect notes_;
};

/// The moment in which his swing bats back what flies at him.
class BlueLight {
 public:
  explicit BlueLight(engine::Node& player);

  void Play(float x, float y, float timeLength);

 private:
  paper::Effect light_;
};

/// The bag over him, while it is opened.
class InventoryBag {
 public:
  explicit InventoryBag(engine::Node& player);

  void Show(float timeLength);
  void Hide();

 private:
  void OnEnd() { bag_.Stop(); }

  paper::Effect bag_;
  engine::CountTimer timer_;
};

/// An arrow ahead of him, while taps go on by themselves.
class AutoTapAnimation {
 public:
  explicit AutoTapAnimation(engine::Node& player);

  void IsShown(bool visualize);

 private:
  paper::Effect arrow_;
};

/// A burst of little balls, when something was held long enough.
class ChargeBall {
 public:
  explicit ChargeBall(engine::Node& player);

  void Play() { balls_.Play("MOTION"); }

 private:
  paper::Effect balls_;
};

}  // namespace game::player::view

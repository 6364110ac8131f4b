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
  void PlayGrey() { Animate("ARROW_COLOR_GRAY"); }

 private:
  void Animate(std::string_view colour);

  paper::Effect arrows_;
};

/// How much soot has come to him.
class SootPopUp {
 public:
  explicit SootPopUp(engine::Node& player);

  void Play(int count, float shiftX = 0, float shiftY = 0, float delay = 0);  ///< nothing for no soot

 private:
  std::deque<paper::Effect> popUps_;
  std::size_t next_ = 0;
};

/// Notes over him while he plays; a question mark when no music can be heard.
class MusicSymbol {
 public:
  explicit MusicSymbol(engine::Node& player);

  void Play(float loopTime, engine::Colour colorA, engine::Colour colorB, float masterVolume);
  void Hide() { notes_.Stop(); }

 private:
  paper::Effect notes_;
};

/// The moment in which his swing bats back what flies at him.
class BatBackLight {
 public:
  explicit BatBackLight(engine::Node& player);

  void Play(float x, float y, float seconds);

 private:
  paper::Effect light_;
};

/// The bag over him, while it is opened.
class InventoryBag {
 public:
  explicit InventoryBag(engine::Node& player);

  void Show(float seconds);
  void Hide();

 private:
  void OnEnd() { bag_.Stop(); }

  paper::Effect bag_;
  engine::CountTimer timer_;
};

/// An arrow ahead of him, while taps go on by themselves.
class AutoTapArrow {
 public:
  explicit AutoTapArrow(engine::Node& player);

  void Show(bool isShown);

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

#pragma once

#include <deque>
#include <string_view>

#include "engine/count_timer.h"
#include "game/paper/effect.h"

namespace game::player::view {

/// Arrows that rise around the player when a gift begins to work, in one of the colours that effects.txt sets for them.
class PowerUpArrow {
 public:
  explicit PowerUpArrow(engine::Node& player);

  void Play(std::string_view colour);

 private:
  paper::Effect arrows_;
};

/// How much soot has come to the player.
class SootPopUp {
 public:
  explicit SootPopUp(engine::Node& player);

  void Play(int count);  ///< shows nothing for 0

 private:
  std::deque<paper::Effect> popUps_;
  std::size_t next_ = 0;
};

/// Notes over the player while he makes music; a question mark when no music can be heard.
class MusicSymbol {
 public:
  explicit MusicSymbol(engine::Node& player);

  void Play(float loopTime, engine::Colour colour, float volume);
  void Hide() { notes_.Stop(); }

 private:
  paper::Effect notes_;
};

/// The moment in which the player's swing bats back what flies at him.
class BatBackLight {
 public:
  explicit BatBackLight(engine::Node& player);

  void Play(float seconds);

 private:
  paper::Effect light_;
};

/// The bag over the player, while it is opened.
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

/// An arrow ahead of the player, while taps go on by themselves.
class AutoTapArrow {
 public:
  explicit AutoTapArrow(engine::Node& player);

  void Show(bool isShown);

 private:
  paper::Effect arrow_;
};

/// A burst of little balls, when the player has pulled at the first sword long enough.
class ChargeBall {
 public:
  explicit ChargeBall(engine::Node& player);

  void Play() { balls_.Play("MOTION"); }

 private:
  paper::Effect balls_;
};

}  // namespace game::player::view

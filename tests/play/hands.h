#pragma once

#include <string_view>

#include "engine/script.h"
#include "fingers.h"
#include "game/forward.h"

/// What a player does with keys and windows, touch by touch. Each is one try: what is not on the screen is not touched.
class Hands {
 public:
  using Script = engine::Script;

  Hands(Fingers& fingers, const game::world::WorldRoot& world, const game::player::Inventory& bag);

  Script Wait(float seconds);
  Script Tap(engine::Point place);
  Script Tap(std::string_view feature, std::string_view part, int index = 0);
  Script Hold(float seconds, std::string_view feature, std::string_view part = "Face", int index = 0);

  Script HoldPad(float seconds);  ///< the left one

  // With a box of the bag, which he opens for it.
  Script Eat(int box);
  Script Wield(int box);
  Script Throw(int box, int side);  ///< -1, 1, or 0 for where he stands: into the pan, into the chest
  Script Wash(int box, std::string_view slip, int row = 0);  ///< a slip of its card, at a fountain
  Script CloseBag();

  Script Take(engine::Point name);  ///< of a thing on the ground
  Script KickUp();                  ///< the pan, or what lies beside him
  Script Cook();
  Script Fish(int rod);     ///< three cells away: by a full throw, and a flick when something bites
  Script Fetch(int place);  ///< out of the chest
  Script Warp(game::Stage to);
  Script ReadTheEnd();

 private:
  Script Finish();
  Script OpenBag();

  Fingers& fingers_;
  const game::world::WorldRoot& world_;
  const game::player::Inventory& bag_;
};

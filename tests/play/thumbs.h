#pragma once

#include "fighter.h"
#include "game/core/component_root.h"
#include "traveller.h"

/// Somebody who plays the running game with his thumbs.
class Thumbs {
 public:
  using Player = Skill;

  Thumbs(engine::Session& session, GameSystem::ComponentRoot& root, Skill skill);

  void Step();  ///< one step of the game

  const Fighter::Enemy* Foe() const { return fighter_.Foe(); }
  int Deaths() const { return traveller_.Deaths(); }

 private:
  engine::Session& session_;
  Fingers fingers_;
  Fighter fighter_;
  Traveller traveller_;
};

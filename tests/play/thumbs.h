#pragma once

#include "fighter.h"
#include "game/core/game_root.h"
#include "traveller.h"

/// Somebody who plays the running game with his thumbs. He may look at all of it, and changes it by touches alone.
class Thumbs {
 public:
  Thumbs(engine::Session& session, const game::GameRoot& root, Skill skill, Story story = Story::NONE);

  void Step();

  const Fighter::Enemy* Foe() const { return fighter_.Foe(); }
  int Deaths() const { return traveller_.Deaths(); }
  std::string_view Doing() const { return traveller_.Doing(); }
  bool IsAtHisTask() const { return traveller_.IsAtHisTask(); }
  bool IsDone() const { return traveller_.IsDone(); }  ///< with all that his story asks of him
  bool IsStuck() const { return traveller_.IsStuck(); }
  std::string Report() const;  ///< where he is, at what, and how he fares

 private:
  engine::Session& session_;
  const game::GameRoot& root_;
  Fingers fingers_;
  Fighter fighter_;
  Traveller traveller_;
};

#pragma once

#include "fingers.h"
#include "game/forward.h"
#include "guide.h"
#include "skill.h"

/// The player between his fights: his way, his bag, keys and deaths.
class Traveller {
 public:
  Traveller(Fingers& fingers, GameSystem::ComponentRoot& root, Skill skill);

  bool Attend();  ///< to what comes before any fight; whether that has his thumbs in this step
  int Way();      ///< 1: on, -1: back
  void Walk();

  int Deaths() const { return deaths_; }

 private:
  void Open();
  void UseBag();
  void PullSword();

  Fingers& fingers_;
  GameSystem::ComponentRoot& root_;
  GameSystem::World2D::PhantomObject::Player::Model::PlayerModel& player_;
  const Skill skill_;
  Guide guide_;
  int wait_ = 0;
  int pull_ = 0;
  int deaths_ = 0;
};

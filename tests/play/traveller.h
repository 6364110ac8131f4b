#pragma once

#include <deque>
#include <string>

#include "bag.h"
#include "story.h"

/// The player between his fights: his way, his bag, keys and deaths.
class Traveller {
 public:
  Traveller(Fingers& fingers, const game::GameRoot& root, Skill skill, Story story);

  bool Attend();  ///< to what comes before any fight; whether that has his thumbs in this step
  int Way();      ///< 1: on, -1: back
  void Walk();

  int Deaths() const { return deaths_; }
  std::string_view Doing() const { return tasks_.empty() ? "going on" : std::string_view(tasks_.front().What); }
  bool IsAtHisTask() const { return TaskHere() && Here() == TaskHere()->Place(); }
  bool IsDone() const { return tasks_.empty(); }
  bool IsStuck() const;  ///< he has been on one stage, or on his way, for longer than anybody would

 private:
  engine::Script NextErrand();
  engine::Script Watch();
  const Task* TaskHere() const;
  Guide::Spot Here() const;
  Guide::Spot Goal() const;
  bool IsGentle() const;
  bool IsCalm() const;

  Fingers& fingers_;
  const game::GameRoot& root_;
  const Bag::Player& player_;
  const Skill skill_;
  Guide guide_;
  Hands hands_;
  Bag bag_{hands_, player_, skill_};
  std::deque<Task> tasks_;
  engine::Script errand_;  // has his thumbs until it ends
  game::Stage stage_{};
  int arrived_ = 0;  // the step in which he came there
  bool isDead_ = false;
  int deaths_ = 0;
};

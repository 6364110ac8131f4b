#pragma once

#include "chest.h"
#include "fish_point.h"
#include "fountain.h"
#include "grow_leaf.h"
#include "skillet.h"
#include "trap_list.h"

namespace game::stage::view {

/// The boards that bar both ends of the field in which the player fights the keeper of the beach.
class JointLock {
 public:
  explicit JointLock(engine::Node& world);

  void Follow(const StageLogic& logic);
  void Hide();

 private:
  Thing left_;
  Thing right_;
};

/// The posts over which the player throws a hook to climb two rows or more.
class ClimbingPosts {
 public:
  explicit ClimbingPosts(engine::Node& world) : posts_(world) {}

  void FollowStage(const StageLogic& logic);

 private:
  struct Post : Thing {
    Post(engine::Node& world, int index);
  };

  engine::Slots<Post, 32> posts_;
};

/// Arrows where a step back leads to a place that the player would miss, or out of a dead end. The way out of one is
/// only shown to whoever is in it: to others it would look like the way in.
class BackArrows {
 public:
  explicit BackArrows(engine::Node& world) : arrows_(world) {}

  void FollowStage(const StageLogic& logic);
  void FollowStep(const StageLogic& logic);

 private:
  struct Arrow : Thing {
    Arrow(engine::Node& world, int index);

    int DeadEnd = 0;  ///< the field out of which it leads, or -1
  };
  engine::Slots<Arrow, 8> arrows_;
};

/// The plate in which the last sword sticks, and that sword.
class LastPullSword {
 public:
  explicit LastPullSword(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void PinSword(bool isShown);

 private:
  Thing plate_;
  Thing sword_;
};

/// The radio on the shore, which the keeper of the beach switches on and off.
class BeachRadio {
 public:
  explicit BeachRadio(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void Play(bool isOn, float masterVolume);  ///< the volume is only logged

 private:
  Thing radio_;
};

/// All that stands on a stage, as it is seen.
class StageObject {
 public:
  explicit StageObject(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void FollowStep(const StageLogic& logic);
  void FollowPlayer(const StageLogic& logic);  ///< to his cell, also when no step has led him there
  void HideAshSwordGate();
  void FollowMonument(const StageLogic& logic);

  Thing StartPoint;
  Thing Lamp;  ///< with a flag, once the player has passed it
  Thing RecallPoint;
  Thing Monument;
  view::ClimbingPosts ClimbingPosts;
  view::BackArrows BackArrows;
  view::JointLock JointLock;
  view::FishPoint FishPoint;
  TrapList Trap;
  view::BeachRadio BeachRadio;
  view::GrowLeaf GrowLeaf;
  view::LastPullSword LastPullSword;
  view::Fountain Fountain;
  view::Skillet Skillet;
  view::Chest Chest;

 private:
  Thing endPointA_;
  Thing endPointB_;
  Thing boardA_;
  Thing boardB_;
  Thing gate_;
  Thing gateFront_;  // before the player who stands in the gate
  bool isFlagUp_ = false;
};

}  // namespace game::stage::view

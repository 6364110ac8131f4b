#pragma once

#include "chest.h"
#include "fish_point.h"
#include "fountain.h"
#include "grow_leaf.h"
#include "skillet.h"
#include "trap_list.h"

namespace game::stage::view {

/// The boards that bar the ways out of a keeper's field.
class JointLock {
 public:
  explicit JointLock(engine::Node& world);

  void Follow(const StageLogic& logic, float shiftX, float shiftY);  ///< the left one is shifted
  void Hide();

 private:
  Thing left_;
  Thing right_;
};

/// The posts at which one climbs two rows.
class ClimbingPosts {
 public:
  explicit ClimbingPosts(engine::Node& world) : piles_(world) {}

  void FollowStage(const StageLogic& logic);

 private:
  struct Pile : Thing {
    Pile(engine::Node& world, int index);
  };
  engine::Slots<Pile, 32> piles_;
};

/// An arrow shows where a step back leads down into a pit or up onto a road of its own, and another one where it leads
/// out again. From elsewhere it is paler: the step begins where it stands.
class WayDown {
 public:
  explicit WayDown(engine::Node& world) : arrows_(world) {}

  void FollowStage(const StageLogic& logic);
  void FollowStep(const StageLogic& logic);

 private:
  struct Arrow : Thing {
    Arrow(engine::Node& world, int index);

    int FieldIndex = 0;
  };
  engine::Slots<Arrow, 8> arrows_;
};

/// The last sword's place, and the sword once it stands there.
class LastPullSword {
 public:
  explicit LastPullSword(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void PinSword(bool isShown);

 private:
  Thing plate_;
  Thing sword_;
};

/// The radio on the shore. It asks when it is to play and nothing can be heard.
class BeachRadio {
 public:
  explicit BeachRadio(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void Play(bool play, float masterVolume);

 private:
  Thing radio_;
};

/// All that stands on a stage, as it is seen.
class StageObject {
 public:
  explicit StageObject(engine::Node& world);

  void FollowStage(const StageLogic& logic);
  void FollowStep(const StageLogic& logic);
  void HideInjectionGate();
  void FollowMonument(const StageLogic& logic);  ///< also when the rabbit's sword is gone

  Thing StartPoint;
  Thing Lamp;  ///< its flag stays up once he has been there
  Thing RecallPoint;
  Thing Monument;
  view::ClimbingPosts ClimbingPosts;
  view::WayDown WayDown;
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
  Thing gateFront_;  // before whoever stands in it
  bool isFlagUp_ = false;
};

}  // namespace game::stage::view

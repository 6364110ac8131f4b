#pragma once

#include <vector>

#include "engine/tween.h"
#include "game/core/names.h"
#include "game/effect/effect_set.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

/// Shows on the ground where the shots of an ability will land, and which defences they pass.
class TargetMark {
 public:
  explicit TargetMark(const Model::PlayerModel& player) : player_(player) {}

  void Animation_SyncCharge(ENUM::PlayersAbility ability) { Show(ability, "VISUALIZE"); }
  void Animation_SyncGrid(ENUM::PlayersAbility ability) { Show(ability, "WAIT"); }
  void Unvisible();

 private:
  static constexpr int kLength = 8;

  void Show(ENUM::PlayersAbility ability, std::string_view state);

  const Model::PlayerModel& player_;
  Effect::EffectSet marks_{"TargetMark", kLength, STATIC::ZLAYER_STAGE_FRONT_OBJECT};
  Effect::EffectSet tags_{"TargetMark", kLength, STATIC::ZLAYER_STAGE_FRONT_OBJECT - 50};
  std::vector<paper::Effect*> shown_;
};

/// What is left of the player's guard, while he holds it.
class GuardValue {
 public:
  explicit GuardValue(engine::Node& player);

  void SetUpdateGuard(bool isGuard, int number, int max);
  void SetUnvisible();

 private:
  engine::Node place_;
  paper::Effect icon_;
  paper::Effect fill_;
  paper::Effect number_;
  engine::Tween alpha_{place_, &engine::Node::Alpha};
  engine::Tween rise_{place_, &engine::Node::Y};
};

}  // namespace GameSystem::World2D::PhantomObject::Player::View

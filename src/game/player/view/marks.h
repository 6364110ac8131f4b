#pragma once

#include <vector>

#include "engine/tween.h"
#include "game/core/names.h"
#include "game/effect/effect_set.h"
#include "game/forward.h"
#include "game/world/gauges.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

/// Shows on the ground where the shots of an ability will land, and which defences they pass.
class TargetMark {
 public:
  explicit TargetMark(const Model::PlayerModel& player) : player_(player) {}

  void Animation_SyncCharge(ENUM::PlayersAbility ability) { Show(ability, "VISUALIZE"); }
  void Unvisible();

 private:
  static constexpr int kLength = 8;

  void Show(ENUM::PlayersAbility ability, std::string_view state);

  const Model::PlayerModel& player_;
  Effect::EffectSet marks_{"TargetMark", kLength, STATIC::ZLAYER_STAGE_FRONT_OBJECT};
  Effect::EffectSet tags_{"TargetMark", kLength, STATIC::ZLAYER_STAGE_FRONT_OBJECT - 50};
  std::vector<paper::Effect*> shown_;
};

constexpr float kBarDepth = STATIC::ZLAYER_EFFECT_FRONT - 100;

/// Fills while he charges, or holds something down.
class ChargeBar {
 public:
  explicit ChargeBar(engine::Node& player) : place_(player, {}, kBarDepth), bar_(place_, "ChargeBar") {}

  void Animation(float timeLength, bool whiteBlink);  ///< it may flash once it is full
  void SetUnvisible() { bar_.SetUnvisible(); }
  bool IsFilling() const { return bar_.IsMoving(); }

 private:
  engine::Node place_;
  ComponentView::Bar bar_;
};

/// Empties until he is free again.
class DelayBar {
 public:
  explicit DelayBar(engine::Node& player) : place_(player, {}, kBarDepth), bar_(place_, "DelayBar") {}

  void Animation(float timeLength) { bar_.SetAnimation(timeLength, false); }
  void SetUnvisible() { bar_.SetUnvisible(); }

 private:
  engine::Node place_;
  ComponentView::Bar bar_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::View

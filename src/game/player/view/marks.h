#pragma once

#include <string_view>
#include <vector>

#include "game/effect/effect_set.h"
#include "game/forward.h"
#include "game/world/gauges.h"

namespace game::player::view {

/// Shows on the ground where the shots of an ability land.
class TargetMark {
 public:
  TargetMark(const stage::StageLogic& stage, const Grid& grid) : stage_(stage), grid_(grid) {}

  void ShowCells(PlayersAbility ability);     ///< of the blow that the player strikes now, and which defences it passes
  void ShowReach(int columns, bool isShort);  ///< of his next blow, 0 without one; `isShort`: it would miss
  void Hide();

 private:
  static constexpr int kLength = 8;

  bool Mark(int x, int y, std::string_view state);  ///< false where there is no ground, or no mark is left

  const stage::StageLogic& stage_;
  const Grid& grid_;
  effect::EffectSet marks_{"TargetMark", kLength, kFrontObjectDepth};
  effect::EffectSet tags_{"TargetMark", kLength, kFrontObjectDepth - 50};
  std::vector<paper::Effect*> shown_;
};

constexpr float kBarDepth = kEffectDepth - 100;

/// Fills while the player charges, or while something is held down. Words tell whoever holds on for too long to let go.
class ChargeBar {
 public:
  ChargeBar(engine::Node& player, const DataRoot& data);

  void Play(float seconds, bool flashes);  ///< `flashes`: once it is full
  /// Soon after so many seconds, words tell the player to let go, at one of the places that effects.txt names.
  void AwaitRelease(float seconds, std::string_view place = "BELOW");
  void Hide();
  bool IsShown() const { return bar_.IsMoving() || letGo_.IsPlaying(); }

 private:
  void OnLate();

  const DataRoot& data_;
  engine::Node place_;
  world::Bar bar_;
  paper::Effect letGo_;
  engine::CountTimer late_;
  std::string_view wordsPlace_;
};

/// Empties until the player is free again.
class DelayBar {
 public:
  explicit DelayBar(engine::Node& player) : place_(player, {}, kBarDepth), bar_(place_, "DelayBar") {}

  void Play(float seconds);
  void Hide() { bar_.Hide(); }

 private:
  engine::Node place_;
  world::Bar bar_;
};

}  // namespace game::player::view

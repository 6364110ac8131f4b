#pragma once

#include "game/core/data_asset_ability.h"
#include "game/paper/effect.h"
#include "game/player/logic/answer.h"

namespace game::enemy::view {

/// A ring over an enemy that is about to strike. It closes, and shines when it is time to answer the blow: by a flick,
/// which parries it, or by a step back when the player's weapon cannot parry it.
class AnswerCue : public engine::Component {
 public:
  AnswerCue(const EnemyLogic& logic, engine::Node& enemy);

  void OnCharge();
  void Hide();
  bool IsNow() const { return isNow_; }  ///< the time to answer has come; for tests, which see no ring

 private:
  void OnFrame(float seconds) override;
  float UntilBlow() const;  ///< infinite when no blow comes
  float EarlierBy(const player::Answer& answer) const;
  bool IsPlayerBusy(bool parries, float untilBlow) const;
  engine::Point PlaceOverEnemy() const;

  const EnemyLogic& logic_;
  const engine::Node& enemy_;
  paper::Effect sign_;
  const DataAsset_EnemysAbility* ability_ = nullptr;
  float time_ = 0;    // since the enemy began to charge
  float charge_ = 0;  // how long it charges
  bool isNow_ = false;
  bool isClosed_ = false;  // an answer parries or dodges the blow now; before that, a step back can only outrun it
};

}  // namespace game::enemy::view

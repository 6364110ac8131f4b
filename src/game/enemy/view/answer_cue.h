#pragma once

#include "game/core/data_asset_ability.h"
#include "game/paper/effect.h"
#include "game/player/logic/answer.h"

namespace game::enemy::view {

/// A ring that closes over an enemy who strikes, and shines when it is time to meet his blow: by a flick, or by a step
/// back with a weapon that cannot parry it.
class AnswerCue : public engine::Component {
 public:
  AnswerCue(const EnemyLogic& logic, engine::Node& enemy);

  void OnCharge();
  void Hide();
  bool IsNow() const { return isNow_; }

 private:
  void OnFrame(float seconds) override;
  float UntilBlow() const;  ///< none: infinite
  float AheadOf(const player::Answer& answer) const;
  engine::Point PlaceOverEnemy() const;

  const EnemyLogic& logic_;
  const engine::Node& enemy_;
  paper::Effect sign_;
  const DataAsset_EnemysAbility* ability_ = nullptr;
  float time_ = 0;    // since he began to wind up
  float charge_ = 0;  // until he strikes
  bool isNow_ = false;
  bool isClosed_ = false;  // from then on a step back is a dodge, and not only a way out of reach
};

}  // namespace game::enemy::view

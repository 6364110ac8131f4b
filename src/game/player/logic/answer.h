#pragma once

#include "game/forward.h"

namespace game::player {

/// How the player meets a blow with the weapon in his hand, and how long before it lands he may begin.
struct Answer {
  enum class By { NOTHING, PARRY, DODGE };

  By With = By::NOTHING;
  float Seconds = 0;
  float AwayTime = 0;  // after a step back, until he has left his place
};

/// While a combo goes on, a flick may be its next blow instead of a parry.
Answer AnswerTo(const PlayerParts& player, const DataAsset_EnemysAbility& blow, bool flickStrikes = false);

bool ParriesByFlick(const PlayerParts& player);  ///< with what he holds now

/// How long a flick's parry holds against a kind of blow: half as long against a thrust, longer against a heavy one.
float ParryTime(AttackElement element, float effectTime);

/// What the parry that begins now is worth: against the blow that threatens him, else against a common one.
float ParryTime(const PlayerParts& player);

}  // namespace game::player

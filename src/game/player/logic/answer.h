#pragma once

#include "game/forward.h"

namespace game::player {

/// How the player can meet a blow with the weapon in his hand.
struct Answer {
  enum class By { NOTHING, PARRY, DODGE };

  By With = By::NOTHING;
  float Seconds = 0;   ///< how long before the blow lands he may begin
  float AwayTime = 0;  ///< seconds from the start of a step back until he has left his cell
};

/// `flickStrikes`: while a combo goes on, a flick is its next blow instead of a parry.
Answer AnswerTo(const PlayerParts& player, const DataAsset_EnemysAbility& blow, bool flickStrikes = false);

bool ParriesByFlick(const PlayerParts& player);  ///< with the weapon in his hand

/// How long a flick's parry holds against a kind of blow: a quick `THRUST` is hard to catch, a heavy `BLOW` easy.
float ParryTime(AttackElement element, float effectTime);

/// How long the parry that begins now holds against the blow that threatens him, or against a common one.
float ParryTime(const PlayerParts& player);

}  // namespace game::player

#include "answer.h"

#include <algorithm>

#include "dodge.h"
#include "game/core/data_asset_item.h"
#include "game/enemy/threat.h"
#include "game/names/combat.h"
#include "grid.h"
#include "parameter.h"
#include "parry.h"
#include "player_parts.h"
#include "weapon_drawn.h"

namespace game::player {

bool ParriesByFlick(const PlayerParts& player) {
  const DataAsset_Player& weapon = player.Parameter.Weapon();
  const bool drawn = player.WeaponDrawn.IsOn();
  const auto left = drawn ? weapon.INPUT_ON_LFLICK_DEFAULT : weapon.INPUT_OFF_LFLICK_DEFAULT;
  const auto right = drawn ? weapon.INPUT_ON_RFLICK_DEFAULT : weapon.INPUT_OFF_RFLICK_DEFAULT;
  return left == PlayersAbility::FlickParry || right == PlayersAbility::FlickParry;
}

Answer AnswerTo(const PlayerParts& player, const DataAsset_EnemysAbility& blow, bool flickStrikes) {
  if (!flickStrikes && !blow.ONHIT_IGNORE_PARRY && ParriesByFlick(player)) {
    return {Answer::By::PARRY, ParryTime(blow.ATTACK_ELEMENT, player.Parameter.ParryTime())};
  }
  const float dodge = player.Parameter.DodgeTime();
  if (blow.ONHIT_IGNORE_DOGE || dodge <= 0) return {};
  const float away = player.Parameter.StepBackwardTime(player.WeaponDrawn.IsOn()) * DashShare(MoveCategory::BACKWARD);
  return {Answer::By::DODGE, player.Dodge.WindowOf(dodge, away), away};
}

float ParryTime(AttackElement element, float effectTime) {
  constexpr float kOneStep = 0.0167f, kThrustShare = 0.5f, kBlowShare = 1.5f;
  const float effect = std::max(effectTime, kOneStep);
  if (element == AttackElement::THRUST) return std::max(effect * kThrustShare, kOneStep);
  return element == AttackElement::BLOW ? effect * kBlowShare : effect;
}

float ParryTime(const PlayerParts& player) {
  const DataAsset_EnemysAbility* const threat = enemy::FindThreat(player.Enemies);
  return ParryTime(threat ? threat->ATTACK_ELEMENT : AttackElement::NONE, player.FlickParry.EffectTime());
}

}  // namespace game::player

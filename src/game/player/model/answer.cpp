#include "answer.h"

#include <algorithm>

#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "player_parts.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

using ENUM::AttackElement;

bool ParriesByFlick(const PlayerParts& player) {
  const DataAsset_Player& weapon = player.Data.GetPlayer(player.Parameter.ItemName());
  const bool drawn = player.AttackToggle.State_Toggle();
  const auto left = drawn ? weapon.INPUT_ON_LFLICK_DEFAULT : weapon.INPUT_OFF_LFLICK_DEFAULT;
  const auto right = drawn ? weapon.INPUT_ON_RFLICK_DEFAULT : weapon.INPUT_OFF_RFLICK_DEFAULT;
  return left == ENUM::PlayersAbility::FlickParry || right == ENUM::PlayersAbility::FlickParry;
}

Answer ToAnswer(const PlayerParts& player, const DataAsset_EnemysAbility& blow, bool flickStrikes) {
  if (!flickStrikes && !blow.ONHIT_IGNORE_PARRY && blow.ATTACK_ELEMENT != AttackElement::BLADE &&
      ParriesByFlick(player)) {
    return {Answer::By::PARRY, ToParryTime(blow.ATTACK_ELEMENT, player.Parameter.Parry_TimeLength())};
  }
  const float dodge = player.Parameter.Dodge_TimeLength();
  if (blow.ONHIT_IGNORE_DOGE || dodge <= 0) return {};
  const float away = player.Parameter.MoveBackward_TimeLength(player.AttackToggle.State_Toggle()) *
                     Grid::DashShare(ENUM::MoveCategory::BACKWARD);
  return {Answer::By::DODGE, player.Dodge.ToWindow(dodge, away), away};
}

float ToParryTime(AttackElement element, float effectTime) {
  constexpr float kShortest = 0.0167f, kThrustShare = 0.5f, kBlowShare = 1.5f;
  const float effect = std::max(effectTime, kShortest);
  if (element == AttackElement::THRUST) return std::max(effect * kThrustShare, kShortest);
  return element == AttackElement::BLOW ? effect * kBlowShare : effect;
}

float ToParryTime(const PlayerParts& player) {
  const DataAsset_EnemysAbility* const threat = Enemy::FindThreat(player.Enemy);
  return ToParryTime(threat ? threat->ATTACK_ELEMENT : AttackElement::NONE, player.FlickParry.EffectTimeLength());
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model

#include "mark_look.h"

#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_root.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/names/text_id.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"

namespace game::enemy::view {

engine::Colour DamageColour(int bulletDamage, const DataAsset_EnemysAbility* ability,
                            const player::PlayerParts& player) {
  constexpr float kSmall = 0.35f;  // of the HP that the player has left
  const paper::EffectPlan& marks = paper::Kit::Get().Effects()["EnemyTargetMark"];
  if (player.Guard.IsGuarding() && ability && !ability->ONHIT_IGNORE_GUARD) {
    const int left = ability->ONHIT_FORCE_GUARD_BREAK ? 0 : player.Guard.Amount() - bulletDamage;
    return marks.Colour(left > 1 ? "GUARD_SAFETY" : "GUARD_BREAK");  // 1 could hardly stop another blow
  }
  const int hp = player.HP.Current();
  if (bulletDamage >= hp) return marks.Colour("DEADLY_COLOR");
  const float share = static_cast<float>(bulletDamage) / static_cast<float>(hp);
  return marks.Colour(share < kSmall ? "SMALL_DAMAGE" : "NORMAL_DAMAGE");
}

bool IsAimed(const DataAsset_EnemysAbility& ability) {
  return ability.ATTACK_ELEMENT == AttackElement::RANGED && !ability.SHOT.empty() &&
         ability.SHOT.front().SHOOT_EFFECT_ID != ShootEffect::STRAIGHT_ARROW;
}

std::string_view TagOf(const DataAsset_EnemysAbility& ability, const DataRoot& data) {
  using enum TextID;
  const bool guard = ability.ONHIT_IGNORE_GUARD, parry = ability.ONHIT_IGNORE_PARRY;
  if (!guard && !parry) return {};
  return data.TextOf(guard && parry ? MARKER_TAG_PENETRATE : guard ? MARKER_TAG_IGNORE_GUARD : MARKER_TAG_IGNORE_PARRY);
}

}  // namespace game::enemy::view

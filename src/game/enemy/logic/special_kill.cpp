#include "special_kill.h"

#include "engine/log.h"
#include "game/core/bullet.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "hp.h"

namespace game::enemy {

namespace {

/// Whether a blow is too weak, but would do if it were `times` times as strong.
bool FellsInOneBlow(int damage, int times, int hp) { return damage < hp && times * damage >= hp; }

int DamageToTree(const EnemyLogic& enemy, const Bullet& bullet, int damage) {
  damage *= bullet.Damage.TreeDamageRate;
  const AttackElement element = bullet.OnHit.AttackElement;
  const bool cuts = element == AttackElement::BLADE || element == AttackElement::SLASH;
  const int hp = enemy.HP.Current();
  return cuts && enemy.Enemies.Data.ItemOf(bullet.OnHit.AttackWeapon).FELLS_TREES && FellsInOneBlow(damage, 16, hp)
             ? hp
             : damage;
}

int DamageToRock(const EnemyLogic& enemy, const Bullet& bullet, int damage) {
  const int rate = bullet.Damage.RockDamageRate;
  if (enemy.ID() == Enemy::BOSS_MAGMAMINE_GIGANTHAMMER) {  // half of the bonus against rocks counts for him
    return engine::Nearest((static_cast<float>(rate - 1) * 0.5f + 1) * static_cast<float>(damage));
  }
  damage *= rate;
  if (bullet.OnHit.AttackElement == AttackElement::BLOW &&
      enemy.Enemies.Data.ItemOf(bullet.OnHit.AttackWeapon).BREAKS_ROCKS &&
      FellsInOneBlow(damage, 2, enemy.HP.Current())) {
    engine::LogInformation("RockCritical");
    return enemy.HP.Current();
  }
  engine::LogInformation("RockHit");
  return damage;
}

}  // namespace

bool IsRightTool(const DataAsset_Enemy& thing, const Bullet& bullet) {
  return (bullet.Damage.TreeDamageRate > 1 && thing.IS_TREE) || (bullet.Damage.RockDamageRate > 1 && thing.IS_ROCK);
}

int DamageOf(const EnemyLogic& enemy, const Bullet& bullet, int damage) {
  const Parameters& kind = enemy.Parameter;
  if (bullet.Damage.TreeDamageRate > 1 && kind.IS_TREE) damage = DamageToTree(enemy, bullet, damage);
  if (bullet.Damage.RockDamageRate > 1 && kind.IS_ROCK) damage = DamageToRock(enemy, bullet, damage);
  return kind.IS_MIMI ? damage * bullet.Damage.MimiDamageRate : damage;
}

bool PiercesRepel(const DataAsset_Enemy& enemy, const Bullet& bullet) {
  return IsRightTool(enemy, bullet) || (bullet.Damage.MimiDamageRate > 1 && enemy.IS_MIMI);
}

}  // namespace game::enemy

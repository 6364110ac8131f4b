#include "special_kill.h"

#include <algorithm>
#include <iterator>

#include "engine/learnt_names.h"
#include "engine/log.h"
#include "engine/number.h"
#include "logic_root.h"

namespace game::enemy {

using enum Enemy;

namespace {

constexpr Enemy kTrees[] = {BARRICADE_TREE,
                            engine::Named<Enemy>("BARRICADE_PLACTICE_TREE"),
                            BARRICADE_CROPS_TREE,
                            BARRICADE_APPLE_TREE_SINGLE,
                            BARRICADE_APPLE_TREE_DOUBLE,
                            BARRICADE_CROPS_APPLE_TREE_SINGLE,
                            BARRICADE_CROPS_APPLE_TREE_DOUBLE,
                            BARRICADE_BIG_TREE_COLLAPSE_L,
                            BARRICADE_BIG_TREE_COLLASPE_R,
                            BARRICADE_BIG_TREE_BRIDGE,
                            BARRICADE_CROPS_BIG_TREE_COLLASPE_R,
                            BARRICADE_COCONUT_SINGLE,
                            BARRICADE_COCONUT_DOUBLE,
                            BARRICADE_COCONUT_RIGHT_SINGLE,
                            BARRICADE_COCONUT_RIGHT_DOUBLE,
                            BARRICADE_CROPS_COCONUT_RIGHT_SINGLE,
                            BARRICADE_CROPS_COCONUT_RIGHT_DOUBLE,
                            BARRICADE_CROPS_BAMBOO,
                            LOG_LV1_TYPE_WAIT,
                            LOG_LV2_TYPE_WAIT,
                            LOG_LV3_TYPE_WAIT,
                            LOG_LV3_TYPE_BIG};
constexpr ItemName kTreeTools[] = {ItemName::GREAT_SWORD, ItemName::CLAYMORE, ItemName::CATANA,
                                   ItemName::CATANA_DANDARA, ItemName::TREE_AXE};

constexpr Enemy kRocks[] = {BARRICADE_SHELL_STONE_WALL, BARRICADE_ROCK_DEFAULT, BARRICADE_ROCK_TRAP,
                            BARRICADE_ROCK_SALT,        BOSS_BIG_ROCK,          BOSS_MAGMAMINE_GIGANTHAMMER};
constexpr ItemName kRockTools[] = {ItemName::CLAYMORE,    ItemName::TREE_STICK,  ItemName::LOG,
                                   ItemName::BIG_LOG,     ItemName::TREE_AXE,    ItemName::GREAT_SWORD,
                                   ItemName::WOOD_HAMMER, ItemName::IRON_HAMMER, ItemName::PILE_BUNKER};

constexpr Enemy kMimis[] = {
    SLIME_BLACK_DONTMOVE,        SLIME_BLACK_NORMAL,        SLIME_WHITE_LINK,          SLIME_WHITE_DONTMOVE,
    SLIME_BLACK_HUNGRY,          SLIME_BLACK_HUNGRY_BIGHP,  SLIME_TOWER_HUNGRY_R4,     SLIME_TOWER_DONTMOVE_SMALL,
    SLIME_TOWER_DONTMOVE_BIG,    SLIME_TOWER_EATEREATER,    BOSS_ASHDRIFT_CLAYMORE,    BOSS_DARKFOREST_ARCHER,
    BOSS_RUINCASTLE_GREATSHIELD, BOSS_WHITE_SLIME_PRINCESS, BOSS_SHARKBEACH_TWINLANCE, BOSS_MAGMAMINE_GIGANTHAMMER,
    BOSS_AUTUMNFIELD_VARAZAREER, BOSS_SHELL_FLAME,          LONG_SWORD_LV3_TYPE_ASH};

template <class Row, class Name>
bool Contains(const Row& row, Name name) {
  return std::ranges::find(row, name) != std::end(row);
}

/// A blow that falls short still fells what it comes near to, if `reach` times its damage would do it.
bool FellsInOneBlow(int damage, int reach, int hp) { return hp > 1 && damage < hp && reach * damage >= hp; }

int KillTree(const Bullet& bullet, int damage, int hp) {
  damage *= bullet.Damage.TreeDamageRate;
  const AttackElement element = bullet.OnHit.AttackElement;
  const bool cuts = element == AttackElement::BLADE || element == AttackElement::SLASH;
  return cuts && Contains(kTreeTools, bullet.OnHit.AttackWeapon) && FellsInOneBlow(damage, 16, hp) ? hp : damage;
}

int KillRock(const LogicRoot& enemy, const Bullet& bullet, int damage) {
  const int rate = bullet.Damage.RockDamageRate;
  if (enemy.ID() == BOSS_MAGMAMINE_GIGANTHAMMER) {
    return engine::Nearest((static_cast<float>(rate - 1) * 0.5f + 1) * static_cast<float>(damage));
  }
  damage *= rate;
  if (bullet.OnHit.AttackElement == AttackElement::BLOW && Contains(kRockTools, bullet.OnHit.AttackWeapon) &&
      FellsInOneBlow(damage, 2, enemy.HP.Current())) {
    engine::LogInformation("RockCritical");
    return enemy.HP.Current();
  }
  engine::LogInformation("RockHit");
  return damage;
}

}  // namespace

bool IsTree(Enemy enemy) { return Contains(kTrees, enemy); }

bool IsRock(Enemy enemy) { return Contains(kRocks, enemy); }

bool IsMimi(Enemy enemy) { return Contains(kMimis, enemy); }

int DamageOf(const LogicRoot& enemy, const Bullet& bullet, int damage) {
  if (bullet.Damage.TreeDamageRate > 1 && IsTree(enemy.ID())) damage = KillTree(bullet, damage, enemy.HP.Current());
  if (bullet.Damage.RockDamageRate > 1 && IsRock(enemy.ID())) damage = KillRock(enemy, bullet, damage);
  return IsMimi(enemy.ID()) ? damage * std::max(1, bullet.Damage.MimiDamageRate) : damage;
}

bool IsUnrepelled(Enemy enemy, const Bullet& bullet) {
  const bool shellWeapon =
      bullet.OnHit.AttackWeapon >= ItemName::SHELL_SWORD && bullet.OnHit.AttackWeapon <= ItemName::SHELL_MAGRO;
  return (bullet.Damage.TreeDamageRate > 1 && IsTree(enemy)) || (bullet.Damage.RockDamageRate > 1 && IsRock(enemy)) ||
         ((bullet.Damage.MimiDamageRate > 1 || shellWeapon) && IsMimi(enemy));
}

}  // namespace game::enemy

#include "gift_table.h"

#include <algorithm>
#include <cassert>

#include "engine/number.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant {

using enum ENUM::Enchant;

namespace {

constexpr std::array<int, 10> kLevel{0, 1, 2, 3, 4, 5, 6, 7, 8, 9};
constexpr std::array<int, 10> kHundreds{0, 100, 200, 300, 400, 500, 600, 700, 800, 900};
constexpr std::array<int, 10> kSpeed{0, 10, 25, 50, 65, 80, 100, 115, 130, 150};
constexpr std::array<int, 10> kBoots{0, 5, 10, 25, 50, 65, 80, 100, 115, 150};
constexpr std::array<int, 10> kHalves{0, 50, 75, 87, 93, 95, 96, 97, 98, 99};
constexpr std::array<float, 10> kChargeTime{30, 15, 20, 25, 30, 35, 40, 45, 50, 60};
constexpr std::array<float, 10> kCounterTime{3, 3.2f, 3.4f, 3.6f, 3.8f, 4, 4.2f, 4.4f, 4.6f, 5};

const GiftWorth kWorth[] = {
    {USAGI_LINK},
    {SHELL_FLAME},
    {HP_S1, {0, 40, 100, 180, 240, 300, 380, 440, 500, 700}},
    {ATK_S1, {0, 20, 45, 70, 95, 125, 155, 200, 240, 300}},
    {GUARD_S1, {0, 25, 60, 100, 140, 180, 250, 300, 350, 500}},
    {MOVE_S1, kSpeed},
    {QUICK_S1, kSpeed},
    {MAGMA_BOOTS, kBoots},
    {SHADOW_WALK, kBoots},
    {GUARDIAN, {0, 300, 600, 900}},
    {HEAVY_TANK, {0, 400, 800, 1200}},
    {PON_PON, {0, -99, -99, -99, -99, -99, -99, -99, -99, -99}},
    {SOOTY_MAN, {0, 1, 2, 3, 5, 8, 13, 21, 34, 55}},
    {SOOTY_ATK, kLevel},
    {POISON, {0, 200, 280, 361, 442, 522, 602, 683, 764, 844}},
    {SLEEP, {0, 200, 210, 220, 240, 260, 280, 300, 350, 400}},
    {DRAIN, {0, 10, 20, 30, 40, 50, 60, 70, 80, 99}},
    {ARROW_ARMOR, kHalves},
    {ROCK_KILL, kLevel},
    {TREE_KILL, kLevel},
    {BOSS_KILL, kLevel},
    {QUICK_SHOT, {0, 50, 100, 150, 200, 250, 300, 350, 400, 450}},
    {SNIPER, {0, 0, 50, 90, 200, 250, 300, 350, 400, 450}},
    {SHIELD_BASH, {0, 100, 150, 200, 250, 300, 350, 400, 450, 500}},

    {CHARGE_CRIT, kHundreds, kChargeTime},
    {CHARGE_GUARD, kHundreds, kChargeTime},
    {CHARGE_PARRY, {0, 100, 100, 100, 100, 100, 100, 100, 100, 100}, {30, 20, 10, 7, 5, 4, 3, 2, 1, 0.5f}},
    {ENDURE, {}, {30, 30, 20, 15, 12, 8, 5, 3, 1, 0.25f}},

    {COUNTER_DAMAGE, {300, 300, 400, 500, 600, 700, 800, 900, 1000, 1500}, kCounterTime},
    {COUNTER_GUARD, {0, 40, 80, 120, 160, 200, 240, 280, 320, 500}, kCounterTime},
    {COUNTER_PARRY, {0, 80, 120, 160, 200, 240, 280, 320, 400, 600}, kCounterTime},
    {COMBO, {0, 5, 10, 15, 20, 25, 30, 35, 40, 50}, {0, 3, 3.2f, 3.4f, 3.6f, 3.8f, 4, 4.2f, 4.4f, 5}},
    {DANCING_EDGE, {0, 5, 5, 5, 10, 10, 10, 15, 15, 15}, {0, 3, 4.5f, 6, 6, 6, 6, 6, 6, 6}},

    {JUST_GUARD,
     {0, 20, 40, 60, 80, 100, 120, 140, 160, 180},
     {0, 0.1f, 0.13f, 0.16f, 0.19f, 0.22f, 0.25f, 0.28f, 0.31f, 0.33f}},
    {SHADOW_BLINK, {0, 25, 25, 25, 25, 25, 25, 25, 25, 25}, {0, 15, 30, 45, 45, 45, 45, 45, 45, 45}},
    {DANGER_SPEED, {0, 225, 225, 225, 225, 225, 225, 225, 225, 225}, {10, 10, 15, 20, 20, 20, 20, 20, 20, 20}},
    {LEAF_HIDE, {0, 100, 120, 140, 160, 180, 200, 220, 240, 300}, {0, 12, 16, 20, 24, 28, 32, 36, 40, 60}},
    {QUICK_MUSHROOM, {40}, {45}},  // eaten, they need no weapon that bears them
    {ARMOR_MUSHROOM, {}, {45}},

    {BERSERKER, {0, 200, 400, 600, 600, 600, 600, 600, 600, 600}},
    {FULL_HP_ARMOR, kHalves},
    {ADLENALIN, {0, 30, 55, 67, 73, 78, 83, 90, 95, 99}},
    {UTUSEMI, {0, 0, 50, 75, 87, 93, 95, 97, 98, 99}},
    {HARAPEKO, kLevel},
    {REGEN, {0, 50, 75, 87, 93, 95, 96, 97, 98, 100}},
    {ENCHANT_BIND, {0, 20, 30, 35, 40, 45, 50, 50, 50, 50}},
};

}  // namespace

const GiftWorth& WorthOf(ENUM::Enchant id) {
  const auto* const found = std::ranges::find(kWorth, id, &GiftWorth::ID);
  assert(found != std::end(kWorth) && "a gift without its row");
  return *found;
}

std::array<int, 2> ToldOf(ENUM::Enchant id, int level) {
  const GiftWorth& worth = WorthOf(id);
  const int value = worth.Value[static_cast<std::size_t>(level)];
  const int seconds = engine::Nearest(worth.Seconds[static_cast<std::size_t>(level)]);
  switch (id) {
    case HP_S1:
    case ATK_S1:
    case GUARD_S1:
    case MOVE_S1:
    case QUICK_S1: return {value, value - level * worth.Value[1]};  // more than so many single ones
    case GUARDIAN: return {value, value > 0 ? 50 : 0};
    case HEAVY_TANK: return {value, value > 0 ? 30 : 0};
    case SOOTY_MAN: return {value + 1, 0};
    case ROCK_KILL:
    case TREE_KILL:
    case BOSS_KILL:
    case QUICK_SHOT: return {level + 1, 0};
    case CHARGE_CRIT:
    case CHARGE_GUARD: return {seconds, level + 1};
    case CHARGE_PARRY:
    case ENDURE:
    case SHADOW_BLINK:
    case DANGER_SPEED:
    case LEAF_HIDE: return {seconds, 0};
    case POISON:
    case SLEEP:
    case SNIPER:
    case SHIELD_BASH:
    case HARAPEKO:
    case ENCHANT_BIND: return {};
    default: return {value, 0};
  }
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant

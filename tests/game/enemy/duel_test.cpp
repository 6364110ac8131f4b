#include "tests/play/duel.h"

#include <gtest/gtest.h>

#include "engine/random.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "tests/assets.h"

using namespace game;

namespace {

using enum Enemy;

/// Three fights, each with other luck, of five minutes at most.
void Expect(Duel::End end, Skill skill, Enemy keeper, ItemName weapon) {
  RealKit();
  for (const unsigned seed : {1u, 2u, 3u}) {
    engine::SeedRandom(seed);
    engine::Session session;
    Duel duel(session, RealData(), keeper, weapon, skill);
    EXPECT_EQ(duel.Fight(300), end) << engine::NameOf(weapon) << ", seed " << seed << ": " << duel.Report();
  }
}

struct Bout {
  Enemy Keeper;
  ItemName Weapon;  ///< of his land, or the one before
};

/// No gifts, no food, one life.
class DuelTest : public testing::TestWithParam<Bout> {};

TEST_P(DuelTest, AGoodPlayerWins) {
  for (const auto weapon : {GetParam().Weapon, ItemName::USAGI_SWORD_BUNNY}) {
    Expect(Duel::End::WON, Skill::GOOD, GetParam().Keeper, weapon);
  }
}

TEST_P(DuelTest, WhoOnlyTapsLoses) {
  for (const auto weapon : {GetParam().Weapon, ItemName::USAGI_SWORD_BUNNY}) {
    Expect(Duel::End::LOST, Skill::BEGINNER, GetParam().Keeper, weapon);
  }
}

constexpr Bout kBouts[] = {
    {BOSS_ASHDRIFT_CLAYMORE, ItemName::LONG_LANCE},        {BOSS_DARKFOREST_ARCHER, ItemName::TREE_AXE},
    {BOSS_RUINCASTLE_GREATSHIELD, ItemName::LARGE_SHIELD}, {BOSS_SHARKBEACH_TWINLANCE, ItemName::JAVELIN},
    {BOSS_MAGMAMINE_GIGANTHAMMER, ItemName::WOOD_HAMMER},  {BOSS_VALLEY_MIMIKIRIMARU, ItemName::BAMBOO_LANCE},
    {BOSS_AUTUMNFIELD_VARAZAREER, ItemName::HALBERD},      {BOSS_SHELL_FLAME, ItemName::HALBERD},
};
INSTANTIATE_TEST_SUITE_P(Keepers, DuelTest, testing::ValuesIn(kBouts),
                         [](const auto& bout) { return std::string(engine::NameOf(bout.param.Keeper)); });

TEST(VoidDuelTest, TheWeaponDecides) {
  for (const Skill skill : {Skill::GOOD, Skill::BEGINNER})
    Expect(Duel::End::WON, skill, BOSS_VOID_SWORD, ItemName::USAGI_SWORD_BUNNY);
  // A good one would turn back for the rabbit, who lies on this stage.
  for (const Skill skill : {Skill::HURRIED, Skill::BEGINNER})
    Expect(Duel::End::LOST, skill, BOSS_VOID_SWORD, ItemName::HALBERD);
}

}  // namespace

#include "barricade_ropes.h"

#include <algorithm>
#include <iterator>

#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/paper/kit.h"
#include "game/sound/se.h"
#include "game/stage/view/view_root.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade {

using Effect::RopeCatgeory;
using ENUM::ItemName;
using SoundSystem::EnumSE;
using SoundSystem::SE;

namespace {

constexpr float kFront = STATIC::ZLAYER_STAGE_FRONT_OBJECT;
constexpr float kBack = STATIC::ZLAYER_STAGE_BACK_OBJECT;

/// What an area's monument holds, and how its chains go round it.
struct Monument {
  ENUM::Enemy Name;
  ItemName Weapon;
  std::string_view State;
  struct {
    engine::Point Start, End;
  } Chains[4];
};

constexpr Monument kMonuments[] = {
    {ENUM::Enemy::BARRICADE_MONUMENT_ASHDRIFT,
     ItemName::SHELL_SWORD,
     "ASH_DRIFT",
     {{{11, 24}, {0, 25}}, {{4, 17}, {8, 19}}, {{1, 11}, {11, 12}}, {{8, 7}, {-11, 6}}}},
    {ENUM::Enemy::BARRICADE_MONUMENT_FOREST,
     ItemName::SHELL_BLADE,
     "BLADE_BOW",
     {{{11, 21}, {0, 25}}, {{4, 19}, {8, 19}}, {{3, 13}, {7, 11}}, {{5, 7}, {-11, 0}}}},
    {ENUM::Enemy::BARRICADE_MONUMENT_CASTLE,
     ItemName::STONE_WALL,
     "WALL",
     {{{0, 24}, {12, 19}}, {{-8, 20}, {8, 19}}, {{13, 13}, {-1, 12}}, {{-12, 6}, {8, 4}}}},
    {ENUM::Enemy::BARRICADE_MONUMENT_BEACH,
     ItemName::JAVELIN,
     "JABELIN",
     {{{10, 21}, {0, 25}}, {{7, 18}, {8, 19}}, {{4, 13}, {7, 11}}, {{3, 5}, {-11, 0}}}},
    {ENUM::Enemy::BARRICADE_MONUMENT_MAGMINE,
     ItemName::IRON_HAMMER,
     "HAMMER",
     {{{5, 16}, {-2, 21}}, {{3, 12}, {8, 19}}, {{-2, 8}, {7, 11}}, {{6, 1}, {-13, 0}}}},
    {ENUM::Enemy::BARRICADE_MONUMENT_BAMBOO,
     ItemName::CATANA,
     "CATANA",
     {{{10, 21}, {2, 19}}, {{7, 18}, {8, 16}}, {{4, 13}, {7, 11}}, {{3, 5}, {-11, 0}}}},
    {ENUM::Enemy::BARRICADE_MONUMENT_TOWER,
     ItemName::SKILLET,
     "SKILLET",
     {{{6, 14}, {-3, 11}}, {{1, 11}, {8, 19}}, {{-2, 8}, {7, 11}}, {{6, 1}, {-13, 0}}}},
    {ENUM::Enemy::BARRICADE_MONUMENT_USAGI,
     ItemName::NONE,
     "USAGI_BALL",
     {{{5, 10}, {-10, 3}}, {{-5, 12}, {12, 0}}, {{-8, 3}, {12, -1}}, {{10, 2}, {-10, -1}}}},
};

const Monument* MonumentOf(ENUM::Enemy name) {
  const auto* found = std::ranges::find(kMonuments, name, &Monument::Name);
  return found == std::end(kMonuments) ? nullptr : found;
}

}  // namespace

const Hanging kChainTypeA{RopeCatgeory::CHAIN, 12, {-20, -12}, {16, 27}, kFront};
const Hanging kChainTypeB{RopeCatgeory::CHAIN, 12, {-8, -5}, {10, 50}, kFront};
const Hanging kChainTypeC{RopeCatgeory::CHAIN, 9, {6, 7}, {-11, 49}, kBack};
const Hanging kChainTypeLink{RopeCatgeory::CHAIN_LINK, 12, {-8, -5}, {10, 50}, kFront};
const Hanging kLvyTypeA{RopeCatgeory::LVY, 12, {-20, -12}, {16, 27}, kFront};
const Hanging kLvyTypeB{RopeCatgeory::LVY, 12, {-8, -5}, {10, 50}, kFront};
const Hanging kLvyTypeC{RopeCatgeory::LVY, 9, {6, 7}, {-11, 49}, kBack};

void AI_Barricade_Hanging::OnLoad() {
  const engine::Point place{Logic().Grid.ViewX(), Logic().Grid.ViewY()};
  rope_ = View().Rope.SetCreateRope(hanging_.Category, hanging_.Joints, false, {place + hanging_.Start},
                                    {place + hanging_.End}, hanging_.LayerZ);
  After<&AI_Barricade_Hanging::SpriteHide>(0.1f);
}

/// From now on the rope is all that is seen.
void AI_Barricade_Hanging::SpriteHide() { View().EnemyAnimation.SpriteHide(); }

void AI_Barricade_Hanging::OnDead() {
  Effect::Rope& ropes = View().Rope;
  ropes.SetDisconnect_INDEX(rope_, 6);
  ropes.SetAddForce(rope_, 5, 1600);
  ropes.SetAddForce(rope_, 7, 1600);
}

void AI_Barricade_AshDriftPile::OnDead() {
  for (auto& slot : Logic().Manager.EnemyList) {
    if (slot.Logic.ID() != ENUM::Enemy::BOSS_ASHDRIFT_CLAYMORE || slot.Logic.HP.Current() <= 0) continue;
    return BreakChain(slot.View);
  }
}

/// No blow breaks two chains.
AI_Barricade_Monument::AI_Barricade_Monument(Logic::LogicRoot& logic, int awakeWaitFrame)
    : AI_Barricade(logic, awakeWaitFrame) {
  for (const int hp : {4, 3, 2, 1}) logic.HP.SetBorderLine(hp);
}

void AI_Barricade_Monument::OnLoad() {
  const Monument* monument = MonumentOf(Logic().ID());
  if (!monument) return;
  Play(monument->State);
  const engine::Point place{Logic().Grid.ViewX(), Logic().Grid.ViewY()};
  for (std::size_t i = 0; i < std::size(chains_); ++i) {
    const auto& way = monument->Chains[i];
    chains_[i].Rope =
        View().Rope.SetCreateRope(RopeCatgeory::CHAIN, 5, false, {place + way.Start}, {place + way.End}, kFront);
  }
}

void AI_Barricade_Monument::OnDamage() {
  const int hp = Logic().HP.Current();
  if (hp < 1 || hp > 4 || chains_[4 - hp].Broken) return;
  Chain& chain = chains_[4 - hp];
  chain.Broken = true;
  SE::Get().ToPlay(EnumSE::SE053_CHAIN_BREAK_A);
  View().Rope.SetDisconnect_INDEX(chain.Rope, 4);
  View().Rope.SetAddForce(chain.Rope, 3, 3200);
  View().Rope.SetAddForce(chain.Rope, 4, 3200);
}

void AI_Barricade_Monument::OnDead() {
  View().EnemyAnimation.SpriteHide();
  View().Rope.SetUnvisible();
  SE::Get().ToPlay(EnumSE::SE043_INJECTION_PULL_SWORD);
  const Monument* monument = MonumentOf(Logic().ID());
  if (!monument) return;
  paper::Kit& kit = paper::Kit::Get();
  const engine::Picture* picture = monument->Weapon == ItemName::NONE
                                       ? kit.Picture("ball-rabbit")
                                       : kit.Icon("item", Logic().Manager.Data.GetPlayer(monument->Weapon).ICON_2D);
  const float x = View().Tween.ViewX();
  const float y = View().Tween.ViewY();
  Stage::View::ViewRoot::Get().FlyingDropItem.ManualAnimation(1, x, x + 32, y, y + 32, picture, true, 1);
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade

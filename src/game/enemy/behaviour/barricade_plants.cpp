#include <algorithm>
#include <string>

#include "barricade.h"
#include "engine/random.h"
#include "game/enemy/logic/logic_root.h"
#include "game/enemy/view/view_root.h"
#include "game/sound/se.h"
#include "mind.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade {

using ENUM::ItemName;
using SoundSystem::EnumSE;
using SoundSystem::SE;
using enum ENUM::Enemy;

namespace {

/// A plant that stands alone, the same with something more on it, and what that is.
struct Plant {
  ENUM::Enemy Single;
  ENUM::Enemy Double;
  ItemName More;
};

constexpr Plant kCrops[] = {
    {BARRICADE_NINJIN_SINGLE, BARRICADE_NINJIN_DOUBLE, ItemName::NINJIN_LEAF},
    {BARRICADE_KOME_SINGLE, BARRICADE_KOME_DOUBLE, ItemName::KOME},
    {BARRICADE_MUGI_SINGLE, BARRICADE_MUGI_DOUBLE, ItemName::MUGI},
    {BARRICADE_ONION_SINGLE, BARRICADE_ONION_DOUBLE, ItemName::ONION_LEAF},
    {BARRICADE_TOMATO_SINGLE, BARRICADE_TOMATO_DOUBLE, ItemName::TOMATO_LEAF},
};

constexpr Plant kMushrooms[] = {
    {BARRICADE_MUSHROOM_RED_SINGLE, BARRICADE_MUSHROOM_RED_DOUBLE, ItemName::MUSHROOM_RED},
    {BARRICADE_MUSHROOM_PURPLE_SINGLE, BARRICADE_MUSHROOM_PURPLE_DOUBLE, ItemName::MUSHROOM_PURPLE},
    {BARRICADE_MUSHROOM_BLUE_SINGLE, BARRICADE_MUSHROOM_BLUE_DOUBLE, ItemName::MUSHROOM_BLUE},
    {BARRICADE_MUSHROOM_GREEN_SINGLE, BARRICADE_MUSHROOM_GREEN_DOUBLE, ItemName::MUSHROOM_GREEN},
    {BARRICADE_MUSHROOM_YELLOW_SINGLE, BARRICADE_MUSHROOM_YELLOW_DOUBLE, ItemName::MUSHROOM_YELLOW},
    {BARRICADE_MUSHROOM_GRAY_SINGLE, BARRICADE_MUSHROOM_GRAY_DOUBLE, ItemName::MUSHROOM_GRAY},
};

/// What a double plant bears more; nothing otherwise.
template <class Plants>
ItemName MoreOf(const Plants& plants, ENUM::Enemy id) {
  const auto* found = std::ranges::find(plants, id, &Plant::Double);
  return found == std::end(plants) ? ItemName::NONE : found->More;
}

/// Of every third blow.
bool IsThird(int& damageCount) {
  damageCount = (damageCount + 1) % 3;
  return damageCount == 0;
}

/// A crop: it pops out of the ground.
class AI_Barricade_Crop : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDead() override { SE::Get().ToPlay(EnumSE::SE043_INJECTION_PULL_SWORD); }
};

/// A crop that may bear leaves above the ground: these come off first.
class AI_Barricade_CropAndLeaf : public AI_Barricade_Crop {
 public:
  using AI_Barricade_Crop::AI_Barricade_Crop;

 private:
  void OnLoad() override {
    leaf_ = MoreOf(kCrops, Logic().ID());
    if (leaf_ != ItemName::NONE) {
      Logic().HP.SetBorderLine(1);
    } else if (std::ranges::find(kCrops, Logic().ID(), &Plant::Single) != std::end(kCrops)) {
      Play("LEAF_BREAK");
    }
  }

  void OnDamage() override {
    if (IsAlive() && leaf_ != ItemName::NONE && extraDrop_.ToDrop(0, 0.52f, leaf_)) Play("LEAF_BREAK");
  }

  ENUM::ItemName leaf_{};  // while it bears any
  ExtraDrop extraDrop_{Logic()};
};

/// Two mushrooms stand closer than one.
class AI_BarricadeMushroom : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnLoad() override { Play(MoreOf(kMushrooms, Logic().ID()) != ItemName::NONE ? "HARVEST_WAIT" : "DEFAULT_WAIT"); }

  void OnDead() override {
    View().EnemyAnimation.SpriteHide();
    const ItemName more = MoreOf(kMushrooms, Logic().ID());
    if (more == ItemName::NONE) return;
    Leave({.ItemName = more,
           .RelativeX = engine::Random(2) - 1,
           .StartShiftViewX = 4,
           .RespawnID = Logic().Parameter.RESPAWN_ID,
           .IntEnchants = Logic().Parameter.DROP_INT_ENCHANTS});
  }
};

/// Shivers when it is struck.
class AI_Barricade_Bamboo : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDamage() override {
    if (shake_.Enabled() || !IsAlive()) return;
    Play("SHAKE");
    shake_.Start(0.6f);
  }

  engine::CountTimer shake_;
};

/// Loses leaves with every third blow, and falls.
class AI_Barricade_Tree : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDamage() override {
    if (damageCount_ == 0) Play("LEAF_DAMAGE");
    damageCount_ = (damageCount_ + 1) % 3;
  }

  void OnDead() override { FallDown(); }

  int damageCount_ = 0;
};

/// An apple tree; some bear one apple more.
class AI_Barricade_AppleTree : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnLoad() override {
    const ENUM::Enemy id = Logic().ID();
    hasDouble_ = id == BARRICADE_APPLE_TREE_DOUBLE || id == BARRICADE_CROPS_APPLE_TREE_DOUBLE;
    Play(hasDouble_ ? "HARVEST_WAIT" : "DEFAULT_WAIT");
  }

  void OnDamage() override {
    if (IsThird(damageCount_) && IsAlive()) Play(hasDouble_ ? "HARVEST_LEAF_BREAK" : "DEFAULT_LEAF_BREAK");
  }

  void OnDead() override {
    FallDown();
    Play("BREAK_TREE");
    if (hasDouble_) {
      Leave({.ItemName = ItemName::APPLE,
             .RelativeX = 1,
             .RespawnID = Logic().Parameter.RESPAWN_ID,
             .IntEnchants = Logic().Parameter.DROP_INT_ENCHANTS});
    }
  }

  bool hasDouble_ = false;
  int damageCount_ = 0;
};

/// A palm that leans to a side. The second nut falls on whoever shakes it too long.
class AI_Barricade_CoconutTree : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnLoad() override {
    const ENUM::Enemy id = Logic().ID();
    isRight_ = id >= BARRICADE_COCONUT_RIGHT_SINGLE && id <= BARRICADE_CROPS_COCONUT_RIGHT_DOUBLE;
    hasBomb_ = id == BARRICADE_COCONUT_DOUBLE || id == BARRICADE_COCONUT_RIGHT_DOUBLE ||
               id == BARRICADE_CROPS_COCONUT_RIGHT_DOUBLE;
    PlaySide(hasBomb_ ? "DOUBLE_WAIT" : "SINGLE_WAIT");
  }

  void OnDamage() override {
    if (hasBomb_ && Logic().HP.Current() * 2 <= Logic().HP.Max()) {
      hasBomb_ = false;
      Act(isRight_ ? ENUM::EnemysAbility::YASINOKI_COCONUTS_RIGHT_BOMB : ENUM::EnemysAbility::YASINOKI_COCONUTS_BOMB);
      PlaySide("SHOOT");
    } else if (IsThird(damageCount_) && hasBomb_) {
      PlaySide("SHAKE");
    }
  }

  void OnDead() override {
    FallDown();
    Play("BREAK_TREE");
    if (!hasBomb_) return;
    hasBomb_ = false;
    Leave({.ItemName = ItemName::COCONUT,
           .RelativeX = 1,
           .StartShiftViewX = 9,
           .RespawnID = Logic().Parameter.RESPAWN_ID,
           .IntEnchants = Logic().Parameter.DROP_INT_ENCHANTS});
  }

  void PlaySide(std::string_view state) const { Play((isRight_ ? "R_" : "L_") + std::string(state)); }

  bool isRight_ = false;
  bool hasBomb_ = false;
  int damageCount_ = 0;
};

const Mind kMinds[] = {
    {"AI_Barricade_Crop", Make<AI_Barricade_Crop>},
    {"AI_Barricade_CropAndLeaf", Make<AI_Barricade_CropAndLeaf>},
    {"AI_BarricadeMushroom", Make<AI_BarricadeMushroom>},
    {"AI_Barricade_Bamboo", Make<AI_Barricade_Bamboo>},
    {"AI_Barricade_Tree", Make<AI_Barricade_Tree>},
    {"AI_Barricade_AppleTree", Make<AI_Barricade_AppleTree>},
    {"AI_Barricade_CoconutTree", Make<AI_Barricade_CoconutTree>},
};

}  // namespace

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade

#pragma once

#include <string_view>

#include "behaviour.h"
#include "engine/count_timer.h"
#include "game/core/item_data.h"
#include "utility.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade {

/// What stands in the way and never attacks: it only answers what happens to it.
class AI_Barricade : public Behaviour {
 public:
  AI_Barricade(Logic::LogicRoot& logic, int awakeWaitFrame) : Behaviour(logic, awakeWaitFrame) { Disable(); }

 protected:
  using Enchants = GenericUtility::ItemData::Enchants;

  void Play(std::string_view state) const;
  void FallDown() const;  ///< dust and a thud, a little later
  bool IsAlive() const;
};

// ---- what grows

/// A crop: it pops out of the ground.
class AI_Barricade_Crop : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDead() override;
};

/// A crop that may bear leaves above the ground: these come off first.
class AI_Barricade_CropAndLeaf : public AI_Barricade_Crop {
 public:
  using AI_Barricade_Crop::AI_Barricade_Crop;

 private:
  void OnLoad() override;
  void OnDamage() override;

  ENUM::ItemName leaf_{};  // while it bears any
  ExtraDrop extraDrop_{Logic()};
};

/// Two mushrooms stand closer than one.
class AI_BarricadeMushroom : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnLoad() override;
  void OnDead() override;
};

/// Shivers when it is struck.
class AI_Barricade_Bamboo : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDamage() override;

  engine::CountTimer shake_;
};

/// Loses leaves with every third blow, and falls.
class AI_Barricade_Tree : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDamage() override;
  void OnDead() override { FallDown(); }

  int damageCount_ = 0;
};

/// An apple tree; some bear one apple more.
class AI_Barricade_AppleTree : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnLoad() override;
  void OnDamage() override;
  void OnDead() override;

  bool hasDouble_ = false;
  int damageCount_ = 0;
};

/// A palm that leans to a side. The second nut falls on whoever shakes it too long.
class AI_Barricade_CoconutTree : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnLoad() override;
  void OnDamage() override;
  void OnDead() override;
  void PlaySide(std::string_view state) const;

  bool isRight_ = false;
  bool hasBomb_ = false;
  int damageCount_ = 0;
};

// ---- stone

/// A stone wall that can be carried away.
class AI_Barricade_StoneWall : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDead() override;
};

/// A wall with a lance in it, for whoever breaks it himself.
class AI_Barricade_ShellWall : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnLoad() override;
  void OnDamage() override;
  void OnDead() override;
};

/// A rock. On magma it is a hot one.
class AI_Barricade_Rock : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDead() override;
};

/// Gives salt with each blow but the last.
class AI_Barricade_RockSalt : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDamage() override;
};

/// Magma breaks out where it stood.
class AI_Barricade_MagmaRock : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDead() override;
};

/// Once loose, it rolls down the next hole.
class AI_Barricade_RockTrap : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDead() override;
  bool IsHole(int x) const;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade

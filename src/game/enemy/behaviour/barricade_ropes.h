#pragma once

#include <string_view>

#include "barricade.h"
#include "engine/geometry.h"
#include "game/effect/effect_set.h"
#include "game/effect/rope.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade {

/// How a rope bars the way.
struct Hanging {
  Effect::RopeCatgeory Category;
  int Joints;
  engine::Point Start;  ///< from the enemy's cell
  engine::Point End;
  float LayerZ;
  std::string_view HeldBy = {};  ///< where it starts; ivy just hangs there
  bool HasPost = false;          ///< there is nothing above from which it could hang
};

extern const Hanging kChainTypeA, kChainTypeB, kChainTypeC, kChainTypeLink, kLvyTypeA, kLvyTypeB, kLvyTypeC;

/// A chain or ivy across the way. It is cut in the middle.
class AI_Barricade_Hanging : public AI_Barricade {
 public:
  AI_Barricade_Hanging(Logic::LogicRoot& logic, int awakeWaitFrame, const Hanging* hanging)
      : AI_Barricade(logic, awakeWaitFrame), hanging_(*hanging) {}

 private:
  void OnLoad() override;
  void OnDead() override;
  void SpriteHide();

  const Hanging& hanging_;
  int rope_ = -1;
  Effect::EffectSet post_{"Pile", 1, STATIC::ZLAYER_STAGE_BACK_OBJECT};
  Effect::EffectSet hold_{"Pile", 2, hanging_.LayerZ};
};

/// The post to which the ash drift's keeper is chained.
class AI_Barricade_AshDriftPile : public AI_Barricade {
 public:
  using AI_Barricade::AI_Barricade;

 private:
  void OnDead() override;
};

/// A weapon of the area in four chains. Each blow breaks one of them, the fifth the monument.
class AI_Barricade_Monument : public AI_Barricade {
 public:
  AI_Barricade_Monument(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  void OnLoad() override;
  void OnDamage() override;
  void OnDead() override;

  struct Chain {
    int Rope = -1;
    bool Broken = false;
  };
  Chain chains_[4];
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour::Barricade

#include "dagger.h"

#include "blow.h"
#include "mind.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

using enum ENUM::EnemysAbility;

namespace {

constexpr Step kSlashes[] = {Blow(NONE),
                             {.Action = DAGGER_SLASH_A},
                             {.Action = DAGGER_SLASH_B},
                             {.Action = DAGGER_SLASH_C},
                             {.Action = DAGGER_SLASH_D},
                             {.Action = DAGGER_SLASH_E}};

}  // namespace

AI_Dagger::AI_Dagger(Logic::LogicRoot& logic, int awakeWaitFrame, const DaggerStyle* style)
    : Behaviour(logic, awakeWaitFrame),
      DoubleSlash(*this, std::span(kSlashes).first(3), style->Double),
      TripleSlash(*this, std::span(kSlashes).first(4), style->Triple),
      FiveSlash(*this, kSlashes, style->Five) {}

Routine* AI_Dagger::ToForkRoutine() {
  switch (Distance()) {
    case 0: return &StepOutFromPlayer;
    case 1:
      LockOn(true);
      if (PlayerIsAttacking() || Draw(4) == 0) return &MoveBack;
      if (++combo_ < 3) return &TripleSlash;
      combo_ = 0;
      return &FiveSlash;
    case 2:
      if (LockOn()) return OneOf({&MoveForward, &MoveForward, &DoubleSlash, nullptr}, 0.64f);
      LockOn(true);
      return Pause(0.64f);
    case 3: Wait(0.64f); return LockOn() ? &MoveForward : nullptr;
    default: return LoseSight(0.64f);
  }
}

void AI_Dagger::OnStagger() {
  BreakOff(DoubleSlash, TripleSlash, FiveSlash);
  combo_ = 0;
}

static const Mind kMinds[] = {
    {"Dagger.AI_Catana", Make<AI_Dagger, &kCatana>},
    {"Dagger.AI_HunterKnife", Make<AI_Dagger, &kHunterKnife>},
    {"Dagger.AI_NinjaSickle", Make<AI_Dagger, &kNinjaSickle>},
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour

#include "behaviour_kind.h"
#include "blow.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr Step kSlashes[] = {Blow(NONE),
                             {.Action = DAGGER_SLASH_A},
                             {.Action = DAGGER_SLASH_B},
                             {.Action = DAGGER_SLASH_C},
                             {.Action = DAGGER_SLASH_D},
                             {.Action = DAGGER_SLASH_E}};

/// The pace at which an enemy with such a weapon strikes twice, three times and five times.
struct DaggerStyle {
  Pace Double;
  Pace Triple;
  Pace Five;
};

constexpr DaggerStyle kCatana{{80, 200, 0.24f}, {80, 200, 0.8f}, {100, 200, 2.24f}};
constexpr DaggerStyle kHunterKnife{{150, 50, 0.16f}, {150, 50, 0.24f}, {180, 50, 1.92f}};
constexpr DaggerStyle kNinjaSickle{{120, 150, 0.24f}, {130, 150, 0.8f}, {140, 150, 2.24f}};

/// Strikes three times, again three times, and then five times. It steps back when the player attacks,
/// and now and then by itself.
class Dagger : public Behaviour {
 public:
  Dagger(EnemyLogic& logic, const DaggerStyle* style)
      : Behaviour(logic),
        DoubleSlash(*this, std::span(kSlashes).first(3), style->Double),
        TripleSlash(*this, std::span(kSlashes).first(4), style->Triple),
        FiveSlash(*this, kSlashes, style->Five) {}

 private:
  Routine* ChooseRoutine() override {
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1:
        SeesPlayer(true);
        if (PlayerIsAttacking() || DrawLot(4) == 0) return &MoveBack;
        if (++combo_ < 3) return &TripleSlash;
        combo_ = 0;
        return &FiveSlash;
      case 2:
        if (SeesPlayer()) return OneOf({&MoveForward, &MoveForward, &DoubleSlash, nullptr}, 0.64f);
        SeesPlayer(true);
        return Pause(0.64f);
      case 3: Wait(0.64f); return SeesPlayer() ? &MoveForward : nullptr;  // it hesitates before the step
      default: return LoseSight(0.64f);
    }
  }

  void OnDamage() override { StepTowardsAttacker(2); }

  void OnShaken() override {
    BreakOff(DoubleSlash, TripleSlash, FiveSlash);
    combo_ = 0;
  }

  Routine DoubleSlash;
  Routine TripleSlash;
  Routine FiveSlash;
  int combo_ = 0;
};

const BehaviourKind kKinds[] = {
    {"Dagger.AI_Catana", Make<Dagger, &kCatana>},
    {"Dagger.AI_HunterKnife", Make<Dagger, &kHunterKnife>},
    {"Dagger.AI_NinjaSickle", Make<Dagger, &kNinjaSickle>},
};

}  // namespace

}  // namespace game::enemy

#include "behaviour_kind.h"
#include "blow.h"
#include "utility.h"

namespace game::enemy {

using enum EnemysAbility;

namespace {

constexpr Step kFallSlash[] = {Blow(GREAT_SWORD_FALL_SLASH), kShortRest};
constexpr Step kDashFallSlash[] = {Blow(GREAT_SWORD_DASH_FALL_SLASH), kShortRest};
constexpr Step kComboSlash[] = {Blow(GREAT_SWORD_COMBO_SWING, TextID::ABILITY_NAME_FULL_COMBO),
                                {.Action = GREAT_SWORD_COMBO_FALL_SLASH},
                                {.Action = GREAT_SWORD_COMBO_FINISH_SLASH},
                                kShortRest};

/// What all who bear a great sword can do.
class GreatSword : public Behaviour {
 public:
  explicit GreatSword(EnemyLogic& logic)
      : Behaviour(logic),
        FallSlash(*this, kFallSlash),
        DashFallSlash(*this, kDashFallSlash),
        ComboSlash(*this, kComboSlash) {}

 protected:
  /// Unlike a hammer's, an attack from before goes on when the player comes back: only this breaks it off.
  void OnShaken() override { BreakOff(FallSlash, DashFallSlash, ComboSlash); }

  Routine FallSlash;
  Routine DashFallSlash;
  Routine ComboSlash;
};

/// Strikes a player who stands before it. One kind also comes nearer.
class PlainGreatSword : public GreatSword {
 public:
  PlainGreatSword(EnemyLogic& logic, bool walks) : GreatSword(logic), walks_(walks) {}

 private:
  Routine* ChooseRoutine() override {
    if (WalkOffMagma(Logic())) return Pause(0.16f);
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: SeesPlayer(true); return &FallSlash;
      case 2:
        if (!walks_) return Pause(0.96f);
        if (SeesPlayer()) return &MoveForward;
        SeesPlayer(true);
        return Pause(0.48f);
      case 3: return Pause(walks_ ? 0.48f : 0.96f);
      default: return LoseSight(0.48f);
    }
  }

  void OnDamage() override {
    if (walks_) AlertByDamage(3);  // the other notices only who stands right before it
  }

  bool walks_;
};

/// One of the four knights: he attacks three times, pauses, and takes two steps back.
class FourKnightSword : public GreatSword {
 public:
  using GreatSword::GreatSword;

 private:
  Routine* ChooseRoutine() override {
    if (WalkOffMagma(Logic())) return Pause(0.16f);
    if (actionCount_ > 3) {
      actionCount_ = 0;
      return &MoveDoubleBack;
    }
    switch (Distance()) {
      case 0: return &StepOutFromPlayer;
      case 1: return NextOf(FallSlash, DashFallSlash, ComboSlash);
      case 2: return NextOf(DashFallSlash, DashFallSlash, ComboSlash);
      case 3: return SeesPlayer() ? &MoveForward : Pause(0.48f);
      default:
        if (Distance() > 3) actionCount_ = 0;
        return LoseSight(0.48f);
    }
  }

  Routine* NextOf(Routine& first, Routine& second, Routine& third) {
    SeesPlayer(true);
    switch (actionCount_++) {
      case 0: return &first;
      case 1: return &second;
      case 2: return &third;
      default: return Pause(0.48f);
    }
  }

  void OnDamage() override { AlertByDamage(3); }

  int actionCount_ = 0;  // up to his retreat; only a player who goes far away makes it begin anew
};

const BehaviourKind kKinds[] = {
    {"GreatSword.AI_DontMoveSword", Make<PlainGreatSword, false>},
    {"GreatSword.AI_WalkSword", Make<PlainGreatSword, true>},
    {"AI_FourKnightSword", Make<FourKnightSword>},
    {"AI_ShellFourSword", Make<FourKnightSword>},
};

}  // namespace

}  // namespace game::enemy

#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the tower's keeper can do: he leaps to take something from the player, runs off with it, and eats it. Food
/// makes him stronger, up to a third meal that makes him another; mushrooms do what mushrooms do.
class TowerArms : public Keeper {
 protected:
  enum class Mode { SLEEP, FORM_A, FORM_B, FORM_C, FORM_DARK };

  TowerArms(EnemyLogic& logic, int awakeWaitFrames);

  bool IsEating() const { return IsDoing(Eat) && isEating_; }
  /// Spits out what he has taken; false when there is nothing. After the fight it waits for the player.
  bool Spit(bool isOver = false);
  void OnShaken() override;

  Routine TriKick;
  Routine DoubleSwing;
  Routine Swing{[this] { return DoSwing(); }};
  Routine LongJumpSlash;
  Routine TripleJumpSlash;
  Routine FiveJumpSlash;
  Routine BigTriKick;
  Routine BigDoubleSwing;
  Routine BigTriJumpSlash;
  Routine BigFiveJumpSlash;
  Routine RunOff{[this] { return DoRunOff(); }};
  Routine Eat{[this] { return Devour(); }};

  Mode mode_ = Mode::SLEEP;

 private:
  /// Signs over him as long as something that he has eaten poisons him.
  class Chance : public engine::Component {
   public:
    explicit Chance(TowerArms& keeper) : keeper_(keeper) {}

   private:
    void OnFrame(float seconds) override;

    TowerArms& keeper_;
    float time_ = 0;
    bool isOpen_ = false;
  };

  Script DoSwing();
  Script DoRunOff();
  Script Devour();
  void Retreat();
  void Chew();
  void PlayChewing();
  void Digest();
  void ChangeForm();
  void BecomeDark();
  void PlayTransform();

  Chance chance_{*this};
  bool isEating_ = false;
};

}  // namespace game::enemy

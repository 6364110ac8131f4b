#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the keeper (the boss) of the tower can do: he steals something from the player, runs off with it, and eats it.
/// Food makes him stronger, and the third meal turns him into another form. Mushrooms poison him or make him sleep.
class TowerArms : public Keeper {
 protected:
  enum class Mode { SLEEP, FORM_A, FORM_B, FORM_C, FORM_DARK };  ///< each meal leads to the next form

  explicit TowerArms(EnemyLogic& logic);

  bool IsEating() const { return isEating_; }
  void Spit(bool stays = false);  ///< what he has stolen, if anything; `stays`: until the player takes it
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
  Routine RunOff{[this] { return DoRunOff(); }};  // goes on where it was broken off
  Routine Eat{[this] { return Devour(); }};

  Mode mode_ = Mode::SLEEP;  // the player's death changes nothing: what he has eaten still counts

 private:
  /// Once he has eaten a mushroom of either kind, this opens a chance whenever he is poisoned, but not when he sleeps.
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

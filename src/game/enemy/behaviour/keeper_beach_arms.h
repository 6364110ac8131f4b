#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the keeper (the boss) of the beach can do with two lances, or with the long one that they make together. Some
/// of his blows fall at certain seconds of his song.
class BeachArms : public Keeper {
 protected:
  explicit BeachArms(EnemyLogic& logic);

  static bool HearsSong();
  static float SongTime();
  void OnShaken() override;
  void Flounder();  ///< plays the sound of it

  // Two lances.
  Routine TriComboA;
  Routine TriComboB;
  Routine FullCombo;
  Routine JumpSlash;
  Routine TriJumpSlash;

  // One.
  Routine ThrustCombo;
  Routine QuadThrust{[this] { return DoQuadThrust(); }};
  Routine RollSlash{[this] { return DoRollSlash(); }};
  Routine TunaMeteor{[this] { return DoTunaMeteor(); }};

  Routine GoToEdge{[this] { return TakeStand(0); }};
  Routine Awakening{[this] { return DoAwakening(); }};
  Routine HandClap{[this] { return DoHandClap(); }};
  Routine Angry{[this] { return DoAngry(); }};

  float clapEnd_ = 0;  ///< until this second of the song he claps his hands

 private:
  enum class Form { NONE, TWIN, LANCE };

  void TakeForm(Form form);
  Script DoCombo(Form form, std::span<const Step> steps);
  Script Listen(float end);
  Script DoQuadThrust();
  Script DoRollSlash();
  Script DoTunaMeteor();
  Script DoVolleys(EnemysAbility shoot, float from, float to);
  Script DoAwakening();
  Script DoHandClap();
  Script DoAngry();
  void WindUp(float seconds, TextID name, EnemysAbility sign, EnemysAbility blow = {});
  void SwitchRadio() const;  ///< on: it plays his song
  void Calm();

  Form form_ = Form::NONE;
};

}  // namespace game::enemy

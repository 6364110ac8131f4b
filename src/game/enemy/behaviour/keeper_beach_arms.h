#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the beach's keeper can do with two lances, or with the one long lance that they make together. He fights to his
/// own song: where it has marks, his blows fall on them.
class BeachArms : public Keeper {
 protected:
  BeachArms(EnemyLogic& logic, int awakeWaitFrames);

  static bool HearsSong();  ///< it is playing
  static float SongTime();
  void OnShaken() override;
  void Flounder();  ///< as it is heard

  // Two lances.
  Routine TriComboA;
  Routine TriComboB;
  Routine FullCombo;
  Routine JumpSlash;
  Routine TriJumpSlash;

  // One.
  Routine ThrustComboB;
  Routine QuadThrustA{[this] { return DoQuadThrustA(); }};
  Routine QuadThrustB{[this] { return DoQuadThrustB(); }};
  Routine TunaMeteor{[this] { return DoTunaMeteor(); }};

  Routine GoToEdge{[this] { return TakeStand(0); }};
  Routine Awakening{[this] { return DoAwakening(); }};
  Routine HandClap{[this] { return DoHandClap(); }};
  Routine Angry{[this] { return DoAngry(); }};

  float clapEnd_ = 1;  ///< of the song

 private:
  enum class Form { NONE, TWIN, LANCE };

  void TakeForm(Form form);
  Script DoCombo(Form form, std::span<const Step> steps);
  Script Listen(float end);
  Script DoQuadThrustA();
  Script DoQuadThrustB();
  Script DoTunaMeteor();
  Script DoVolleys(EnemysAbility shoot, float from, float to);
  Script DoAwakening();
  Script DoHandClap();
  Script DoAngry();
  void WindUp(float seconds, TextID name, EnemysAbility sign, EnemysAbility blow = {});
  void SwitchRadio() const;
  void Calm();

  Form form_ = Form::NONE;
};

}  // namespace game::enemy

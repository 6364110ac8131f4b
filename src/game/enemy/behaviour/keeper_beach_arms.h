#pragma once

#include "keeper.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What the beach's keeper can do with two lances, or with the one long lance that they make together. He fights to his
/// own song: where it has marks, his blows fall on them.
class BeachArms : public Keeper {
 protected:
  BeachArms(Logic::LogicRoot& logic, int awakeWaitFrame);

  static bool HearsSong();  ///< it is playing
  static float SongTime();
  void OnStagger() override;
  void Flounder();  ///< as it is heard

  // Two lances.
  Routine TriComboA;
  Routine TriComboB;
  Routine FullCombo;
  Routine JumpSlash;
  Routine TriJumpSlash;

  // One.
  Routine ThrustComboB;
  Routine QuadThrustA{[this] { return ToQuadThrustA(); }};
  Routine QuadThrustB{[this] { return ToQuadThrustB(); }};
  Routine MagroMeteo{[this] { return ToMagroMeteo(); }};

  Routine ToEdge{[this] { return ToTakeStand(0); }};
  Routine Awakening{[this] { return ToAwakening(); }};
  Routine HandCrap{[this] { return ToHandCrap(); }};
  Routine Angry{[this] { return ToAngry(); }};

  float clapEnd_ = 1;  ///< of the song

 private:
  enum class Form { NONE, TWIN, LANCE };

  void TakeForm(Form form);
  Script ToCombo(Form form, std::span<const Step> steps);
  Script Listen(float end);
  Script ToQuadThrustA();
  Script ToQuadThrustB();
  Script ToMagroMeteo();
  Script ToVolleys(ENUM::EnemysAbility shoot, float from, float to);
  Script ToAwakening();
  Script ToHandCrap();
  Script ToAngry();
  void WindUp(float timeLength, ENUM::TextID name, ENUM::EnemysAbility sign, ENUM::EnemysAbility blow = {});
  void SwitchRadio() const;
  void Calm();

  Form form_ = Form::NONE;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour

#pragma once

#include "keeper_beach_arms.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The keeper of the beach is pulled out of the sea, puts on his song, and does what it says: whoever knows it, knows
/// him. Another song, or none, makes him angry and careless. Thrown back out of a leap, he flops on the sand.
class AI_SharkBeachTwinLance : public BeachArms {
 public:
  AI_SharkBeachTwinLance(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  /// How far his song has come.
  class SongGauge : public engine::Component {
   public:
    explicit SongGauge(AI_SharkBeachTwinLance& keeper) : keeper_(keeper) {}

   private:
    void OnFrame(float seconds) override;

    AI_SharkBeachTwinLance& keeper_;
    float time_ = 0;
  };

  bool IsReady() override { return IsAvailableThinking(true); }
  Routine* ToForkRoutine() override;
  Routine* ToSong(float time);
  Routine* ToTwinCycle();
  Routine* ToLanceCycle();
  Routine* StepBack();

  void OnLoad() override;
  void OnAlarm() override;
  void OnFalter() override;
  void OnWobble() override;
  void OnPlayerDead() override;
  void OnDead() override;
  void HideGauge() override;
  void DropGift() override;

  bool IsInVoid() const;

  // He is pulled out of the sea.
  void Emerge();
  void LockWays(bool lock) const;
  void ShowSea();
  void ShowLeap();
  void SlowDown();
  void PlayHook();
  void PlayHookJump();
  void PlayLeap();
  void PlayLanding();
  void ShowGauges();

  void Flop(int seconds);
  void PlayFlop();
  void EndFlop();

  void DropSecondGift() override;

  NaturalRecovery recovery_;
  SongGauge gauge_{*this};
  int twinActions_ = 0;
  int lanceActions_ = 0;
  bool hasAwoken_ = false;
  bool wasAngry_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour

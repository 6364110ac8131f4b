#pragma once

#include "engine/slots.h"
#include "keeper.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The keeper of the ash drift. He sits bound by eight chains, and each blow breaks one: with six of them he stands up,
/// and when the last two have gone he fights with his whole strength. Whoever waits beside him, and does not strike, is
/// given what he guards.
class AI_AshDriftClaymore : public Keeper {
 public:
  AI_AshDriftClaymore(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  enum { A, B, C, D, E, F, G, H, kChains };

  /// One of the chains; the first breaks with the post that it is bound to.
  class Chain : public engine::Component {
   public:
    Chain(AI_AshDriftClaymore& keeper, int index) : keeper_(keeper), index_(index) {}

    void Create();
    void Break();
    void Drop();
    bool IsBroken() const { return isBroken_; }

   private:
    void Hide();

    AI_AshDriftClaymore& keeper_;
    int index_;
    int rope_ = -1;
    bool isBroken_ = false;
  };

  bool IsReady() override;
  Routine* ToForkRoutine() override;
  Routine* ToCycle();
  void OnLoad() override;
  void OnAlarm() override;
  void OnDamage() override;
  void OnDead() override;
  void OnRetry() override;
  void OnStagger() override;
  void OnSlipEnd() override;
  void HideGauge() override;
  void DropGift() override;

  bool IsPostBroken() const;
  bool IsBroken(int first, int last) const;
  void SyncGauge();
  void ShowGauges();
  void PlayMusic();
  void HideRopes();

  void StandUp();
  void BreakChain();
  void GiveNinjin();

  Script ToReturnStep();
  Script ToStepSlash();
  Script ToAwaken();
  Script ToBigSwordSlash();
  void PlayAwakening();
  void PlayAwakeningSwing();
  void PlaySmoke();
  void GrowSword();

  engine::Slots<Chain, kChains> chains_{*this};
  Routine ChainDoubleSlash;
  Routine ChainDashSlash;
  Routine DoubleSlash;
  Routine RollSlash;
  Routine StepSlash{[this] { return ToStepSlash(); }};
  Routine ReturnStep{[this] { return ToReturnStep(); }};
  Routine BreakAllChainMotion{[this] { return ToAwaken(); }};
  Routine BigSwordSlash{[this] { return ToBigSwordSlash(); }};
  int cycle_ = 0;
  int gauge_ = 5;
  int wobbleHits_ = 0;
  int patience_ = 0;  // seconds beside a quiet player
  bool hasMet_ = false;
  bool hasShownBar_ = false;
  bool stands_ = false;
  bool isAwake_ = false;
  bool hasSlashedBig_ = false;
  bool isSooty_ = false;
  bool gaveUp_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour

#pragma once

#include "behaviour.h"
#include "engine/count_timer.h"
#include "engine/geometry.h"
#include "utility.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What all keepers have in common: how the player meets them, how they lie open to blows for a while, how they fall.
class Keeper : public Behaviour {
 public:
  using Behaviour::Behaviour;

  bool IsDebtor() const { return lastGift_.Enabled(); }  ///< slain, and has not left everything yet
  void GiveAll();                                        ///< the rest of it

 protected:
  /// The camera visits him, `lowered`, unless the player has turned back at once.
  void ShowToPlayer(float lowered = kLowered);
  void VisitWithCamera() { LookAtHim(1.48f, 2.92f, true); }
  void LookAtHim(float timeLength, float stayTime, bool trackingLock);  ///< and then at the player again
  void KeepCameraOnField() const;
  void ClearMusic();                               ///< it sounds muffled where no danger is
  void ShowBar(ENUM::Enchant gift = {}) const;     ///< his HP, and what his fire will give
  void OpenChance(float timeLength, float delay);  ///< signs over him now, and a dance with its tune then
  virtual void PlayChanceTune(float timeLength);
  void CloseChance();

  static constexpr float kSlipTime = 9.6f;
  void Slip();  ///< he lies there, and cannot get up for so long
  bool IsSlipping() const { return isSlipping_; }
  virtual void OnSlipEnd() {}

  void Fall(float musicDelay, bool leavesSmoke, BossDeadSmoke::Pace pace = kSmoke);
  void PlayDeadSmoke(engine::Point shift = {}, BossDeadSmoke::Pace pace = kSmoke);
  void Vanish();
  void EndFall();
  void DropFire(ENUM::Enemy monument, ENUM::Enchant gift);  ///< linked with another, unless his monument has fallen
  void DropFire(int countSootBorder, int countSoot, const GenericUtility::ItemData::Enchants& gifts);

  virtual void HideGauge() = 0;  ///< the one that is his alone
  virtual void DropGift() {}
  virtual void DropSecondGift() {}

  bool IsAlive() const;
  bool IsFaced() const;  ///< by a player who isn't on his way out
  float HP_Share() const;
  int MinX() const;  ///< the first column of his field
  int MaxX() const;

  // What their scripts are made of.
  void SetPower(int percent);
  void Tire(int stamina) { StaminaCount(StaminaCount() + stamina); }
  NextTurn Play(std::string_view state, float freezeTime);
  bool Walk(bool forward);                  ///< false when he cannot
  Script ToColumn(int column);              ///< or as near as he can get
  Script ToRightEdge(int columnsLeft = 0);  ///< away from the player, to the end of his field
  Script ToTakeStand(int columnsLeft);      ///< the same, and a think to arrive
  Script Finish(Routine& routine);  ///< goes on with it where it was left, and does no more in the think that ends it

 private:
  static constexpr float kLowered = 37;
  static constexpr BossDeadSmoke::Pace kSmoke{.Between = 0.2f, .SlowTime = 2.24f};

  void VisitForPlayer();
  void Give(int gifts);
  void ReturnCamera();
  void PlayChance();
  void ShakeSlipping();
  void EndSlip();
  void PlayDeadMusic();
  void PlayUsagiSmoke();

  ExtraDrop drop_{Logic()};
  engine::CountTimer lastGift_;
  BossDeadSmoke smoke_;
  float cameraLowered_ = kLowered;
  float chanceTime_ = 0;
  bool isSlipping_ = false;
  int given_ = 0;  // of his gifts
};

Keeper* FindDebtor(const EnemyManager& enemies);  ///< or null

/// The player falls or goes away: what slain keepers were about to leave him comes now.
void GiveWhatIsDue(const EnemyManager& enemies);

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour

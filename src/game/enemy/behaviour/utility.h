#pragma once

#include "game/enemy/view/view_root.h"
#include "game/names/enum_bgm.h"
#include "game/sound/se.h"

namespace game::enemy {

// What many behaviours do now and then. Columns are counted from the enemy; those to the right are larger.

bool IsMagma(const EnemyLogic& enemy, int relativeX);
bool IsInField(const EnemyLogic& enemy, int relativeX);

/// Steps off magma, to the nearest side that is cool. False when it does not stand on any, or cannot step.
bool WalkOffMagma(EnemyLogic& enemy);

/// Ground grows hot, but not beyond the ends of the field.
void CreateMagma(const EnemyLogic& enemy, int relativeX, Trap trapName, float seconds);

void ChangeDamageRate(EnemyLogic& enemy, int percent);  ///< of all elements
void NormalizeDamageRate(EnemyLogic& enemy);

/// Somebody of this kind lives on the stage.
bool Lives(const EnemyLogic& enemy, Enemy kind);

/// The stage where an enemy of the respawn table was from the beginning; `NONE` for others.
Stage HomeStage(const EnemyLogic& enemy);

constexpr EnumBGM kMiniBossMusic = EnumBGM::BGM_32_MINI_BOSS;
void PlayMiniBossMusic(const EnemyLogic& enemy);  ///< while it lives
void StopMiniBossMusic();

/// Something more that an enemy leaves, once in its life.
class ExtraDrop {
 public:
  explicit ExtraDrop(const EnemyLogic& enemy) : enemy_(enemy) {}

  /// Of a double crop or tree.
  bool DropLoot(int relativeX, float flyingTime, ItemName itemName);

 private:
  const EnemyLogic& enemy_;
  bool dropped_ = false;
};

/// A keeper that has met the player heals while he is on another field.
class NaturalRecovery : engine::Component {
 public:
  NaturalRecovery(EnemyLogic& enemy, float updateTime, int healValue, bool poisonStopsIt = true);

  void OnLockOnActivate();  ///< only counts while the player is on its field
  bool IsOutField() const;

 private:
  void OnFrame(float seconds) override;

  EnemyLogic& enemy_;
  float updateTime_;
  int healValue_;
  bool poisonStopsIt_;
  bool isLockOn_ = false;
  float time_ = 0;
};

/// A keeper falls: slow motion, and four puffs of smoke.
class KeeperSmoke : public engine::Component {
 public:
  /// Seconds of game time from puff to puff, and of real time.
  struct Pace {
    float Between = 0.21f;
    float SlowTime = 2.12f;
  };

  void Play(const view::ViewRoot& view, float shiftX, float shiftY) { Play(view, shiftX, shiftY, {}); }
  void Play(const view::ViewRoot& view, float shiftX, float shiftY, Pace pace);

 private:
  void PlaySound();
};

/// An enemy is chained to a post.
void CreateChain(view::ViewRoot& view, const EnemyLogic& enemy);
void BreakChain(view::ViewRoot& view);

}  // namespace game::enemy

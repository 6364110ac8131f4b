#pragma once

#include "game/enemy/view/view_root.h"
#include "game/names/enum_bgm.h"

namespace game::enemy {

// What several behaviours need. `relativeX` is a number of columns to the right of the enemy.

bool IsMagma(const EnemyLogic& enemy, int relativeX);
bool IsInField(const EnemyLogic& enemy, int relativeX);

/// An enemy that stands on magma steps to a cool cell beside it, away from the player if it can choose. If that cell is
/// taken, it fights on where it is, and tries again at its next choice. Where both sides burn, it takes any step that
/// it can. False when it has not stepped.
bool WalkOffMagma(EnemyLogic& enemy);

/// Turns a cell into magma; one beyond the end of the field stands for the last cell there.
void CreateMagma(const EnemyLogic& enemy, int relativeX, Trap trapName, float seconds = 0);

void ChangeDamageRate(EnemyLogic& enemy, int percent);  ///< how much of a blow's damage hurts it, whatever the weapon

/// Whether an enemy of this kind lives on the same stage.
bool Lives(const EnemyLogic& enemy, Enemy kind);

/// Whether it has a row in the respawn table, and is on the stage where it belongs.
bool IsAtHome(const EnemyLogic& enemy);

void PlayMiniBossMusic();
void StopMiniBossMusic();

/// Heals a keeper (the boss of an area) by `healValue` HP each second while the player is on another field, once they
/// have met.
class NaturalRecovery : engine::Component {
 public:
  NaturalRecovery(EnemyLogic& keeper, int healValue, bool poisonStopsIt = true);

  void NoticeMeeting() { haveMet_ = true; }

 private:
  void OnFrame(float seconds) override;

  EnemyLogic& keeper_;
  int healValue_;
  bool poisonStopsIt_;
  bool haveMet_ = false;
  float time_ = 0;
};

/// Chains an enemy to a post, which stays there when the chain is broken.
void CreateChain(view::ViewRoot& view, const EnemyLogic& enemy);
void BreakChain(view::ViewRoot& view);

}  // namespace game::enemy

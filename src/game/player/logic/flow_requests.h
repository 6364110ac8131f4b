#pragma once

#include "game/names/stage.h"
#include "game/player/logic/player_parts.h"

namespace game::player {

/// Into the next field of the same stage: over its right or left end, or by a fall.
struct FieldChange {
  int JointX = 0;
  int JointY = 0;
  bool IsForward = false;
  bool IsBackward = false;
  bool IsPassive = false;

  void Set(int jointX, int jointY, bool isForward, bool isBackward, bool isPassive);
  void End() { IsForward = IsBackward = IsPassive = false; }
  bool IsActive() const { return IsForward || IsBackward || IsPassive; }
};

/// To another stage. A target of -1 is the stage's own place of arrival.
struct StageChange {
  bool IsActive = false;
  Stage StageName{};
  int TargetX = -1;
  int TargetY = -1;
  int JointHeight = 2;
  int JointCameraShiftX = 0;
  int JointCameraShiftY = 0;

  void Set(Stage stageName, int targetX, int targetY, int jointHeight, int jointCameraShiftX, int jointCameraShiftY);
  void End();
};

/// What the player has chosen after his death.
struct RetryChoice {
  bool Here = false;
  bool Lobby = false;

  void ChooseHere() { Here = true; }
  void ChooseLobby() { Lobby = true; }
  void Reset() { Here = Lobby = false; }
  bool IsActive() const { return Here || Lobby; }
};

/// The ending that the player has reached.
struct ReachedEnding {
  bool KillVoidSword = false;
  bool LastPullSword = false;
  bool BreakVoidSword = false;

  bool IsActive() const { return KillVoidSword || LastPullSword || BreakVoidSword; }
  void Reset() { KillVoidSword = LastPullSword = BreakVoidSword = false; }
};

/// What only the flow of the game can do for the player. It looks here while he plays, acts, and clears the request.
class FlowRequests {
 public:
  bool IsTransporting() const { return Field.IsActive() || Stage.IsActive || Retry.IsActive() || Ending.IsActive(); }
  void Reset();

  FieldChange Field;
  StageChange Stage;
  RetryChoice Retry;
  ReachedEnding Ending;
};

/// The wish to go to another warp point.
struct Warp {
  bool IsWarping = false;
  Stage From = Stage::LOBBY;
  Stage To = Stage::FOREST_01;

  void Start(Stage fromPoint, Stage toPoint) { *this = {true, fromPoint, toPoint}; }
  void Reset() { *this = {false, Stage::NONE, Stage::NONE}; }
};

}  // namespace game::player

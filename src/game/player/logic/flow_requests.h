#pragma once

#include <algorithm>

#include "game/forward.h"
#include "game/names/stage.h"

namespace game::player {

/// The way into another field of the same stage, to the cell where he arrives.
struct FieldChange {
  int JointX = 0;
  int JointY = 0;
  bool IsForward = false;   ///< over the right end of his field
  bool IsBackward = false;  ///< over the left end
  bool IsFall = false;

  bool IsActive() const { return IsForward || IsBackward || IsFall; }
};

/// The way to another stage. A target of -1 is that stage's own place of arrival. The joint says how he is seen to leap
/// there from a stage that lies side by side with the other: how many rows, and how far the camera is off.
struct StageChange {
  bool IsActive = false;
  Stage StageName{};
  int TargetX = -1;
  int TargetY = -1;
  int JointHeight = 0;  ///< he always leaps down two rows at least
  int JointCameraShiftX = 0;
  int JointCameraShiftY = 0;

  void Set(Stage stageName, int targetX = -1, int targetY = -1, int jointHeight = 0, int jointCameraShiftX = 0,
           int jointCameraShiftY = 0) {
    *this = {true, stageName, targetX, targetY, std::max(jointHeight, 2), jointCameraShiftX, jointCameraShiftY};
  }
  void End() { *this = {}; }
};

/// What the player has chosen after his death.
struct RetryChoice {
  bool Here = false;
  bool Lobby = false;

  void ChooseHere() { Here = true; }
  void ChooseLobby() { Lobby = true; }
  bool IsActive() const { return Here || Lobby; }
};

/// The ending that the player has reached.
struct ReachedEnding {
  bool KillVoidSword = false;  ///< he has slain the sword in the void
  bool LastPullSword = false;  ///< he has pulled the last sword out of the ground
  bool ClimbThread = false;    ///< he has carried the void's sword out of there, up the thread

  bool IsActive() const { return KillVoidSword || LastPullSword || ClimbThread; }
};

/// What the player asks for that only the flow of the game can do. It looks here while he plays, and resets what it has
/// done.
class FlowRequests {
 public:
  bool IsTransporting() const { return Field.IsActive() || Stage.IsActive || Retry.IsActive() || Ending.IsActive(); }
  void Reset() { *this = {}; }

  FieldChange Field;
  StageChange Stage;
  RetryChoice Retry;
  ReachedEnding Ending;
};

/// The wish to go to the warp point of another stage.
struct Warp {
  bool IsWarping = false;
  Stage To{};

  void Start(Stage to) { *this = {true, to}; }
  void Reset() { *this = {}; }
};

}  // namespace game::player

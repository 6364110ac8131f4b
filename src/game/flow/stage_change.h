#pragma once

#include "sequence.h"

namespace game::flow {

/// What becomes of a stage that the player leaves.
struct Leaving {
  bool EnemiesComeBack = false;  ///< those whose items are lost with the stage; coffers always do
  bool PlantsWither = false;     ///< those that grew out of items
  Stage Along{};  ///< the skillet and the rabbit's sword follow the player there, if they are in his field
};
void LeaveStage(Sequence& flow, const Leaving& how);

enum class Arrival { START_POINT, TARGET, WARP_POINT };

/// How the player enters a stage.
struct Entering {
  flow::Arrival Arrival = Arrival::START_POINT;
  bool IsAnnounced = false;  ///< the player's arrival is reported like a step
};
void EnterStage(Sequence& flow, Stage stage, const Entering& how);

/// Puts the player on a cell; on the first one of the stage when it does not exist.
void EnterCell(Sequence& flow, int x, int y, bool isAnnounced);

/// The door leads nowhere: the player may move again.
engine::Script TurnBack(Sequence& flow);
void ShowInterface(Sequence& flow);
/// Hides the signs, keys and windows that belong to the place where the player stands.
void HidePlaceSigns(Sequence& flow);
/// Waits, and darkens the world in the last `darkenTime` seconds, so that the change of the stage is not seen.
engine::Script WaitAndDarken(Sequence& flow, float seconds, float darkenTime);
void Brighten(Sequence& flow);
/// Moves the camera down to the player.
void LandCamera(Sequence& flow, float seconds);
/// Smoke, shifted from the place where the player is drawn.
void Puff(Sequence& flow, float shiftX, float shiftY);
/// The player falls into the ash drift, lands on his back, and gets up.
engine::Script FallIntoDrift(Sequence& flow, EnumSE landingSound);
void ReleasePlayer(Sequence& flow);
void HideTargetMarks(Sequence& flow);
void PlayMusicOfPlace(Sequence& flow);

}  // namespace game::flow

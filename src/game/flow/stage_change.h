#pragma once

#include "sequence.h"

namespace game::flow {

/// What becomes of a stage that is left.
struct Leaving {
  bool DropItemsGoBack = false;  ///< what lies there returns to where it grew
  bool ExtraRowsWither = false;  ///< and what grew beyond that is forgotten
  Stage Along{};                 ///< his pan and the rabbit's sword come along there, if they are in his field
};
void LeaveStage(Sequence& flow, const Leaving& how);

enum class Arrival { START_POINT, TARGET, WARP_POINT };

/// How the player enters a stage.
struct Entering {
  flow::Arrival Arrival = Arrival::START_POINT;
  bool IsAnnounced = false;  ///< everybody hears of it, like of a step
  float BackdropY = -480;    ///< below the picture: it is going to slide in
};
void EnterStage(Sequence& flow, Stage stage, const Entering& how);

/// Puts the player on a cell, or on the stage's first one where there is none.
void EnterCell(Sequence& flow, int x, int y, bool isAnnounced);

/// A door that leads nowhere: the play goes on.
engine::Script TurnBack(Sequence& flow);

/// Pads, bag, map and options: all that he plays with.
void ShowInterface(Sequence& flow);

/// Marks, hints and keys that belong to the place where he stands.
void ClearView(Sequence& flow);

/// A wait, at whose end the world has gone dark: nobody sees one stage give way to the next.
engine::Script WaitAndCover(Sequence& flow, float seconds, float coverTime);
void Uncover(Sequence& flow);

/// The camera comes down to him from the sky.
void LandCamera(Sequence& flow, float seconds);

/// A puff of smoke, that far from where he is drawn.
void Puff(Sequence& flow, float shiftX, float shiftY);

/// He falls into the drift, lands on his back, and gets up.
engine::Script FallIntoDrift(Sequence& flow, EnumSE landing);

/// The player may move: the play begins.
void ReleasePlayer(Sequence& flow);

/// Nobody aims any more.
void HideMarks(Sequence& flow);

/// The music of the place where the player stands.
void PlayMusicOfPlace(Sequence& flow);

}  // namespace game::flow

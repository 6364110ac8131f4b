#pragma once

#include "game/player/input/play_pad.h"
#include "game/ui/widgets/tap_hint.h"
#include "voice.h"

namespace game::ui {

/// Lessons of the first journey: to a player who hesitates, a finger on a pad or a sign shows what to do there.
class FirstSteps {
 public:
  using Pads = player::PlayPads;

  FirstSteps(const UIRoot& ui, Pads& pads, const Voice& voice, const player::Grid& grid, const player::Action& action,
             const player::Inventory& bag);

 private:
  bool IsIn(Stage stage) const;
  bool Hesitates() const;
  bool AwaitsFirstStep() const;  ///< the player has not moved yet
  bool IsOnFirstWay() const;
  bool AwaitsRun();
  bool IsBarred() const;
  bool MayTurnBack() const;
  bool IsBeforeKeeper() const;
  bool AwaitsReading() const;

  const UIRoot& ui_;
  const Voice& voice_;
  const player::Grid& grid_;  // of the hero, as the next two
  const player::Action& action_;
  const player::Inventory& bag_;
  const player::Gesture& right_;
  bool hasRun_ = false;  // the player has held the pad once
  TapHint first_, run_, barred_, keeper_, back_, reading_;
};

}  // namespace game::ui

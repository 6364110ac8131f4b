#pragma once

#include "game/player/input/play_pad.h"
#include "game/ui/widgets/tap_hint.h"
#include "voice.h"

namespace game::ui {

/// Lessons of the first journey: to a player who hesitates, a finger on a pad or a sign shows what a tap does there.
class FirstSteps {
 public:
  using Pads = player::PlayPads;

  FirstSteps(const UIRoot& ui, Pads& pads, const Voice& voice);

 private:
  bool IsIn(Stage stage) const;
  bool Hesitates() const;
  bool AwaitsFirstStep() const;  ///< the player has not moved yet
  bool IsOnFirstWay() const;
  bool AwaitsRun();
  bool IsBarred() const;
  bool MayTurnBack() const;
  bool AwaitsCompany() const;
  bool AwaitsReading() const;

  const UIRoot& ui_;
  const Voice& voice_;
  const player::Gesture& right_;
  bool hasRun_ = false;  // the player has held the pad once
  TapHint first_, run_, barred_, company_, back_, reading_;
};

}  // namespace game::ui

#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class TipBoard;

/// What a board in the world has to say to whoever stands before it.
class TipWindow : public PassingFeature<TipBoard> {
 public:
  using PassingFeature::PassingFeature;

  /// The board on that cell. Of what the weapon in his hand cannot do, it says so.
  void Show(MsgBoard board, int x, int y);
  void Ask(MsgBoard board, int x, int y);  ///< he has tapped it, and reads it before all else
  void OnStage() override { Close(); }
  void Close();                   ///< what it covered is seen again
  bool Tells(TextID text) const;  ///< just now
  float LowerEdge() const;        ///< of the board; without one, higher than all

 private:
  friend class TipBoard;
};

}  // namespace game::ui

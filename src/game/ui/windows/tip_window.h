#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// Shows the text of a board in the world while the hero stands there, or the player has tapped it.
class TipWindow : public PassingFeature<class TipBoard> {
 public:
  TipWindow(UIRoot& ui, const player::Grid& grid, const player::Parameter& weapon)
      : PassingFeature(ui), grid_(grid), weapon_(weapon) {}

  void Show(MsgBoard board, int x, int y);  ///< `x`, `y`: the cell where the board stands
  void Ask(MsgBoard board, int x, int y);   ///< the player has tapped the board: it takes the place of a notice
  void OnStage() override { Close(); }
  void Close();
  bool Tells(TextID text) const;  ///< whether that text is shown just now
  float LowerEdge() const;        ///< without a text, higher than all

 private:
  friend class TipBoard;
  const player::Grid& grid_;
  const player::Parameter& weapon_;
};

}  // namespace game::ui

#include "chain_gift.h"

#include "game/player/logic/grid.h"

namespace game::player {

void ChainGift::OnLevelRead() {
  if (!shown_) FollowPlayer();  // it holds him before it is seen; one that is shown stays where it is
  tension_ = 0;                 // after a meal or a wash, too, the chain is whole again
}

void ChainGift::FollowPlayer() {
  x_ = Player().Grid.X();
  y_ = Player().Grid.Y();
}

void ChainGift::Strain() {
  ++tension_;
  ReportChange();
}

void ChainGift::UpdateChain() {
  if (IsActive() == shown_) return;
  if (shown_) return Hide();
  shown_ = true;
  FollowPlayer();
  OnShownChange();
}

void ChainGift::Hide() {
  if (!shown_) return;
  shown_ = false;
  OnShownChange();
}

}  // namespace game::player

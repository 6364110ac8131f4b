#include "chain_gift.h"

#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "gifts.h"

namespace game::player {

void ChainGift::FollowWeapon() {
  if (!IsActive()) Hide();  // a post whose chain he has broken holds him no more
  HeldGift::FollowWeapon();
}

void ChainGift::OnLevelRead() {
  if (Level() == 0) Hide();
  if (!shown_) FollowPlayer();  // a post that stands already stays where it is
  tension_ = 0;                 // another weapon, a meal or a wash makes the chain whole
}

void ChainGift::FollowPlayer() {
  x_ = gifts_.Player.Grid.X();
  y_ = gifts_.Player.Grid.Y();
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
  Cancel<&ChainGift::Hide>();
  shown_ = false;
  OnShownChange();
}

}  // namespace game::player

#include "player_view.h"

#include "engine/screen.h"
#include "game/player/logic/player_parts.h"

namespace game::player::view {

PlayerView::PlayerView(PlayerParts& player)
    : DrawnPlace(player.Grid, engine::Screen::Get().World),
      PlayerAnimation(player, DrawnPlace),
      TargetMark(player.Stage, player.Grid),
      GuardSign(DrawnPlace.Place()),
      ChargeBar(DrawnPlace.Place(), player.Data),
      DelayBar(DrawnPlace.Place()),
      ChargeBall(DrawnPlace.Place()),
      PowerUpArrow(DrawnPlace.Place()),
      SootPopUp(DrawnPlace.Place()),
      MusicSymbol(DrawnPlace.Place()),
      BatBackLight(DrawnPlace.Place()),
      InventoryBag(DrawnPlace.Place()),
      AutoTapArrow(DrawnPlace.Place()),
      ItemInHands(DrawnPlace.Place()),
      SootFlakes(DrawnPlace.Place()),
      PinnedArrows(DrawnPlace.Place()),
      WarpChainRoll(DrawnPlace.Place(), PlayerAnimation),
      PullSword(DrawnPlace.Place(), PlayerAnimation),
      FarFall(DrawnPlace.Place(), PlayerAnimation),
      BindTrapBite(DrawnPlace.Place()) {}

void PlayerView::Clear() {
  FoeChains.Clear();
  FoeChainPosts.Hide();
  WeaponChain.Clear();
  WeaponChainPost.Hide();
  BindTrapBite.Hide();
}

}  // namespace game::player::view

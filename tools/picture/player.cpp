#include "place.h"

namespace {

using ENUM::PlayersAbility;

/// The hero with a weapon, from the moment he begins something.
void Draw(Album& album, const Words& words) {
  Place place(album, "ASH_DRIFT_02");
  for (paper::Figure& figure : place.Figures) figure.Visible(false);
  auto& player = place.Root.PhantomObject.Player;
  const auto& start = place.Stage.Primary.StartPoint.Location;
  const std::string weapon = words(0, "CATANA");
  const std::string ability = words(1, "MoveForward");
  for (const DataAsset_Player& item : place.Data.Player) {
    if (engine::NameOf(item.ITEM_ID) != weapon) continue;
    player.Inventory.ItemBox[0] = {.IsUnlocked = true};
    player.Inventory.ItemBox[0].EquipState = ENUM::EquipState::MAIN;
    player.Inventory.ItemBox[0].ItemData.Load(item.ITEM_ID, item.HP_MAX, 0, 0, 0, {}, {}, place.Data);
  }
  player.Initialize();
  player.Grid.Initialize(start.X, start.Y, start.FieldIndex);
  place.Root.CameraWork.ToTracking_UpdateGrid();
  album.Session.Steps(180);
  for (const DataAsset_PlayersAbility& record : place.Data.PlayersAbility) {
    if (engine::NameOf(record.ABILITY_ID) == ability) player.SetAction(record.ABILITY_ID);
  }
  for (const PlayersAbility primary :
       {PlayersAbility::MoveForward, PlayersAbility::MoveBack, PlayersAbility::Guard_Hold, PlayersAbility::FlickParry,
        PlayersAbility::PassiveParry}) {
    if (engine::NameOf(primary) == ability) player.SetAction(primary);
  }
  const engine::Point at{start.ViewX(), start.ViewY()};
  for (int i = 0; i < words(2, 6); ++i) {
    album.Session.Steps(words(3, 6));
    album.Take({at.x - 50, at.y - 25, at.x + 90, at.y + 75});
  }
}

}  // namespace

static const Subject kPlayer("player", "WEAPON ABILITY [pictures] [steps between]: what the hero does", Draw);

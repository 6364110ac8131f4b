#include "place.h"

#include "game/core/load/load.h"
#include "game/enemy/enemy_list.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/stage_settings.h"

using namespace game;

DataRoot ReadData() {
  DataRoot data;
  if (!load::Load(data, engine::AssetFolder())) throw std::runtime_error("the data has faults");
  return data;
}

Place::Place(Album& album, std::string_view name) : World(album.Session.Screen.World) {
  Stage.Load(engine::MemberOf<game::Stage>(name).value());
  Root.Background.Load(Stage.Settings.Loaded.NowCategory, Stage.Settings.Loaded.Land);
  Root.Background.Center();
  Stage.LeftThings.Return(0, 0);  // the skillet, and the sword in the void
  const auto& start = Stage.Settings.StartPoint.Location;
  Hero.Place({start.ViewX(), start.ViewY()});
  Hero.Wear("USAGI_SWORD_ALIVE");
  Root.Actors.Enemies.LoadStage();
}

void Place::Arm() {
  auto& player = Root.Actors.Player;
  player.Inventory.ItemBox[0].ItemData.Load(ItemName::USAGI_SWORD_ALIVE, 999, 0, 0, 0, {}, {}, Data);
  player.Whole.Initialize();
  const auto& start = Stage.Settings.StartPoint.Location;
  Stand(stage::ObjectLocation::Find(Stage.Ground, start.X, start.Y));
}

void Place::Stand(const stage::ObjectLocation& place) {
  Root.Actors.Player.Grid.Initialize(place.X, place.Y, place.FieldIndex);
}

#pragma once

#include <deque>
#include <string>

#include "album.h"
#include "game/core/data_asset_root.h"
#include "game/core/load/load.h"
#include "game/core/shared_root.h"
#include "game/enemy/enemy_list.h"
#include "game/paper/figure.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/ui_root.h"
#include "game/world/world_root.h"

inline game::DataRoot ReadData() {
  game::DataRoot data;
  if (!game::load::Load(data, engine::AssetFolder())) throw std::runtime_error("the data has faults");
  return data;
}

/// A real stage with all that stands on it.
struct Place {
  explicit Place(Album& album, std::string_view name) : World(album.Session.Screen.World) {
    Stage.Load(engine::MemberOf<game::Stage>(name).value());
    Root.Background.Load(Stage.Settings.Loaded.NowCategory, 0, Stage.Settings.Loaded.Land);
    Stage.LeftThings.Return(0, 0);
    Stand("USAGI_SWORD_ALIVE", Stage.Settings.StartPoint.Location.X, Stage.Settings.StartPoint.Location.Y, 1);
    Root.Actors.Enemies.LoadStage();
  }

  void Stand(const std::string& figure, int x, int y, float looks) {
    if (figure.empty()) return;
    Figures.emplace_back(World, engine::Point{game::ToViewX(x), game::ToViewY(y)}, 1000.f).Wear(figure);
    Figures.back().Scale({looks, 1});
  }

  /// The hero of the rules, at the start, with a sword that outlasts every picture.
  void Arm() {
    auto& player = Root.Actors.Player;
    auto& weapon = player.Inventory.ItemBox[0];
    weapon.IsUnlocked = true;
    weapon.EquipState = game::EquipState::MAIN;
    weapon.ItemData.Load(game::ItemName::USAGI_SWORD_ALIVE, 999, 0, 0, 0, {}, {}, Data);
    player.Whole.Initialize();
    const auto& start = Stage.Settings.StartPoint.Location;
    player.Grid.Initialize(start.X, start.Y, Stage.Field.GroundAt(start.X, start.Y)->FieldIndex);
  }

  engine::Layer& World;
  game::DataRoot Data = ReadData();
  game::SharedRoot Shared{Data};
  game::world::WorldRoot Root{Shared};
  game::ui::UIRoot Interface{Shared, Root.Stage.Logic, Root.Actors};
  game::stage::StageLogic& Stage = Root.Stage.Logic;
  std::deque<paper::Figure> Figures;
};

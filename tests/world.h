#pragma once

#include <memory>

#include "engine/random.h"
#include "engine/screen.h"
#include "game/actor_root.h"
#include "game/core/data_asset_root.h"
#include "game/core/shared_root.h"
#include "game/enemy/enemy_list.h"
#include "game/stage/logic/stage_logic.h"
#include "game/world/background.h"
#include "game/world/time_speed.h"
#include "tests/assets.h"

namespace game::sound {
class SE;
}
namespace game::world {
class CameraWork;
}

constexpr float kFrame = 1 / 60.f;

/// The ground of a stage as a drawing: a digit is a cell of that field, `~` is water of field 0, a space is air.
std::vector<game::DataAsset_Ground> Draw(std::string_view map);

/// An enemy that a test puts on its stage.
struct Foe {
  game::Enemy Name{};
  int X = 0;
  int Y = 0;
  int AwakeWait = 0;
  int RespawnID = 0;
};

/// Writes down which effect sounds are asked for.
struct Ear {
  explicit Ear(game::sound::SE& sounds);
  void Hear(game::EnumSE sound) { Played.push_back(sound); }

  std::vector<game::EnumSE> Played;
};

/// The real world, where tests tell the player what to do.
struct TrialWorld : game::ActorRoot {
  TrialWorld(const game::DataRoot& data, game::stage::StageLogic& stage);

  game::player::PlayerLogic& Player;
};

/// The player at the left end of a stage that a test draws, with enemies on it.
class WorldTest : public testing::Test {
 protected:
  WorldTest();
  ~WorldTest() override;

  void Load(std::string_view map, const std::vector<Foe>& enemies = {});

  void TakeRealData();  ///< instead of the little that most tests need

  /// The player begins anew with this weapon and five empty places in his bag.
  void Wield(game::ItemName weapon, const game::GiftList& gifts = {});

  void Frames(int count) {
    for (int i = 0; i < count; ++i) loop.Frame(kFrame);
  }

  engine::Loop loop;
  engine::Screen screen{{1080, 2400}};
  paper::Kit& kit = RealKit();

  game::DataRoot data;  ///< a swordsman, a tree, and a player with a wooden sword
  game::SharedRoot shared{data};
  Ear se;
  game::world::TimeSpeed timeSpeed;
  game::world::Background background;
  game::stage::StageLogic stage{data, world};
  TrialWorld world{data, stage};

 private:
  struct Seen;  // what few tests look at
  const std::unique_ptr<Seen> seen_;

 protected:
  game::ui::UIRoot& ui;
  game::world::CameraWork& camera;

  // The player's parts of which most tests need no more.
  game::player::Grid& playerGrid;
  game::player::HP& playerHP;
  game::player::Inventory& playerBag;
  game::player::FlowRequests& playerRequests;
  game::player::Gifts& playerGifts;
};

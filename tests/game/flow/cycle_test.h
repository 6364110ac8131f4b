#pragma once

#include "game/enemy/enemy_list.h"
#include "game/player/items/item_box.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/warp_memory.h"
#include "game/ui/windows/carry_void_button.h"
#include "tests/game/game_test.h"

/// A game that ends, and begins anew.
class CycleTest : public GameTest {
 protected:
  /// All is in its place, also when the program starts again.
  void ExpectNewWorld(int completed) {
    const std::vector<game::ItemName> carried = Carried();
    ExpectAllInPlace(completed);
    Restart();
    ASSERT_GE(StepsTo(game::FlowState::WAIT_FIELD), 0);
    SCOPED_TRACE("after a restart");
    ExpectAllInPlace(completed);
    EXPECT_EQ(Carried(), carried);
  }

  std::vector<game::ItemName> Carried() {
    std::vector<game::ItemName> names;
    for (const auto& box : Player().Inventory.ItemBox) names.push_back(box.ItemData.ItemName());
    return names;
  }

 private:
  void ExpectAllInPlace(int completed) {
    EXPECT_EQ(StageNow(), game::Stage::ASH_DRIFT_01);
    EXPECT_TRUE(Logic().Settings.StartPoint.Location.IsAt(Player()));
    EXPECT_FALSE(Player().FlowRequests.IsTransporting());
    EXPECT_EQ(Logic().Settings.Loaded.CompletedGameCount, completed);
    EXPECT_TRUE(root->Voice.IsVeteran()) << "nobody teaches him to walk";
    EXPECT_EQ(std::ranges::count(Logic().Things.WarpMemory.Data, true, &game::stage::WarpPoint::Remembered), 1)
        << "one is known from the start";
    EXPECT_FALSE(Player().RabbitLinkTrack.IsBurnt()) << "the rabbit waits in the new world, too";
    EXPECT_FALSE(root->UI.CarryVoidButton.IsOpen());
    using game::stage::KillState;
    for (const auto& row : Logic().RespawnTable.Rows) {
      EXPECT_EQ(row.State(), KillState::INITIAL) << row.RespawnID();
    }
  }
};

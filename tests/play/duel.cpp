#include "duel.h"

#include <algorithm>
#include <sstream>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/enemy.h"
#include "game/names/flow_state.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/ground.h"
#include "left_game.h"

using namespace game;

Stage HomeOf(const DataRoot& data, Enemy keeper) {
  const Enemy seen = keeper == Enemy::BOSS_SHARKBEACH_TWINLANCE ? Enemy::IMITATION_SHARK : keeper;  // until hooked
  for (const auto& stage : data.Stages) {
    if (std::ranges::count(stage.FIELD.ENEMY, seen, &DataAsset_FieldEnemy::ID) > 0) return stage.STAGE_ID;
  }
  throw std::runtime_error(std::string(engine::NameOf(keeper)) + " waits on no stage");
}

Duel::Duel(engine::Session& session, const DataRoot& data, Enemy keeper, ItemName weapon, Skill skill)
    : session_(session) {
  LeaveGame({.NowStageNumber = HomeOf(data, keeper)});
  root_ = std::make_unique<GameRoot>(data);
  Settle();
  Arm(weapon);
  Meet(keeper);
  thumbs_.emplace(session, *root_, skill);
}

void Duel::Settle() {
  constexpr int kLongest = 30 * 60;
  session_.Steps(2);
  for (int i = 0; i < kLongest && root_->Flow.State() != FlowState::WAIT_FIELD; ++i) session_.Steps(1);
}

void Duel::Arm(ItemName weapon) {
  auto& player = root_->World.Actors.Player;
  GiftList gifts{};
  if (weapon == ItemName::USAGI_SWORD_BUNNY) gifts[0] = Gift::USAGI_LINK;
  player.Inventory.ItemBox[0].ItemData.Load(weapon, player.Data.ItemOf(weapon).HP_MAX, 0, 0, 0, {}, gifts, player.Data);
  player.Inventory.OnInHandChange();
}

/// The player steps onto the near end of the keeper's field. The keeper of the beach is put there without a hook.
void Duel::Meet(Enemy keeper) {
  auto& world = root_->World.Actors;
  const auto find = [&] {
    const auto slot = std::ranges::find(world.Enemies.All, keeper, [](const auto& one) { return one.Logic.ID(); });
    return slot == world.Enemies.All.end() ? nullptr : &slot->Logic;
  };
  const auto& ground = world.Player.Stage.Ground;
  constexpr int kShoreX = 14, kShoreY = 11;
  const auto& cell = find() ? *ground.CellAt(find()->Grid.X(), find()->Grid.Y()) : *ground.CellAt(kShoreX, kShoreY);
  world.Player.FlowRequests.Field = {.JointX = ground.MinXOf(cell.FieldIndex), .JointY = cell.Y, .IsForward = true};
  Settle();
  if (!find()) world.Enemies.Summon(keeper, cell.X, cell.Y, 1, 0);
  keeper_ = find();
}

Duel::End Duel::Step() {
  ++steps_;
  thumbs_->Step();
  const auto& player = root_->World.Actors.Player;
  if (player.HP.Current() <= 0) return End::LOST;
  return keeper_->HP.Current() <= 0 || player.FlowRequests.Ending.KillVoidSword ? End::WON : End::OPEN;
}

Duel::End Duel::Fight(int seconds) {
  End end = End::OPEN;
  for (int step = 0; step < 60 * seconds && end == End::OPEN; ++step) end = Step();
  return end;
}

std::string Duel::Report() const {
  const auto& hp = root_->World.Actors.Player.HP;
  std::ostringstream text;
  text << "after " << steps_ / 60 << " s he has " << hp.Current() << " of " << hp.Max() << " HP, the keeper "
       << keeper_->HP.Current() << " of " << keeper_->HP.Max();
  return text.str();
}

#include "keeper.h"

#include <algorithm>

#include "game/effect/effects.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/small_states.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/se.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/respawn_table.h"
#include "game/ui/status/chance_dance.h"
#include "game/ui/status/enemy_hp.h"
#include "game/world/time_speed.h"

namespace game::enemy {

using sound::BGM;
using sound::SE;

void Keeper::OpenChance(float seconds, float delay) {
  View().VulnerableSign.Show(Logic().Parameter.EffectShift(), seconds);
  chanceTime_ = seconds;
  if (delay > 0) {
    After<&Keeper::PlayChance>(delay);
  } else {
    PlayChance();
  }
}

void Keeper::PlayChance() {
  ui::UIRoot::Get().ChanceDance.Play(chanceTime_);
  PlayChanceTune(chanceTime_);
}

void Keeper::PlayChanceTune(float seconds) { BGM::Get().PlayJingle(EnumBGM::BGM_29_CHANCE, seconds); }

void Keeper::CloseChance() {
  Cancel<&Keeper::PlayChance>();
  View().VulnerableSign.Hide();
  ui::UIRoot::Get().ChanceDance.Stop();
}

void Keeper::Slip() {
  isSlipping_ = true;
  const float x = View().DrawnPlace.ViewX();
  const float y = View().DrawnPlace.ViewY();
  auto& effects = effect::Effects::Get();
  effects.BlackSheet.Play(0.88f);
  effects.Smoke.LandingSmoke.GoBothWays(0.016f, x, y);
  world::TimeSpeed::Get().Start(0.88f, 0.16f);
  SE::Get().Play(EnumSE::SE068_ASHRABBIT_DOWN);
  SE::Get().Play(EnumSE::SE068_ASHRABBIT_DOWN, 0.24f);
  View().EnemyAnimation.PlayPose("SLIP", kSlipTime);
  OpenChance(kSlipTime, 0.28f);
  for (int i = 1; i <= 9; ++i) After<&Keeper::ShakeSlipping>(0.64f * static_cast<float>(i));  // then he lies still
  After<&Keeper::EndSlip>(kSlipTime);
}

void Keeper::ShakeSlipping() {
  View().DrawnPlace.Shake(0.28f, 3);
  SE::Get().Play(EnumSE::SE068_ASHRABBIT_DOWN);
}

void Keeper::EndSlip() {
  Logic().Stun.Start(1.2f);
  isSlipping_ = false;
  OnSlipEnd();
  View().EnemyAnimation.PlayPose("STAND_UP", 1.2f);
}

void Keeper::Fall(float musicDelay, bool leavesRabbitSmoke, KeeperSmoke smoke) {
  BeginFall({}, smoke);
  After<&Keeper::PlayDeadMusic>(musicDelay);
  After<&Keeper::Vanish>(0.88f);
  if (leavesRabbitSmoke) After<&Keeper::PlayRabbitSmoke>(0.92f);
  After<&Keeper::EndFall>(1.44f);
}

void Keeper::BeginFall(engine::Point smokeShift, KeeperSmoke smoke) {
  CancelAll();
  CloseChance();
  weapon_ = Player().Inventory.InHand().ItemData.ItemName();
  world::TimeSpeed::Get().Start(smoke.SlowTime, 0.41f, world::Slow::FALL);
  const engine::Point middle = engine::Point{View().DrawnPlace.ViewX(), View().DrawnPlace.ViewY()} + smokeShift;
  float delay = 0;
  for (const engine::Point puff : {engine::Point{12, 4}, {-12, 6}, {4, -1}, {-4, -4}}) {
    delay += smoke.Between;
    effect::Effects::Get().Smoke.BreakSmoke.Play(delay, middle.x + puff.x, middle.y + puff.y);
    After<&Keeper::PlayPuff>(delay);
  }
}

void Keeper::PlayPuff() { SE::Get().Play(EnumSE::SE039_ENEMY_DEAD_SMOKE_BOSS); }

void Keeper::PlayDeadMusic() {
  BGM::Get().StopJingle();
  BGM::Get().Play(EnumBGM::BGM_30_BOSS_DEAD, 2.44f);
}

void Keeper::Vanish() {
  ui::UIRoot::Get().EnemyHP.Hide(true);
  View().EnemyAnimation.Hide();
}

void Keeper::PlayRabbitSmoke() {
  effect::Effects::Get().Smoke.RabbitSmoke.Play(Logic().Grid.ViewX(), Logic().Grid.ViewY() + 21);
}

void Keeper::EndFall() { SE::Get().Play(EnumSE::SE111_SLAYED_BOSS); }

void Keeper::Give(Loot loot, float after) {
  loot.Delay = after;
  Leave(loot);
  After<&Keeper::PlayGift>(after);
}

void Keeper::PlayGift() { SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD); }

/// The gift of a link keeps the fire from rotting, and from thieves.
void Keeper::GiveFire(Enemy monument, Gift gift) {
  using stage::KillState;
  const auto& table = Stage().RespawnTable.Rows;
  const auto row = std::ranges::find(table, monument, [](const auto& entry) { return entry.OriginalEnemyName; });
  const bool fallen = row != table.end() && (row->State() == KillState::KILL || row->State() == KillState::LOCKED);
  GiveFire(99, 10, fallen ? GiftList{gift} : GiftList{Gift::ENCHANT_LINK, gift}, kGift);
}

/// The weapon may be in the player's hand, or the one that has slain the keeper before he changed it, or one that he
/// has thrown and that still flies. If the player has died, too, the soot counts that he has lost by that.
void Keeper::GiveFire(int leastSoot, int fireSoot, const GiftList& gifts, float after) {
  auto& bag = Player().Inventory;
  const auto isEnough = [&](const auto& item) { return item.Soot() >= leastSoot; };
  const auto putAway = std::ranges::find_if(
      bag.ItemBox, [&](const auto& box) { return box.ItemData.ItemName() == weapon_ && isEnough(box.ItemData); });
  const auto thrown = std::ranges::find_if(
      Stage().DropItems, [&](const auto& drop) { return drop.IsHis && drop.IsFlying() && isEnough(drop.ItemData); });
  if (isEnough(bag.InHand().ItemData)) {
    Player().Whole.Soot(kTraceOfSoot);
  } else if (putAway != bag.ItemBox.end()) {
    putAway->ItemData.Soot(kTraceOfSoot);
  } else if (thrown != Stage().DropItems.end()) {
    thrown->ItemData.Soot(kTraceOfSoot);
  } else if (PlayerIsAlive() || std::ranges::none_of(bag.LostItems(), isEnough)) {
    return;
  }
  Give({.ItemName = ItemName::BOSS_FIRE, .Soot = fireSoot, .Gifts = gifts}, after);
}

float Keeper::HPShare() const {
  return static_cast<float>(Logic().HP.Current()) / static_cast<float>(Logic().HP.Max());
}

int Keeper::MinX() const { return Stage().Ground.MinXOf(Logic().Grid.FieldIndex()); }

int Keeper::MaxX() const { return Stage().Ground.MaxXOf(Logic().Grid.FieldIndex()); }

void Keeper::Power(int percent) { Logic().Parameter.Power = percent; }

NextTurn Keeper::Play(std::string_view state, float freezeTime) {
  View().EnemyAnimation.PlayPose(state, freezeTime);
  return {};
}

bool Keeper::Walk(bool forward) {
  const auto& grid = Logic().Grid;
  if (!(forward ? grid.CanStepForward() : grid.CanStepBackward())) return false;
  Act(forward ? EnemysAbility::MoveForward : EnemysAbility::MoveBack);
  return true;
}

Script Keeper::GoToRightEdge(int columnsLeft) {
  // While the player stands behind him, there is no way, and he waits.
  while (Logic().Grid.X() < MaxX() - columnsLeft) co_await Act(EnemysAbility::MoveBack);
}

Script Keeper::TakeStand(int columnsLeft) {
  co_await GoToRightEdge(columnsLeft);
  co_await NextTurn();
}

}  // namespace game::enemy

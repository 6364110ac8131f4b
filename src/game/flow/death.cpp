// The player dies, may lose what is sooty, and chooses where to go on.

#include <algorithm>

#include "engine/log.h"
#include "engine/random.h"
#include "game/core/game_root.h"
#include "game/effect/effects.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/small_states.h"
#include "game/names/combat.h"
#include "game/names/flow_state.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/fade.h"
#include "game/ui/windows/game_over_button.h"
#include "game/ui/windows/take_buttons.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

namespace {

constexpr float kFadeAlpha = 0.52f;  // the world is so dark until the player has chosen
constexpr float kDropTime = 2.88f;   // seconds until all lost items lie on the ground

/// There the player loses nothing.
bool IsIntroduction(const Sequence& flow) { return flow.StageNow() == Stage::INTRODUCTION; }

void HideInterface(Sequence& flow) {
  flow.UI.ExchangeButton.OnPlayerDead();
  flow.UI.BagButton.OnPlayerDead();
  flow.UI.TakeButtons.HideAll();
  flow.UI.SootCount.Hide();
  flow.UI.FingerGesture.Hide();
}

void ShowDeath(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  sound.SE.Play(EnumSE::SE122_ON_DEAD_KURU_KURU);
  sound.SE.Play(EnumSE::SE123_ON_DEAD_KURU_KURU_BATAN, 1.64f);
  flow.Body.Dead();
  flow.Player.Gifts.ChainGift.HideAfter(0.1f);
  flow.World.Actors.Effect.BlackSheet.Hide(kFlowPriority);
  flow.UI.BagButton.FollowContent();
  sound.BGM.Muffle(true, 4.16f);
}

/// Drops a lost item, clean and fit to fight again; the last ones lie longest. Its soot is returned.
int DropItem(Sequence& flow, int number, ItemData item) {
  constexpr int kColumns[] = {0, 1, -1, 0, 1, -1, 2, -2};  // beside the player, in turn
  constexpr float kFlyTimes[] = {0.64f, 0.8f, 0.96f};      // by the columns away from him
  engine::LogInformation("DeadThrowItem = ", number < 10 ? "0" : "", number, " , ", item.ItemName());
  const int soot = item.Soot();
  item.Soot(0);
  item.HP(std::max(item.HP(), engine::Percent(70, item.HPMax())), item.OverHeal());
  const int column = kColumns[number % 8];
  const int delays = number < 15 ? number : number + 1;  // a pause comes before the last item of a full bag
  const auto& grid = flow.Player.Grid;
  flow.Stage.LeaveDropItem({.X = grid.X() + column,
                            .Y = grid.Y(),
                            .StartX = grid.X(),
                            .Delay = static_cast<float>(delays) * 0.12f + 0.016f,
                            .FlyTime = kFlyTimes[std::abs(column)],
                            .EndShiftViewX = engine::Random(-12.f, 12.f),
                            .RollToClockwise = column > 0,
                            .PlacedTimeShare = std::min(static_cast<float>(number) * 0.12f + 0.85f, 1.5f),
                            .PermitCatch = {.Skillet = true},
                            .ItemData = item},
                           grid.FieldIndex());
  return soot;
}

/// Only a trap or a sooty killer takes items, but not in the void, and not from a slime. Their soot is returned.
int LoseItems(Sequence& flow) {
  auto& inventory = flow.Player.Inventory;
  inventory.LoseItems(flow.Player.HP.IsStruckBySoot(), flow.Stage.Settings.Loaded.NowCategory,
                      flow.Stage.DropItems.CountFree());
  int soot = 0;
  int number = 0;
  for (const auto& lost : inventory.LostItems()) soot += DropItem(flow, number++, lost);
  return soot;
}

/// The enemy that killed the player gets the soot, which heals it if it is a sooty one.
void RewardKiller(Sequence& flow, int index, int soot) {
  if (index < 0) return;
  auto& killer = flow.World.Actors.Enemies.All[index].Logic;
  killer.SootReward.RewardValue(killer.SootReward.RewardValue() + soot);
  if (!flow.Player.HP.IsStruckBySoot() || soot <= 0) return;
  engine::LogInformation("PlayAbsrobLine");  // log lines stay as they are
  flow.World.Actors.Effect.SootTrails.Play(flow.View.DrawnPlace.ViewX(), flow.View.DrawnPlace.ViewY(),
                                           killer.Grid.ViewX(), killer.Grid.ViewY(), false);
  killer.HP.Heal(soot * 10, HPCause::HEAL_REGEN);
}

/// In the void the player can only go home. At home, and on the first stages, he can only go on there.
void ShowChoice(Sequence& flow) {
  const auto& stage = flow.Stage.Settings.Loaded;
  const bool isVoid = stage.NowCategory == StageCategory::VOID;
  const bool isHome =
      stage.Now == Stage::INTRODUCTION || stage.Now == Stage::LOBBY || stage.NowCategory == StageCategory::ASH_DRIFT;
  if (!isVoid) flow.UI.RetryButton.Show();
  if (!isHome) flow.UI.HomeButton.Show();
}

/// On the way home it ends. Beside a keeper it stays muffled until he is met again; the beach keeper's ends, too.
void ChangeMusic(Sequence& flow, bool goesHome, bool isKeeperFight) {
  constexpr float kFadeTime = 1.48f;
  sound::BGM& music = flow.Root.Shared.Sound.BGM;
  if (goesHome || !isKeeperFight) music.Muffle(false, kFadeTime);
  if (goesHome || music.Track() == EnumBGM::BGM_16_BOSS_BEACH) music.Stop(kFadeTime);
}

}  // namespace

/// Single frames and the shortest waits, here and in the choice that follows, are only pauses.
engine::Script RunDeath(Sequence& flow) {
  flow.Player.Grid.Freeze.Start();
  co_await flow.NextStep();
  HideInterface(flow);
  const int soot = IsIntroduction(flow) ? 0 : LoseItems(flow);
  co_await flow.Wait(0.016f);

  ShowDeath(flow);
  int killer = flow.Player.HP.AttackerIndex();
  for (float time = 0; time < kDropTime; time += flow.Seconds()) {
    // Once the killer is dead, another enemy may get its slot.
    if (killer >= 0 && flow.World.Actors.Enemies.All[killer].Logic.HP.Current() <= 0) killer = -1;
    co_await flow.NextStep();
  }
  co_await flow.NextStep();

  flow.Save.RequestSave();
  RewardKiller(flow, killer, soot);
  flow.UI.DeathFade.Play(0.64f, 0, kFadeAlpha);
  HideTargetMarks(flow);               // the foes have struck on until now
  flow.World.CameraWork.FollowStep();  // back to him, wherever it was looking
  co_await flow.Wait(1.28f);
  if (!IsIntroduction(flow)) {  // there the player stays lying on the ground
    flow.Body.Hide();
    Puff(flow, -4, 0);
    flow.Root.Shared.Sound.SE.Play(EnumSE::SE108_DROP_LINK_SMOKE);
  }
  co_await flow.Wait(0.016f);
  co_await flow.Pause(3);
  flow.GoTo(FlowState::RESPAWN_SELECT);
}

engine::Script RunRespawnSelect(Sequence& flow) {
  const auto& retry = flow.Player.FlowRequests.Retry;
  const bool isKeeperFight = flow.UI.KeepersGauges.IsOpen();
  co_await flow.NextStep();
  ShowChoice(flow);
  co_await flow.Wait(0.05f);
  do co_await flow.NextStep();
  while (!retry.Here && !retry.Lobby);
  engine::LogInformation("Activate Respawn Select");
  flow.Root.Shared.Sound.SE.Play(EnumSE::SE062_OPTION_SELECT);
  const bool goesHome = retry.Lobby;
  flow.UI.RetryButton.Hide();
  flow.UI.HomeButton.Hide();
  co_await flow.NextStep();
  flow.Player.FlowRequests.Reset();
  flow.UI.DeathFade.Play(0.36f, kFadeAlpha, 0);
  ChangeMusic(flow, goesHome, isKeeperFight);
  co_await flow.Wait(0.05f);
  co_await flow.NextStep();
  flow.GoTo(goesHome ? FlowState::DEAD_RECALL_TO_LOBBY : FlowState::DEAD_RECALL_TO_START_POINT);
}

}  // namespace game::flow

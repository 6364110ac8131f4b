// He falls, loses what is sooty, and chooses how to go on.

#include <algorithm>

#include "engine/log.h"
#include "engine/random.h"
#include "game/core/game_root.h"
#include "game/effect/effect.h"
#include "game/enemy/logic/parameter.h"
#include "game/enemy/logic/small_states.h"
#include "game/names/flow_state.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/cooking_button.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/fade.h"
#include "game/ui/windows/game_over_button.h"
#include "game/ui/windows/take_buttons.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

namespace {

constexpr float kFadeAlpha = 0.52f;
constexpr float kDropsTime = 2.88f;  // until everything lies there

bool IsIntroduction(const Sequence& flow) { return flow.StageNow() == Stage::INTRODUCTION; }

void PutAway(Sequence& flow) {
  flow.UI.ExchangeButton.OnPlayerDead();
  flow.UI.BagButton.OnPlayerDead();
  flow.UI.CookingButton.Hide();
  flow.UI.TakeButtons.HideAll();
  flow.UI.SootCount.Hide();
  flow.UI.FingerGesture.Hide();
  flow.Player.Inventory.Close();
}

void ShowDeath(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  sound.SE.Play(EnumSE::SE122_ON_DEAD_KURU_KURU);
  sound.SE.Play(EnumSE::SE123_ON_DEAD_KURU_KURU_BATAN, 1.64f);
  flow.Body.Dead();
  flow.Player.Gifts.ChainGift.HideRope(0.1f);
  flow.World.Actors.Effect.BlackSheet.Hide(99);
  flow.UI.BagButton.FollowContent();
  sound.BGM.Muffle(true, 4.16f);
}

/// The items fly out one after another, the sixteenth after a breath.
float DropTime(int number) { return static_cast<float>(number < 15 ? number : number + 1) * 0.12f + 0.016f; }

/// One lost item falls to the ground. What it carried of soot is the answer.
int DropItem(Sequence& flow, int number, ItemData item) {
  constexpr int kColumns[] = {0, 1, -1, 0, 1, -1, 2, -2};
  constexpr float kFlyingTimes[] = {0.64f, 0.8f, 0.96f};  // by columns
  engine::LogInformation("DeadThrowItem = ", number < 10 ? "0" : "", number, " , ", item.ItemName());
  const int soot = std::max(item.Soot(), 0);
  const int least = engine::Percent(70, item.HPMax());
  item.Soot(0);
  item.HP(std::max(item.HP(), least), item.OverHeal());
  const int column = kColumns[number % 8];
  const auto& grid = flow.Player.Grid;
  flow.Stage.LeaveDropItem({.X = grid.X() + column,
                            .Y = grid.Y(),
                            .StartX = grid.X(),
                            .Delay = DropTime(number),
                            .FlyTime = kFlyingTimes[std::abs(column)],
                            .EndShiftViewX = engine::Random(-12.f, 12.f),
                            .RollToClockwise = column > 0,
                            .PlacedTimeShare = std::clamp(static_cast<float>(number) * 0.12f + 0.85f, 0.85f, 1.5f),
                            .PermitCatch = {.Skillet = true},
                            .ItemData = item},
                           grid.FieldIndex());
  return soot;
}

/// It is on the ground from now on, however long one sees it fall. The soot of all of it is the answer.
int LoseItems(Sequence& flow) {
  auto& inventory = flow.Player.Inventory;
  inventory.LoseItems(flow.Player.HP.IsStruckBySootyMonster(), flow.Stage.Settings.Loaded.NowCategory,
                      flow.Stage.DropItems.CountFree());
  int soot = 0;
  int number = 0;
  for (const auto& lost : inventory.LostItems()) soot += DropItem(flow, number++, lost);
  return soot;
}

/// Who killed him takes the soot; a sooty one is healed by it.
void RewardKiller(Sequence& flow, int index, int soot) {
  if (index < 0) return;
  auto& killer = flow.World.Actors.Enemies.All[index].Logic;
  killer.SootReward.RewardValue(killer.SootReward.RewardValue() + soot);
  const bool isClean = killer.ID() == Enemy::BOSS_ASHDRIFT_CLAYMORE && !killer.Parameter.IS_SOOTY;
  if (!flow.Player.HP.IsStruckBySootyMonster() || soot <= 0 || isClean) return;
  engine::LogInformation("PlayAbsrobLine");
  flow.World.Actors.Effect.SootTrails.Play(flow.View.DrawnPlace.ViewX(), flow.View.DrawnPlace.ViewY(),
                                           killer.Grid.ViewX(), killer.Grid.ViewY(), false);
  killer.HP.Heal(soot * 10, HPCause::HEAL_REGEN, 1);
}

void ShowChoice(Sequence& flow) {
  const auto& stage = flow.Stage.Settings.Loaded;
  const bool isVoid = stage.NowCategory == StageCategory::VOID;
  const bool isHome =
      stage.Now == Stage::INTRODUCTION || stage.Now == Stage::LOBBY || stage.NowCategory == StageCategory::ASH_DRIFT;
  if (!isVoid) flow.UI.RetryButton.Show();
  if (isVoid || !isHome) flow.UI.HomeButton.Show();
}

/// After a fight with a keeper it stays muffled until he is met again.
void LeadMusic(Sequence& flow, bool isRecall, bool isKeeperFight) {
  constexpr float kTime = 1.48f;
  sound::BGM& music = flow.Root.Shared.Sound.BGM;
  if (isRecall || !isKeeperFight) music.Muffle(false, kTime);
  const EnumBGM track = music.Track();
  if (isRecall || track == EnumBGM::BGM_16_BOSS_BEACH || track == EnumBGM::BGM_29_CHANCE) music.Stop(kTime);
}

}  // namespace

engine::Script RunDeath(Sequence& flow) {
  flow.Player.Grid.Freeze.Start();
  co_await flow.NextStep();
  PutAway(flow);
  const int soot = IsIntroduction(flow) ? 0 : LoseItems(flow);
  co_await flow.Wait(0.016f);

  ShowDeath(flow);
  int killer = flow.Player.HP.AttackerIndex();
  for (float time = 0; time < kDropsTime; time += flow.Seconds()) {
    // His place may soon be another's.
    if (killer >= 0 && flow.World.Actors.Enemies.All[killer].Logic.HP.Current() <= 0) killer = -1;
    co_await flow.NextStep();
  }
  co_await flow.NextStep();

  flow.Save.RequestSave();
  RewardKiller(flow, killer, soot);
  flow.UI.DeathFade.Play(0.64f, 0, kFadeAlpha);
  HideMarks(flow);
  flow.World.CameraWork.FollowStep();
  co_await flow.Wait(1.28f);
  if (!IsIntroduction(flow)) {
    flow.Body.Hide();
    Puff(flow, -4, 0);
    flow.Root.Shared.Sound.SE.Play(EnumSE::SE108_DROP_LINK_SMOKE);
  }
  co_await flow.Wait(0.016f);
  co_await flow.NextStep(3);
  flow.GoTo(FlowState::RESPAWN_SELECT);
}

engine::Script RunRespawnSelect(Sequence& flow) {
  const auto& retry = flow.Player.FlowRequests.Retry;
  const bool isKeeperFight = flow.UI.KeepersGauges.IsOpen();
  flow.Player.Grid.Freeze.Start();
  co_await flow.NextStep();
  ShowChoice(flow);
  co_await flow.Wait(0.05f);
  do co_await flow.NextStep();
  while (!retry.Here && !retry.Lobby);
  engine::LogInformation("Activate Respawn Select");
  flow.Root.Shared.Sound.SE.Play(EnumSE::SE062_OPTION_SELECT);
  const bool isRecall = retry.Lobby;
  flow.UI.RetryButton.Hide();
  flow.UI.HomeButton.Hide();
  co_await flow.NextStep();
  flow.Player.FlowRequests.Reset();
  flow.UI.DeathFade.Play(0.36f, kFadeAlpha, 0);
  LeadMusic(flow, isRecall, isKeeperFight);
  co_await flow.Wait(0.05f);
  co_await flow.NextStep();
  flow.GoTo(isRecall ? FlowState::DEAD_RECALL_TO_LOBBY : FlowState::DEAD_RECALL_TO_START_POINT);
}

}  // namespace game::flow

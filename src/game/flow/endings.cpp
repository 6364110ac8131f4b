// The three ways in which the story ends. After two of them the world begins anew.

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/core/game_root.h"
#include "game/effect/effects.h"
#include "game/enemy/view/view_root.h"
#include "game/names/enemy.h"
#include "game/names/text_id.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/action.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/warp_memory.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/hp.h"
#include "game/ui/status/land_title.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/carry_void_button.h"
#include "game/ui/windows/end_roll.h"
#include "game/ui/windows/eye_ending.h"
#include "game/ui/windows/fade.h"
#include "game/ui/windows/last_pull_button.h"
#include "game/ui/windows/spider_thread_button.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

namespace {

constexpr float kBesideSword = 13;       // where the player stands when he pulls it or strikes it
constexpr float kInterfaceFade = 0.64f;  // seconds

/// The player keeps what he carries, his chest, his skillet and his rabbit's sword, and the soil stays as good as it
/// is. All else in the world is as it was in the beginning, and he is in the ash drift.
void BeginNewCycle(Sequence& flow) {
  LeaveStage(flow, {.PlantsWither = true});
  flow.UI.Map.Hide();
  flow.Stage.Things.WarpMemory.Reset();
  flow.Stage.RespawnTable.ResetAll();
  flow.Stage.LeftThings.Forget();
  flow.Player.RabbitLinkTrack.Revert();
  flow.Body.Hide();
  EnterStage(flow, Stage::ASH_DRIFT_01, {.IsAnnounced = true});
  flow.View.PullSword.Hide();
}

void SaveNewCycle(Sequence& flow) {
  flow.Player.Debuff.End();
  flow.Player.Whole.Revive();
  flow.Save.RequestSave();
}

/// The camera shows where the player is going to land.
void ShowDrift(Sequence& flow) {
  flow.UI.Fade.ShowInterface();
  const float x = flow.Player.Grid.ViewX(), y = flow.Player.Grid.ViewY();
  engine::LogInformation("CamViewXY = ", x, ",", y);
  flow.World.Background.Center();
  flow.World.CameraWork.Suspend();
  flow.World.CameraWork.ViewXY(x, y - 40);  // he lands above the middle, where no thumb covers him
}

engine::Script FallIntoNewCycle(Sequence& flow) {
  co_await FallIntoDrift(flow, EnumSE::SE056_MOVE_LANDING);
  co_await flow.Wait(2.96f);
  flow.Body.PlayPose("EX_STANDUP_EAR", 0.06f);
  flow.World.CameraWork.TrackDefault(1);
  flow.Player.Gifts.ChainGift.UpdateChain();
  flow.UI.LandTitle.Show();
  flow.Root.Shared.Sound.BGM.Play(EnumBGM::BGM_03_FIELD_ASH);
  flow.UI.Map.FollowStage();
  flow.UI.SwordCurtain.Close();
  co_await flow.NextStep();
  ReleasePlayer(flow);
}

}  // namespace

/// The player pulls the last sword out of the ground.
engine::Script RunSwordEnding(Sequence& flow) {
  auto& curtain = flow.UI.SwordCurtain;
  co_await flow.NextStep();
  flow.View.DrawnPlace.Stop();  // he may have begun a step
  flow.View.DrawnPlace.ViewXY(flow.Player.Grid.ViewX() + kBesideSword, flow.Player.Grid.ViewY());
  flow.UI.LastPullButton.Hide();
  flow.UI.Fade.HideInterface(kInterfaceFade);
  flow.UI.EndRoll.Close();  // it ran while he held the button
  flow.StageView.StageObject.LastPullSword.PinSword(false);
  flow.View.PullSword.Pull();
  flow.Body.Hide();
  flow.World.Actors.Effect.LightBall.Hide();
  flow.World.Actors.Effect.LightPole.Hide();
  co_await flow.Wait(1.32f);
  flow.Root.Shared.Sound.SE.Play(EnumSE::SE143_LAST_PULL_SWORD_FADE, 0.32f);
  curtain.CloseAroundSword(1.32f);
  co_await flow.Wait(4.32f);
  curtain.CloseWhole(0.32f);
  co_await flow.Wait(2.24f);

  // The curtain's last word waits for a touch. A player who ends the program instead has reached this ending, too.
  BeginNewCycle(flow);
  flow.Stage.Settings.Loaded.AddCompletedGame();  // `RunMaskEnding` does not count
  SaveNewCycle(flow);
  co_await flow.NextStep();
  curtain.Say(flow.Player.Data.TextOf(TextID::MSG_END));
  do co_await flow.NextStep();
  while (!curtain.IsTouched());
  curtain.Say("");
  co_await flow.NextStep();
  ShowDrift(flow);
  curtain.Open(1.28f);
  co_await FallIntoNewCycle(flow);
}

/// The player climbs out of the void with its sword. The game stops there, and nothing of it is saved.
engine::Script RunThreadEnding(Sequence& flow) {
  constexpr int kSteps = 5;
  co_await flow.NextStep();
  flow.UI.Fade.HideInterface(kInterfaceFade);
  flow.UI.BlackFade.Play(7, 0, 1);
  for (int step = 1; step <= kSteps; ++step) {
    flow.UI.SpiderThreadButton.Rise();
    co_await flow.Wait(step < kSteps ? 1.64f : 4.64f);
  }
  flow.UI.EyeEnding.Show();
  for (;;) co_await flow.NextStep();
}

/// The player strikes down the sword of the void. His own sword becomes one like it.
engine::Script RunMaskEnding(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  auto& sword = std::ranges::find(flow.World.Actors.Enemies.All, Enemy::BOSS_VOID_SWORD, [](const auto& slot) {
                  return slot.Logic.ID();
                })->View;
  flow.Player.Action.Interrupt();  // his last blow, or it would end in a pose of its own while he walks
  flow.Player.Action.CancelDelay();
  co_await flow.NextStep();
  flow.UI.CarryVoidButton.Hide();
  flow.UI.Fade.HideInterface(kInterfaceFade);
  sound.BGM.Stop(2.24f);
  flow.View.DrawnPlace.Stop();
  flow.Body.PlayPose("WALK", 0);
  flow.View.DrawnPlace.SlideX(flow.View.DrawnPlace.STEP, 1.88f, flow.View.DrawnPlace.ViewX(),
                              sword.DrawnPlace.ViewX() - kBesideSword);
  co_await flow.Wait(2.12f);
  flow.Body.PlayPose("LAST_DOWN_THRUST", 0);
  co_await flow.Wait(2.44f);
  sound.SE.Play(EnumSE::SE079_PLAYER_ONDAMAGE_THRUST_CRITICAL);
  sword.EnemyAnimation.PlayPose("DEAD_DAMAGE", 0);
  constexpr float kFaceAboveGround = 22;
  flow.World.CameraWork.ZoomTo(3.2f, flow.View.DrawnPlace.ViewX(), flow.View.DrawnPlace.ViewY() + kFaceAboveGround,
                               0.4f);
  co_await flow.Wait(3.11f);
  flow.Body.PlayPose("LAST_DOWN_DELAY", 0);
  sound.SE.Play(EnumSE::SE063_WIND_SLASH_A, 0.42f);
  co_await flow.Wait(1.32f);
  flow.UI.Fade.Play(1.32f, 0, 1);
  co_await flow.Wait(6.59f);
  BeginNewCycle(flow);
  flow.Player.Inventory.TurnIntoVoidSword();
  SaveNewCycle(flow);
  co_await flow.NextStep();
  flow.UI.Fade.Hide();
  flow.UI.HP.FollowWeapon();
  ShowDrift(flow);
  flow.World.CameraWork.FitScreen();
  co_await FallIntoNewCycle(flow);
}

}  // namespace game::flow

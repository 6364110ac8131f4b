// What happens only once in a game: the opening, the fall into the drift, the first sight of the nest.

#include <algorithm>

#include "engine/number.h"
#include "game/core/component_root.h"
#include "game/player/model/player_model.h"
#include "sequences.h"
#include "stage_change.h"

namespace Facilitator {

using ENUM::Stage;
using SoundSystem::EnumBGM;
using SoundSystem::EnumSE;

engine::Script S16_FirstTimeOpeningWait(Sequence& flow) {
  co_await flow.NextStep();
  flow.UI.OpeningLogo.Display();
  flow.UI.Fade.SetAnimation(0.4f, 1, 0);
  do co_await flow.NextStep();
  while (!flow.UI.OpeningLogo.IsComplated());
  co_await flow.Wait(1);
  flow.UI.Opening.SetVisualize();
  co_await flow.Wait(0.16f);
  while (!flow.UI.Opening.IsComplated()) co_await flow.NextStep();
  flow.UI.OpeningLogo.DestroyMold();
  co_await flow.Wait(0.16f);
  co_await flow.NextStep();
  flow.SetSchedule(ENUM::Schedule::FIRST_TIME_INTRO_IN);
}

/// He runs into the wood.
engine::Script S14_FirstTimeIntroIn(Sequence& flow) {
  SoundSystem::SoundManager& sound = flow.Root.Singleton.Sound;
  const auto& start = flow.Stage.Primary.StartPoint.Location;
  EnterCell(flow, start.X, start.Y, true);
  flow.Body.Load(flow.Player.Inventory.ItemBox_MAIN().ItemData);  // his things were read before the wood was known
  flow.Body.SpriteHide();
  flow.World.CameraWork.ToTracking_Default(0.1f);
  co_await flow.NextStep();
  ShowInterface(flow);
  co_await flow.Wait(1.44f);
  sound.BGM.ToPlay(EnumBGM::BGM_25_OPENING, 0.41f);
  co_await flow.Wait(4.24f);
  co_await flow.Wait(0.44f);
  co_await flow.NextStep();

  flow.Body.SpriteHide();
  sound.BGM.ToStop(1.44f);
  flow.UI.Opening.FadeOut(1.44f);
  flow.World.PhantomObject.Effect.BlackSheet.Animation(3.08f, 1, flow.Player.Grid.ViewX(), flow.Player.Grid.ViewY(),
                                                       STATIC::ZLAYER_PLAYER_ANIMATION_SHADOW, 1, 0);
  co_await flow.Wait(0.01f);
  flow.Body.ExtraRun(2.88f, 111);
  co_await flow.Wait(1.08f);
  flow.UI.Opening.SetUnvisible();
  flow.UI.Opening.DestroyMold();
  flow.UI.OpeningLogo.DestroyMold();
  co_await flow.Wait(1.04f);
  flow.Body.Wait();
  PlayMusicOfPlace(flow);
  co_await flow.Wait(0.64f);
  flow.UI.MapNameCutIN.Display();
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
}

namespace {

/// The share of its life that the sword still has, also while he has another weapon in his hand.
float HealthOfSword(const Sequence& flow) {
  const auto& bag = flow.Player.Inventory;
  const int box = bag.ItemBox_FindIndex(ENUM::ItemName::USAGI_SWORD_ALIVE);
  if (box < 0 || box == bag.ItemBox_Index_MAIN()) return flow.Player.HP.HP_Percent();
  const auto& sword = bag.ItemBox[static_cast<std::size_t>(box)].ItemData;
  return static_cast<float>(sword.HP()) / static_cast<float>(flow.Player.Data.GetPlayer(sword.ItemName()).HP_MAX);
}

/// What he has pulled out of the ground becomes a rabbit. It is seen when he has landed.
void TakeRabbitSword(Sequence& flow) {
  const float health = HealthOfSword(flow);
  flow.Player.Whole.SetInventory_ItemBox_ReplaceMainEquipToUsagiSword();
  // The new sword bears three times as much; who fell unhurt is unhurt.
  const int most = flow.Player.Parameter.HP_Max();
  flow.Player.HP.Initialize_UpdateEquip(std::max(1, engine::Nearest(health * static_cast<float>(most))), most);
  flow.Save.Ask();
}

void ShowRabbitSword(Sequence& flow) {
  flow.Body.Load(flow.Player.Inventory.ItemBox_MAIN().ItemData);
  flow.World.PhantomObject.InputConvert.SetLoad();
  flow.View.Tween.SetViewX(flow.Player.Grid.ViewX());
  flow.Root.Singleton.Sound.SE.ToPlay(EnumSE::SE048_INJECTION_POPUP_EAR);
  flow.Body.ManualAnimation("EX_STANDUP_EAR", 0.06f);
  flow.UI.Command.SetSync_UpdateEquip();
  flow.UI.Button_ExchangeEquip.SetSync_UpdateMAIN();
  flow.UI.CountSoot.SetSync_UpdateMainEquip();
  flow.Player.EnchantVariantStates.SetSync_UpdateEquip();
  flow.UI.VariantStatesV2.SetSort();
}

}  // namespace

/// He pulls the sword, and falls through the world.
engine::Script S05_FirstTimeAshIn(Sequence& flow) {
  SoundSystem::SoundManager& sound = flow.Root.Singleton.Sound;
  const Stage next = flow.Player.Transport.Stage.StageName;
  if (next == Stage::NONE) co_return co_await TurnBack(flow);
  co_await flow.NextStep();
  flow.UI.Button_Injection.SetUnvisible();
  flow.Body.SpriteHide();
  flow.StageView.StageObject.SetSync_InjectionGate_Unvisible();
  flow.View.PullSword.PullAndAbsorb();
  co_await flow.Wait(7.22f);
  flow.UI.FirstAshInWindow.SetAnimation(0.66f, 0, 1);
  co_await flow.Wait(2.88f);

  LeaveStage(flow, {});
  flow.World.PhantomObject.Effect.LightPole.Unvisible();
  flow.World.PhantomObject.Effect.LightBall.DestroyMold();
  flow.Body.SpriteHide();
  flow.StageView.GroundMold_M.SetUnvisible();
  co_await flow.NextStep();
  EnterStage(flow, next, {.IsAnnounced = true});
  TakeRabbitSword(flow);
  flow.View.PullSword.Unvisible();
  flow.UI.Button_Injection.DestroyMold();
  co_await flow.NextStep();
  flow.World.BackPict.ToZeroPosition();
  flow.World.CameraWork.ToTracking_Landing(0.16f, 0, 0);
  flow.UI.FirstAshInWindow.SetAnimation(0.31f, 1, 0);
  co_await FallIntoDrift(flow, EnumSE::SE047_INJECTION_LANDING);
  co_await flow.Wait(2.72f);
  ShowRabbitSword(flow);
  co_await flow.Wait(1.24f);
  flow.Player.EnchantVariantStates.EnchantBind.CreateViewRope();
  flow.UI.MapNameCutIN.Display();
  sound.BGM.ToPlay(EnumBGM::BGM_03_FIELD_ASH, 0);
  flow.UI.Map.SetSync_UpdateStage();
  flow.UI.FirstAshInWindow.SetUnvisible();
  flow.UI.FirstAshInWindow.DestroyMold();
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
}

/// He lands in the nest, and sees the monument.
engine::Script S15_FirstTimeLobbyIn(Sequence& flow) {
  SoundSystem::SoundManager& sound = flow.Root.Singleton.Sound;
  co_await flow.NextStep();
  flow.UI.Map.SetUnvisible();
  flow.View.Tween.SetSuspendTween();
  flow.Body.TransStage_LANDING();
  for (const float after : {0.61f, 1.03f}) sound.SE.ToPlay(EnumSE::SE056_MOVE_LANDING, after);
  sound.BGM.ToPlay(EnumBGM::SILENCE);
  co_await flow.Wait(1.32f);
  flow.Body.Wait();
  flow.Player.EnchantVariantStates.EnchantBind.CreateViewRope();
  co_await flow.Wait(0.32f);
  const auto& monument = flow.Stage.StageObject.Monument.Location;
  flow.World.CameraWork.ToTracking(2.88f, monument.ViewX(), monument.ViewY() - 47, false);
  co_await flow.Wait(2.24f);
  co_await flow.Wait(1.44f);
  flow.World.CameraWork.ToTracking_Default(1);  // from the monument he cannot be seen
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
}

}  // namespace Facilitator

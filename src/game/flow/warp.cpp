// By chains to a monument far away.

#include "game/core/component_root.h"
#include "game/paper/kit.h"
#include "game/player/model/landing.h"
#include "game/player/model/travel.h"
#include "game/player/presenter/model_receiver.h"
#include "sequences.h"
#include "stage_change.h"

namespace Facilitator {

using SoundSystem::EnumSE;

engine::Script S08_Warp(Sequence& flow) {
  SoundSystem::SoundManager& sound = flow.Root.Singleton.Sound;
  ToDepart(flow.Player);
  ToCatchShots(flow.Player);
  co_await flow.NextStep();
  flow.Player.Inventory.SetStates_Close();
  flow.UI.Button_WarpList.SetUnvisible();
  flow.UI.OptionWindow.SetDestroy();
  flow.UI.Map.SetUnvisible();
  ClearView(flow);
  co_await flow.NextStep();
  flow.View.Tween.SetViewXY(flow.Player.Grid.ViewX(), flow.Player.Grid.ViewY());
  flow.View.WarpChainRoll.Animation();
  flow.Body.SpriteHide();
  sound.SE.ToPlay(EnumSE::SE044_INJECTION_CHAIN_ROLL);
  co_await flow.Wait(0.8f);
  Puff(flow, 4, -14);
  flow.Body.SpriteHide();
  sound.SE.ToPlay(EnumSE::SE108_DROP_LINK_SMOKE);
  co_await flow.Wait(0.16f);
  flow.World.CameraWork.ToTracking_Recall(1.44f);
  flow.World.BackPict.ToScroll_WarpStart(1.44f);
  co_await WaitAndCover(flow, 1, 0.4f);

  flow.Body.SpriteHide();
  flow.StageView.GroundMold_M.SetUnvisible();
  LeaveStage(flow, {.DropItemsGoBack = true, .ExtraRowsWither = false});
  co_await flow.NextStep();
  EnterStage(flow, flow.Player.Warp.WarpPoint_TO, {.Arrival = Arrival::WARP_POINT, .HasUniqueThings = true});
  flow.UI.OptionToggle.SetAutoSave();
  co_await flow.NextStep();
  Uncover(flow);
  LandCamera(flow, 2.24f);
  flow.World.BackPict.ToScroll_FieldIn(2.24f);
  co_await flow.Wait(1);

  sound.SE.ToPlay(EnumSE::SE117_DROP_TO_ASH_DRIFT);
  const float x = flow.View.Tween.ViewX(), y = flow.View.Tween.ViewY();
  const auto& weapon = flow.Player.Inventory.ItemBox_MAIN().ItemData;
  const engine::Picture* const picture = paper::Kit::Get().Icon("item", weapon.Icon_2D());
  flow.StageView.FlyingDropItem.ManualAnimation(3, x, x, y + 160, y, picture, false, 1);
  co_await flow.Wait(3);
  Puff(flow, 0, 0);
  flow.Body.Wait();
  flow.Player.EnchantVariantStates.EnchantBind.CreateViewRope();
  sound.SE.ToPlay(EnumSE::SE108_DROP_LINK_SMOKE);
  if (flow.StageNow() == ENUM::Stage::LOBBY) {
    sound.BGM.ToPlay(SoundSystem::EnumBGM::BGM_30_BOSS_DEAD, 5);
  } else {
    PlayMusicOfPlace(flow);
  }
  co_await flow.Wait(0.36f);
  flow.UI.Map.SetSync_UpdateStage();
  co_await flow.Wait(0.32f);
  PlayMusicOfPlace(flow);
  co_await flow.NextStep(2);
  flow.Player.Transport.ToReset();
  flow.Player.Warp.SetReset();
  flow.World.PhantomObject.Presenter->Grid.OnArrival();
  flow.SetSchedule(ENUM::Schedule::WAIT_FIELD);
}

}  // namespace Facilitator

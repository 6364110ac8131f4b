#include <algorithm>

#include "game/actor_root.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/effect/effects.h"
#include "game/names/text_id.h"
#include "game/paper/kit.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/soil.h"
#include "game/stage/logic/spider_thread.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/map.h"
#include "game/ui/status/soil_indicator.h"
#include "game/ui/windows/chest_window.h"
#include "game/ui/windows/cooking_button.h"
#include "game/ui/windows/message_box.h"
#include "game/ui/windows/skillet_window.h"
#include "game/ui/windows/spider_thread_button.h"
#include "game/ui/windows/take_buttons.h"
#include "stage_root.h"

namespace game::stage {

namespace {

constexpr float kPeelTime = 0.62f;  // seconds that a shaving flies
constexpr float kHandsAboveGround = 18;

/// "shard thing=#7a5a3c": a picture, and its colours.
const engine::Picture* PeelOf(std::string_view look) {
  const std::size_t end = std::min(look.find(' '), look.size());
  return paper::Kit::Get().Picture(look.substr(0, end), look.substr(std::min(end + 1, look.size())));
}

/// Shows what happens on the stage, in the world and in the interface.
class LogicReceiver {
 public:
  LogicReceiver(StageLogic& logic, view::ViewRoot& view) : logic_(logic), view_(view) {
    logic.OnLoad.To<&LogicReceiver::OnLoad>(*this);
    logic.OnRespawnEnemy.To<&LogicReceiver::OnRespawnEnemy>(*this);
    logic.OnGrow.To<&LogicReceiver::OnGrow>(*this);
    logic.Things.Skillet.OnCreateChange.To<&LogicReceiver::OnSkilletChange>(*this);
    logic.Things.Skillet.OnContentChange.To<&LogicReceiver::OnSkilletContentChange>(*this);
    logic.Things.Chest.OnContentChange.To<&LogicReceiver::OnChestChange>(*this);
    logic.Things.SpiderThread.OnStep.To<&LogicReceiver::OnRopeStep>(*this);
    logic.Things.SpiderThread.OnLand.To<&LogicReceiver::OnRopeLand>(*this);
    logic.Things.Trap.OnTrapChange.To<&LogicReceiver::OnTrapChange>(*this);
    logic.Things.Trap.OnTrigger.To<&LogicReceiver::OnTrapTrigger>(*this);
    logic.Things.Trap.OnRoll.To<&LogicReceiver::OnTrapRoll>(*this);
    logic.Soil.OnValueChange.To<&LogicReceiver::OnSoilChange>(*this);
    logic.Soil.OnEmpty.To<&LogicReceiver::OnSoilEmpty>(*this);
    logic.DropItems.OnFlyStart.To<&LogicReceiver::OnFlyStart>(*this);
    logic.DropItems.OnFlyEnd.To<&LogicReceiver::OnFlyEnd>(*this);
    logic.DropItems.OnLie.To<&LogicReceiver::OnLie>(*this);
    logic.DropItems.OnRot.To<&LogicReceiver::FollowItems>(*this);
    logic.DropItems.OnRemove.To<&LogicReceiver::OnRemove>(*this);
    logic.DropItems.FallingUses.OnPeel.To<&LogicReceiver::OnPeel>(*this);
    logic.DropItems.FallingUses.OnCantPutSkillet.To<&LogicReceiver::OnCantPutSkillet>(*this);
  }

 private:
  void OnLoad() {
    view_.FollowStage();
    view_.GroundView.Show();
    view_.StageObject.GrowLeaf.HideAll();
    view_.FlyingDropItem.HideAll();  // what lay there is hidden since the player left
    effect::Effects::Get().FollowStage();
    ui::UIRoot::Get().OnStage();
  }

  void OnRespawnEnemy() { ui::UIRoot::Get().Map.Redraw(); }

  void OnGrow(int x, int y, float seconds) { view_.StageObject.GrowLeaf.Play(x, y, seconds); }

  void OnSkilletChange() {
    view_.StageObject.Skillet.FollowSkillet(logic_);
    ui::UIRoot& ui = ui::UIRoot::Get();
    ui.FingerGesture.Follow();
    ui.CookingButton.Follow();
    ui.SkilletWindow.Follow();
  }

  void OnSkilletContentChange() {
    view_.StageObject.Skillet.FollowContent(logic_);
    ui::UIRoot::Get().CookingButton.Follow();
    ui::UIRoot::Get().SkilletWindow.Follow();
  }

  /// What was put into the chest is saved at once. What was taken out still flies to the player: a save now would find
  /// it on the ground.
  void OnChestChange(bool wasPutIn) {
    view_.StageObject.Chest.FollowContent(logic_);
    if (wasPutIn) {
      sound::SE::Get().Play(EnumSE::SE104_ITEM_BANK_IN);
      ui::UIRoot::Get().Shared.SaveData.RequestSave();
    }
    ui::UIRoot::Get().ChestWindow.FollowContent();
  }

  void OnRopeStep(bool up) { ui::UIRoot::Get().SpiderThreadButton.OnRopeStep(up); }

  void OnRopeLand() { ui::UIRoot::Get().SpiderThreadButton.OnRopeLand(); }

  void OnTrapChange(const TrapSlot& trap) { view_.StageObject.Trap.FollowTrap(trap); }

  void OnTrapTrigger(const TrapSlot& trap) { view_.StageObject.Trap.OnTrigger(trap); }

  void OnTrapRoll(const TrapSlot& trap, float seconds, int startX, int endX, int startY, int endY) {
    view_.StageObject.Trap.MoveTo(trap, seconds, startX, endX, startY, endY);
  }

  void OnSoilChange(int before) { ui::UIRoot::Get().SoilIndicator.SlideFill(before, logic_.Soil.Value()); }

  void OnSoilEmpty() { ui::UIRoot::Get().SoilIndicator.Shake(); }

  void OnFlyStart(int dropItemIndex) { view_.FlyingDropItem.Play(logic_.DropItems[dropItemIndex]); }

  void OnFlyEnd(int dropItemIndex) { view_.FlyingDropItem.Hide(dropItemIndex); }

  void OnLie(int dropItemIndex) {
    view_.PlacedDropItem.Play(logic_.DropItems[dropItemIndex]);
    FollowItems(dropItemIndex);
  }
  void OnRemove(int dropItemIndex) {
    view_.FlyingDropItem.Hide(dropItemIndex);
    view_.PlacedDropItem.Hide(dropItemIndex);
    FollowItems(dropItemIndex);
  }
  /// The interface shows which items can be taken.
  void FollowItems(int dropItemIndex) {
    if (logic_.DropItems[dropItemIndex].Stays) ui::UIRoot::Get().Map.Redraw();  // it marks only these
    ui::UIRoot::Get().FingerGesture.Follow();
    ui::UIRoot::Get().TakeButtons.Follow();
  }

  void OnPeel(std::string_view look) {
    const auto& player = logic_.Actors.View.DrawnPlace;
    const float x = player.ViewX();
    const float y = player.ViewY() + kHandsAboveGround;
    view_.FlyingDropItem.Fly(PeelOf(look), {.Seconds = kPeelTime, .Start = {x, y}, .End = {x - 16, y - 24}});
  }

  void OnCantPutSkillet() { ui::UIRoot::Get().MessageBox.Show(TextID::MSG_CANT_PUT_SKILLET); }

  StageLogic& logic_;
  view::ViewRoot& view_;
};

}  // namespace

engine::Listener MakeLogicReceiver(StageLogic& logic, view::ViewRoot& view) {
  return std::make_shared<LogicReceiver>(logic, view);
}

}  // namespace game::stage

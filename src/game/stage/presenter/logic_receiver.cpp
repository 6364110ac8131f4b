#include <cstdlib>

#include "game/actor_root.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/effect/effect.h"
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

constexpr float kPeelTime = 0.62f;
constexpr float kHands = 18;  // above the ground

/// "shard thing=#7a5a3c": a picture, and its colours.
const engine::Picture* PeelOf(std::string_view look) {
  const std::size_t end = std::min(look.find(' '), look.size());
  return paper::Kit::Get().Picture(look.substr(0, end), look.substr(std::min(end + 1, look.size())));
}

/// Turns what happens on the stage into what is seen of it, and brings the interface up to date.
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
    logic.DropItems.OnPutStart.To<&LogicReceiver::OnPutStart>(*this);
    logic.DropItems.OnPutEnd.To<&LogicReceiver::OnPutEnd>(*this);
    logic.DropItems.OnRemove.To<&LogicReceiver::RemoveDropItem>(*this);
    logic.DropItems.FallingUses.OnPeel.To<&LogicReceiver::OnPeel>(*this);
    logic.DropItems.FallingUses.OnCantPutSkillet.To<&LogicReceiver::OnCantPutSkillet>(*this);
  }

 private:
  void OnLoad() {
    view_.FollowStage();
    view_.GroundView.Show();
    view_.StageObject.GrowLeaf.HideAll();
    view_.FlyingDropItem.HideAll();
    effect::Effect::Get().FollowStage();
    ui::UIRoot::Get().OnStage();
  }

  void OnRespawnEnemy() { ui::UIRoot::Get().Map.Redraw(); }

  void OnGrow(int x, int y, float seconds) { view_.StageObject.GrowLeaf.Play(x, y, seconds); }

  void OnSkilletChange() {
    view_.StageObject.Skillet.FollowSkillet(logic_);
    ui::UIRoot& ui = ui::UIRoot::Get();
    ui.FingerGesture.FollowSkillet();
    ui.CookingButton.FollowSkillet();
    ui.SkilletWindow.FollowContent();
  }

  void OnSkilletContentChange() {
    view_.StageObject.Skillet.FollowContent(logic_);
    ui::UIRoot::Get().CookingButton.FollowContent();
    ui::UIRoot::Get().SkilletWindow.FollowContent();
  }

  /// What the bank takes is kept at once. What it gives would lie before it the next day, until he has it.
  void OnChestChange(bool hasTaken) {
    view_.StageObject.Chest.FollowContent(logic_);
    if (hasTaken) {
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

  void OnSoilChange() { ui::UIRoot::Get().SoilIndicator.SlideFill(logic_.Soil.PreviousValue(), logic_.Soil.Value()); }

  void OnSoilEmpty() { ui::UIRoot::Get().SoilIndicator.Shake(); }

  void OnFlyStart(int dropItemIndex) { view_.FlyingDropItem.Play(logic_.DropItemAt(dropItemIndex)); }

  void OnFlyEnd(int dropItemIndex) { view_.FlyingDropItem.Hide(dropItemIndex); }

  void OnPutStart(int dropItemIndex) {
    view_.PlacedDropItem.Play(logic_.DropItemAt(dropItemIndex));
    ShowWhatLiesThere(dropItemIndex);
  }

  void OnPutEnd(int dropItemIndex) { ShowWhatLiesThere(dropItemIndex); }

  void RemoveDropItem(int dropItemIndex) {
    view_.FlyingDropItem.Hide(dropItemIndex);
    view_.PlacedDropItem.Hide(dropItemIndex);
    ShowWhatLiesThere(dropItemIndex);
  }

  /// A thing has come to lie, can't be taken any more, or is gone.
  void ShowWhatLiesThere(int dropItemIndex) {
    if (logic_.DropItemAt(dropItemIndex).Stays) ui::UIRoot::Get().Map.Redraw();
    ui::UIRoot::Get().FingerGesture.FollowGround();
    ui::UIRoot::Get().TakeButtons.FollowGround();
  }

  /// A shaving flies from the player, down to the left.
  void OnPeel(std::string_view look) {
    const auto& player = logic_.Actors.View.DrawnPlace;
    const float x = player.ViewX();
    const float y = player.ViewY() + kHands;
    view_.FlyingDropItem.Fly(kPeelTime, x, x - 16, y, y - 24, PeelOf(look), false, 1);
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

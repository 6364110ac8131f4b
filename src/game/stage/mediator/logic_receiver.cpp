#include <cstdlib>

#include "game/core/singleton_root.h"
#include "game/effect/effect.h"
#include "game/paper/kit.h"
#include "game/phantom_object_root.h"
#include "game/sound/se.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "mediator_root.h"

namespace GameSystem::World2D::Stage::Mediator {

namespace {

constexpr float kPeelTime = 0.62f;
constexpr float kHands = 18;  // above the ground

const engine::Picture* PeelOf(ENUM::ItemName itemName) {
  paper::Kit& kit = paper::Kit::Get();
  switch (itemName) {
    case ENUM::ItemName::COCONUT: return kit.Picture("shard", "thing=#7a5a3c");
    case ENUM::ItemName::BAMBOO:
    case ENUM::ItemName::BAMBOO_LANCE: return kit.Picture("leaf-cut");
    case ENUM::ItemName::LOG:
    case ENUM::ItemName::BIG_LOG: return kit.Picture("shard", "thing=#b08a5e");
    case ENUM::ItemName::IRON_HAMMER: return kit.Picture("shard", "thing=#8f98a6");
    default: return kit.Picture("fishbone");
  }
}

/// Turns what happens on the stage into what is seen of it, and brings the interface up to date.
class LogicReceiver {
 public:
  LogicReceiver(Logic::LogicRoot& logic, View::ViewRoot& view) : logic_(logic), view_(view) {
    logic.OnLoad.To<&LogicReceiver::EventLoad>(*this);
    logic.OnRespawnEnemy.To<&LogicReceiver::EventRespawnEnemy>(*this);
    logic.OnGrow.To<&LogicReceiver::EventGrow>(*this);
    logic.StageObject.Skillet.OnUpdateCreate.To<&LogicReceiver::Skillet_UpdateCreate>(*this);
    logic.StageObject.Skillet.OnUpdateItemList.To<&LogicReceiver::Skillet_UpdateItemList>(*this);
    logic.StageObject.ItemBank.OnUpdateContent.To<&LogicReceiver::ItemBank_UpdateContent>(*this);
    logic.StageObject.KumonoIto.OnStep.To<&LogicReceiver::KumonoIto_Step>(*this);
    logic.StageObject.KumonoIto.OnLand.To<&LogicReceiver::KumonoIto_Land>(*this);
    logic.StageObject.Trap.OnUpdateTrap.To<&LogicReceiver::Trap_Update>(*this);
    logic.StageObject.Trap.OnTrigger.To<&LogicReceiver::Trap_Trigger>(*this);
    logic.StageObject.Trap.OnRoll.To<&LogicReceiver::Trap_Roll>(*this);
    logic.Nutrient.OnUpdateValue.To<&LogicReceiver::Nutrient_UpdateValue>(*this);
    logic.Nutrient.OnEmptyValue.To<&LogicReceiver::Nutrient_EmptyValue>(*this);
    logic.DropItem.OnFly_Start.To<&LogicReceiver::DropItem_OnFly_Start>(*this);
    logic.DropItem.OnFly_End.To<&LogicReceiver::DropItem_OnFly_End>(*this);
    logic.DropItem.OnPut_Start.To<&LogicReceiver::DropItem_OnPut_Start>(*this);
    logic.DropItem.OnPut_End.To<&LogicReceiver::DropItem_OnPut_End>(*this);
    logic.DropItem.OnRemove.To<&LogicReceiver::DropItem_Remove>(*this);
    logic.DropItem.Convert.OnPeel.To<&LogicReceiver::DropItem_Peel>(*this);
    logic.DropItem.Convert.OnCantPutSkillet.To<&LogicReceiver::DropItem_CantPutSkillet>(*this);
  }

 private:
  void EventLoad() {
    view_.SetLoad();
    view_.GroundMold_M.SetVisualize();
    view_.StageObject.GrowLeaf.HideAll();
    logic_.DropItem_RemoveAll();
    view_.FlyingDropItem.DestroyMold();
    PhantomObject::Effect::Effect::Get().SetSync_UpdateStage();
    UIRoot::Get().OnStage();
  }

  void EventRespawnEnemy() { UIRoot::Get().Map.SetSync_RespawnEnemy(); }

  void EventGrow(int x, int y, float timeLength) { view_.StageObject.GrowLeaf.Animation(x, y, timeLength); }

  void Skillet_UpdateCreate() {
    view_.StageObject.Skillet.SetSync_UpdateCreate(logic_);
    UIRoot& ui = UIRoot::Get();
    ui.FingerGesture.SetSync_UpdateSkillet();
    ui.Button_Cooking.SetSync_UpdateSkilletCreate();
    ui.SkilletWindow.SetSync_UpdateContent();
  }

  void Skillet_UpdateItemList() {
    view_.StageObject.Skillet.SetSync_UpdateItemList(logic_);
    UIRoot::Get().Button_Cooking.SetSync_UpdateSkilletContent();
    UIRoot::Get().SkilletWindow.SetSync_UpdateContent();
  }

  /// What the bank takes is kept at once. What it gives would lie before it the next day, until he has it.
  void ItemBank_UpdateContent(bool hasTaken) {
    view_.StageObject.ItemBank.SetSync_UpdateContent(logic_);
    if (hasTaken) {
      SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE104_ITEM_BANK_IN);
      UIRoot::Get().Singleton.BinarySaveData.Ask();
    }
    UIRoot::Get().Button_ItemBank.SetSync_ItemBank_UpdateContent();
  }

  void KumonoIto_Step(bool up) { UIRoot::Get().Button_KumonoIto.SetSync_Step(up); }

  void KumonoIto_Land() { UIRoot::Get().Button_KumonoIto.SetSync_Land(); }

  void Trap_Update(const Logic::StageObject::Trap::TrapElement& trap) {
    view_.StageObject.Trap.SetSync_UpdateTrap(trap);
  }

  void Trap_Trigger(const Logic::StageObject::Trap::TrapElement& trap) { view_.StageObject.Trap.SetSync_Trigger(trap); }

  void Trap_Roll(const Logic::StageObject::Trap::TrapElement& trap, float timeLength, int startX, int endX, int startY,
                 int endY) {
    view_.StageObject.Trap.SetAnimationXY(trap, timeLength, startX, endX, startY, endY);
  }

  void Nutrient_UpdateValue() {
    UIRoot::Get().NutrientIndicator.FillAnimation(logic_.Nutrient.PrevValue(), logic_.Nutrient.NowValue());
  }

  void Nutrient_EmptyValue() { UIRoot::Get().NutrientIndicator.ShakeAnimation(); }

  void DropItem_OnFly_Start(int dropItemIndex) {
    view_.FlyingDropItem.Animation(logic_.GetDropItem_Index(dropItemIndex));
  }

  void DropItem_OnFly_End(int dropItemIndex) { view_.FlyingDropItem.Unvisible(dropItemIndex); }

  void DropItem_OnPut_Start(int dropItemIndex) {
    view_.PlacedDropItem.Animation(logic_.GetDropItem_Index(dropItemIndex));
    ShowWhatLiesThere();
  }

  void DropItem_OnPut_End(int) { ShowWhatLiesThere(); }

  void DropItem_Remove(int dropItemIndex) {
    view_.FlyingDropItem.Unvisible(dropItemIndex);
    view_.PlacedDropItem.Unvisible(dropItemIndex);
    ShowWhatLiesThere();
  }

  /// A thing has come to lie, can't be taken any more, or is gone.
  void ShowWhatLiesThere() {
    UIRoot::Get().FingerGesture.SetSync_UpdateGround();
    UIRoot::Get().Button_TakeDropItem.SetSync_UpdateGround();
  }

  /// A shaving flies from the player, down to the left.
  void DropItem_Peel(ENUM::ItemName itemName) {
    const auto& player = logic_.Phantom.View.Tween;
    const float x = player.ViewX();
    const float y = player.ViewY() + kHands;
    view_.FlyingDropItem.ManualAnimation(kPeelTime, x, x - 16, y, y - 24, PeelOf(itemName), false, 1);
  }

  void DropItem_CantPutSkillet() { UIRoot::Get().MessageBox.Display(ENUM::TextID::MSG_CANT_PUT_SKILLET); }

  Logic::LogicRoot& logic_;
  View::ViewRoot& view_;
};

}  // namespace

engine::Listener MakeLogicReceiver(Logic::LogicRoot& logic, View::ViewRoot& view) {
  return std::make_shared<LogicReceiver>(logic, view);
}

}  // namespace GameSystem::World2D::Stage::Mediator

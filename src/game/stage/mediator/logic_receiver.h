#pragma once

#include "game/forward.h"

namespace GameSystem::World2D::Stage::Mediator {

/// Turns what happens on the stage into what is seen of it, and brings the interface up to date.
class LogicReceiver {
 public:
  LogicReceiver(Logic::LogicRoot& logic, View::ViewRoot& view, Singleton::BinarySaveData::BinarySaveData& save);

 private:
  void EventLoad();
  void EventRespawnEnemy();
  void EventGrow(int x, int y, float timeLength);

  void Skillet_UpdateCreate();
  void Skillet_UpdateItemList();
  void ItemBank_UpdateContent(bool hasTaken);
  void KumonoIto_Step(bool up);
  void KumonoIto_Land();
  void Trap_Update(const Logic::StageObject::Trap::TrapElement& trap);
  void Trap_Trigger(const Logic::StageObject::Trap::TrapElement& trap);
  void Trap_Roll(const Logic::StageObject::Trap::TrapElement& trap, float timeLength, int startX, int endX, int startY,
                 int endY);
  void Nutrient_UpdateValue();
  void Nutrient_EmptyValue();

  void DropItem_OnFly_Start(int dropItemIndex);
  void DropItem_OnFly_End(int dropItemIndex);
  void DropItem_OnPut_Start(int dropItemIndex);
  void DropItem_OnPut_End(int dropItemIndex);
  void DropItem_Remove(int dropItemIndex);
  void ShowWhatLiesThere();
  void DropItem_Peel(ENUM::ItemName itemName);
  void DropItem_CantPutSkillet();

  Logic::LogicRoot& logic_;
  View::ViewRoot& view_;
  Singleton::BinarySaveData::BinarySaveData& save_;
};

}  // namespace GameSystem::World2D::Stage::Mediator

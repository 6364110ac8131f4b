#pragma once

#include <algorithm>
#include <deque>

#include "drop.h"
#include "engine/count_timer.h"
#include "engine/slots.h"
#include "falling_uses.h"
#include "game/stage/logic/stage_logic.h"
#include "object_location.h"

namespace game::stage {

/// What the views need to know of an item.
struct ViewData {
  float SpriteScale = 1;
  float FlyTime = -1;
  float StartViewX = -1;
  float StartViewY = -1;
  float EndViewX = -1;  ///< where it lies then
  float EndViewY = -1;
  float PlacedTime = -1;
  float SeenAfter = 0;
  bool RollToClockwise = false;
};

/// A place for an item that flies or lies on the stage.
class DropItem : public engine::Component {
 public:
  DropItem(DropItemList& list, int index);

  void Drop(const stage::Drop& drop, int fieldIndex, const ViewData& view);
  void Land();
  void Remove();

  bool Exists() const { return ItemData.Exists(); }
  bool IsFlying() const { return fly_.Enabled(); }
  bool CanBeTaken() const { return onPut_; }  ///< it lies there
  int Index() const { return index_; }
  /// Until the ground takes it; 0 when it never does.
  float TimeLeft() const { return std::max(View.PlacedTime - static_cast<float>(lain_), 0.f); }

  game::ItemData ItemData;
  ObjectLocation Location;
  ViewData View;
  bool IsThrownOut = false;
  bool IsHis = false;
  bool WasTrap = false;
  bool Stays = false;
  Catch PermitCatch;

 private:
  void OnFrame(float seconds) override;
  void Fall();
  void OnFlyEnd();

  DropItemList& list_;
  int index_;
  bool onPut_ = false;
  double lain_ = 0;  // so long
  engine::CountTimer fly_;
};

/// Everything that flies or lies on the stage, and what becomes of it: as it lands, it may be caught, cut or cooked;
/// what lies too long goes into the ground, and something grows out of it. Only what could not come again stays.
class DropItemList : engine::Component {
 public:
  // Each reports the place in the list.
  engine::Event<int> OnFlyStart;
  engine::Event<int> OnFlyEnd;
  engine::Event<int> OnPutStart;
  engine::Event<int> OnPutEnd;
  engine::Event<int> OnRemove;

  explicit DropItemList(StageLogic& logic) : FallingUses(logic), logic_(logic) {}

  [[nodiscard]] bool Drop(const stage::Drop& drop);  ///< false when there is no place left
  void Leave(const stage::Drop& drop);               ///< it waits for a place
  int CountFree() const;
  bool HasRoom(int count = 1) const { return CountFree() >= count; }  ///< whether so many more find a place
  void RemoveAll();                                                   ///< also what waits

  void Land(DropItem& item);
  void Lie(DropItem& item);
  void Rot(DropItem& item);
  bool IsAwaited(const DropItem& item) const;  ///< its time stands still

  DropItem& operator[](int index) { return items_[index]; }
  const DropItem& operator[](int index) const { return items_[index]; }
  auto begin() { return items_.begin(); }
  auto end() { return items_.end(); }
  auto begin() const { return items_.begin(); }
  auto end() const { return items_.end(); }
  int Length() const { return items_.Length; }
  const std::deque<stage::Drop>& Waiting() const { return waiting_; }

  stage::FallingUses FallingUses;

 private:
  void OnFrame(float seconds) override;
  bool Put(const stage::Drop& drop);
  ViewData ViewOf(const stage::Drop& drop) const;

  StageLogic& logic_;
  engine::Slots<DropItem, 64> items_{*this};
  std::deque<stage::Drop> waiting_;
};

}  // namespace game::stage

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

/// How an item is seen to fly and to lie. Times are in seconds.
struct ViewData {
  float SpriteScale = 1;
  float FlyTime = 0;
  float StartViewX = 0;
  float StartViewY = 0;
  float EndViewX = 0;  ///< where it lies after the flight
  float EndViewY = 0;
  float PlacedTime = 0;  ///< until it rots; 0: never
  float SeenAfter = 0;   ///< it lies there unseen for so long
  bool RollToClockwise = false;
};

/// A place for an item that flies or lies on the stage.
class DropItem : public engine::Component {
 public:
  DropItem(DropItemList& list, int index);

  void Drop(const stage::Drop& drop, int fieldIndex, const ViewData& view);
  void Lie();
  void Remove();

  bool Exists() const { return ItemData.Exists(); }
  bool IsFlying() const { return fly_.Enabled(); }
  bool CanBeTaken() const { return lies_; }
  int Index() const { return index_; }
  /// Seconds until it rots; 0 when it never does.
  float TimeLeft() const { return std::max(View.PlacedTime - static_cast<float>(lyingTime_), 0.f); }

  game::ItemData ItemData;
  ObjectLocation Location;
  ViewData View;
  bool IsThrownOut = false;  ///< this and what follows is as in `stage::Drop`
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
  bool lies_ = false;
  double lyingTime_ = 0;  // seconds; in a float, so many frames would not add up
  engine::CountTimer fly_;
};

/// All items that fly or lie on the stage. As an item lands, it may be caught, cut or cooked. What lies too long rots,
/// and something may grow out of the ground there.
class DropItemList : engine::Component {
 public:
  // Each reports the item's place in the list.
  engine::Event<int> OnFlyStart;
  engine::Event<int> OnFlyEnd;
  engine::Event<int> OnLie;
  engine::Event<int> OnRot;
  engine::Event<int> OnRemove;

  explicit DropItemList(StageLogic& logic) : FallingUses(logic), logic_(logic) {}

  [[nodiscard]] bool Drop(const stage::Drop& drop);  ///< false when there is no free place in the list
  void Leave(const stage::Drop& drop);               ///< the item waits until there is a free place
  int CountFree() const;
  void RemoveAll();  ///< the waiting ones, too

  // Called by the items of the list.
  void Land(DropItem& item);
  void Lie(DropItem& item);
  void Rot(DropItem& item);
  bool IsKeptForPlayer(const DropItem& item) const;  ///< it does not rot now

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

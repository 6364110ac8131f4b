#pragma once

#include "engine/slots.h"
#include "game/names/trap.h"
#include "game/stage/logic/stage_logic.h"
#include "kind.h"

namespace game::stage {

/// One of the traps that a stage can hold.
class TrapSlot {
 public:
  TrapSlot(Traps& list, int index);

  void Create(Trap trapName, int x, int y, float seconds);
  void Remove();
  void Trigger(bool hasShadowWalk);

  bool Exists() const { return TrapName != Trap(); }
  const TrapTraits& Traits() const { return kind_->Traits; }  ///< only while it exists
  ItemName Item() const;  ///< what the player gets who digs it out; `NONE`: he can't
  int Index() const { return index_; }
  float ViewX() const { return ToViewX(X); }
  float ViewY() const { return ToViewY(Y); }

  /// Hits whoever stands on that cell, the player before an enemy. False when nobody was hit.
  bool Shoot(int x, int y);
  bool IsOccupied() const;  ///< by somebody whom hot ground can hurt

  Trap TrapName{};
  int X = -1;
  int Y = -1;
  game::Bullet Bullet;
  Traps& List;

 private:
  bool IsFireproof() const;

  int index_;
  const TrapKind* kind_ = nullptr;
  engine::Instance<Mechanism> mechanism_;
};

/// All traps of the stage. When two share a cell, only the first is found and set off.
class Traps {
 public:
  engine::Event<const TrapSlot&> OnTrapChange;  ///< set up or gone
  engine::Event<const TrapSlot&> OnTrigger;
  engine::Event<const TrapSlot&, float, int, int, int, int> OnRoll;  ///< seconds; columns from, to; rows from, to

  explicit Traps(StageLogic& logic) : Logic(logic) {}

  void FollowStage(const DataAsset_Field& field);

  /// `seconds` tells when magma cools down; 0: after its usual time. False when the stage can't hold one more trap, or
  /// one of the same family is there.
  bool Create(Trap trapName, int x, int y, float seconds = 0);
  bool HasRoom() const;
  void Trigger(int x, int y, bool hasShadowWalk = false);
  Trap Find(int x, int y) const;
  bool IsHot(int x, int y) const { return Has(x, y, &TrapTraits::IsHot); }
  bool IsSpring(int x, int y) const { return Has(x, y, &TrapTraits::IsSpring); }
  int FindIndex(int x, int y) const;  ///< -1 when there is none
  void RemoveAll();
  int TrapCount() const;

  engine::Slots<TrapSlot, 32> All{*this};
  StageLogic& Logic;

 private:
  bool Has(int x, int y, bool TrapTraits::* trait) const;
};

}  // namespace game::stage

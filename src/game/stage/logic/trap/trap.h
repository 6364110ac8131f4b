#pragma once

#include "engine/slots.h"
#include "game/names/trap.h"
#include "game/stage/logic/stage_logic.h"
#include "kind.h"

namespace game::stage {

/// A place for a trap. It hurts whoever stands on its cell, the player before any enemy.
class TrapSlot {
 public:
  TrapSlot(Traps& list, int index);

  void Create(Trap trapName, int x, int y, float seconds);
  void Remove();
  void Trigger(bool hasShadowWalk);

  bool Exists() const { return TrapName != Trap(); }
  const TrapKind::Traits& How() const { return kind_->How; }  ///< of one that exists
  ItemName Item() const;                                      ///< as which it can be taken along; `NONE`: it can't
  int Index() const { return index_; }
  float ViewX() const { return ToViewX(X); }
  float ViewY() const { return ToViewY(Y); }

  bool Shoot(int x, int y);  ///< true when somebody was hit
  bool IsOccupied() const;   ///< by somebody whom the heat of the ground can harm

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

/// All traps of the stage. Those of different families may share a cell; then only the first is stepped on.
class Traps {
 public:
  engine::Event<const TrapSlot&> OnTrapChange;  ///< set up or gone
  engine::Event<const TrapSlot&> OnTrigger;
  engine::Event<const TrapSlot&, float, int, int, int, int> OnRoll;  ///< seconds; columns, then rows, from and to

  explicit Traps(StageLogic& logic) : Logic(logic) {}

  void FollowStage(const DataAsset_Field& field);

  /// The time counts for magma that cools down. False when there is no place, or one of its family lies there.
  bool Create(Trap trapName, int x, int y, float seconds = 0);
  bool HasRoom() const;

  bool Trigger(int x, int y, bool hasShadowWalk);

  Trap Find(int x, int y) const;
  bool IsHot(int x, int y) const { return Has(x, y, &TrapKind::Traits::IsHot); }
  bool IsSpring(int x, int y) const { return Has(x, y, &TrapKind::Traits::IsSpring); }
  int FindIndex(int x, int y) const;  ///< -1 when there is none
  void Remove(int trapIndex);
  void RemoveAll();
  int TrapCount() const;

  engine::Slots<TrapSlot, 32> All{*this};
  StageLogic& Logic;

 private:
  bool Has(int x, int y, bool TrapKind::Traits::* manner) const;
};

}  // namespace game::stage

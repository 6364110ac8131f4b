#pragma once

#include "engine/component.h"
#include "engine/event.h"
#include "game/forward.h"

namespace game::stage {

/// What may happen to an item that falls: it lands in the pan or the chest, the player catches it, or parries it again
/// and again until it is something else; a pan, a trap or a glowing stone is set up where it falls.
class FallingUses : public engine::Component {
 public:
  engine::Event<std::string_view> OnPeel;  ///< something flies off the item that is being cut
  engine::Event<> OnParry;                 ///< the still parry has struck an item
  engine::Event<> OnCantPutSkillet;

  explicit FallingUses(StageLogic& logic) : logic_(logic) {}

  bool Convert(const DropItem& item);  ///< true when the item is used up
  int ParriesInARow() const { return boundCount_; }

 private:
  bool InsertToSkillet(const DropItem& item);
  bool PutIntoChest(const DropItem& item);
  bool InsertToInventory(const DropItem& item);
  bool Carve(const DropItem& item);
  bool CutHam(const DropItem& item);
  bool CutArrow(const DropItem& item);
  bool CreateSkillet(const DropItem& item);
  bool CreateTrap(const DropItem& item);
  bool CreateMagma(const DropItem& item);

  bool IsParried(const DropItem& item, int borderHP) const;
  void Bounce(const DropItem& item);
  void DropAtPlayer(const ItemData& item, float flyingTime, int shiftX = 0);
  void Parry();
  void BoundCountZero() { boundCount_ = 0; }

  StageLogic& logic_;
  int boundCount_ = 0;  // parries in a row
};

}  // namespace game::stage

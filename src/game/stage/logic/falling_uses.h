#pragma once

#include "engine/component.h"
#include "engine/event.h"
#include "game/forward.h"

namespace game::stage {

/// Whether it is worth while to let the item fall: to cut it in the air, to set it up, or to catch a larger bag.
bool HasFallingUse(const ItemData& item);

/// What may happen to an item as it lands. It falls into the skillet or the chest, or the player catches it. If he
/// parries instead, it is cut or bounces, and after some bounces it has become another item. A skillet, a trap or a
/// glowing stone is set up where it lands.
class FallingUses : public engine::Component {
 public:
  engine::Event<std::string_view> OnPeel;  ///< a shaving of that look flies off the item
  engine::Event<> OnParry;                 ///< an item has met a held parry
  engine::Event<> OnCantPutSkillet;

  explicit FallingUses(StageLogic& logic) : logic_(logic) {}

  // True when the item is used up.
  bool Convert(const DropItem& item);
  bool FallIntoSkillet(const DropItem& item);

 private:
  // Each is one more use.
  bool FallIntoChest(const DropItem& item);
  bool Carve(const DropItem& item);
  bool CutHam(const DropItem& item);
  bool CutArrow(const DropItem& item);
  bool FallIntoBag(const DropItem& item);
  bool SetUpSkillet(const DropItem& item);
  bool SetUpTrap(const DropItem& item);
  bool SetUpMagma(const DropItem& item);

  bool IsParried(const DropItem& item, int leastHP) const;
  void Bounce(const DropItem& item);
  void DropAtPlayer(const ItemData& item, float flyingTime, int shiftX = 0, bool isHis = false);
  void Parry();
  void ForgetBounces() { bounces_ = 0; }

  StageLogic& logic_;
  int bounces_ = 0;  // of all items together; only a pause clears it, so the next item may be done sooner
};

}  // namespace game::stage

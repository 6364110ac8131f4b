#include "costume.h"

#include <utility>

#include "game/names/costume.h"
#include "game/names/gift.h"
#include "item_data.h"

namespace game {

Costume CostumeOf(const ItemData& weapon) {
  constexpr std::pair<Gift, Costume> kGifts[] = {{Gift::HUNTER_MUSHROOM, Costume::HUNTER},
                                                 {Gift::FUKAHIRE, Costume::SHARK},
                                                 {Gift::WOLF_BONE, Costume::WOLF},
                                                 {Gift::VOID_MASK, Costume::VOID}};
  for (const auto& [gift, costume] : kGifts) {  // of several, the first one counts
    if (weapon.Has(gift)) return costume;
  }
  return weapon.DefaultCostume();
}

}  // namespace game

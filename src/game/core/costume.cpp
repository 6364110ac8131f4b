#include "costume.h"

#include <algorithm>

#include "game/names/costume.h"
#include "game/names/gift.h"
#include "item_data.h"

namespace game {

Costume CostumeOf(const ItemData& weapon) {
  constexpr std::pair<Gift, Costume> kGifts[] = {{Gift::HUNTER_MUSHROOM, Costume::HUNTER},
                                                 {Gift::FUKAHIRE, Costume::SHARK},
                                                 {Gift::WOLF_BONE, Costume::WOLF},
                                                 {Gift::VOID_MASK, Costume::VOID}};
  const auto gift = std::ranges::find_if(kGifts, [&](const auto& pair) { return weapon.Has(pair.first); });
  return gift == std::end(kGifts) ? weapon.DefaultCostume() : gift->second;
}

}  // namespace game

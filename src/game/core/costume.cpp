#include "costume.h"

#include <algorithm>

#include "game/names/costume.h"
#include "game/names/enchant.h"
#include "item_data.h"

namespace game {

Costume CostumeOf(const ItemData& weapon) {
  constexpr std::pair<Enchant, Costume> kGifts[] = {{Enchant::HUNTER_MUSHROOM, Costume::HUNTER},
                                                    {Enchant::FUKAHIRE, Costume::SHARK},
                                                    {Enchant::WOLF_BONE, Costume::WOLF},
                                                    {Enchant::VOID_MASK, Costume::VOID}};
  const auto gift = std::ranges::find_if(kGifts, [&](const auto& pair) { return weapon.Has(pair.first); });
  return gift == std::end(kGifts) ? weapon.DefaultCostume() : gift->second;
}

}  // namespace game

#pragma once

#include "item_data.h"

namespace game {

/// How many of the nine places for gifts they take.
int CostOf(const GiftList& gifts, const DataRoot& data);
/// False when there is no room for the gift.
bool AddGift(GiftList& gifts, Gift gift, const DataRoot& data);
/// A weapon gets a gift of what it eats. False when there is no room; true as well when the gift is not for weapons.
bool Inherit(GiftList& gifts, Gift eaten, const DataRoot& data);

}  // namespace game

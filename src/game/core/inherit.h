#pragma once

#include "item_data.h"

namespace game {

/// A gift that was eaten comes to those of the weapon. False when it finds no room there, and is lost.
bool Inherit(ItemData::GiftList& gifts, Gift eaten, const DataRoot& data);

}  // namespace game

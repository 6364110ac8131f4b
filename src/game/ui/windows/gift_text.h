#pragma once

#include <string>

#include "game/forward.h"

namespace game::ui {

/// The texts that explain a gift on the card of an item.
struct GiftText {
  std::string Title;
  std::string Content;
  std::string Cost;  ///< "Lv3": it takes up three of the item's places; "" if the gift has no levels

  std::string Sentence() const;  ///< what it does, in one line, without what higher levels add
};

GiftText TextOf(Gift gift, int level, const DataRoot& data);

}  // namespace game::ui

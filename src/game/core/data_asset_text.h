#pragma once

#include <string>
#include <vector>

#include "game/forward.h"

namespace game {

/// A text in all languages.
struct DataAsset_TextTag {
  TextID TEXT_ID{};
  std::vector<std::string> Text;

  const std::string& Translated() const;  ///< in the player's language
};

}  // namespace game

#pragma once

#include <string>
#include <vector>

#include "game/forward.h"

namespace game {

/// A text in all languages.
struct DataAsset_TextTag {
  TextID TEXT_ID{};
  std::vector<std::string> Text;

  const std::string& Translated() const;  ///< in the language in use
};

}  // namespace game

#pragma once

#include <string>
#include <string_view>

namespace STATIC_LANGUAGE {

/// A text whose accents lie over it: for a font whose letters have none.
struct SymbolOverlay {
  std::string Base;     ///< with plain letters
  std::string Overlay;  ///< the same, all clear but for the marks
};

/// Whether the language in use has accents, and the text some of them.
bool FIND_SYMBOL_OVERLAY(std::string_view text);
SymbolOverlay TO_SYMBOL_OVERLAY(std::string_view text);

}  // namespace STATIC_LANGUAGE

#include "data_asset.h"

#include "language.h"

const std::string& DataAsset_TextTag::Translated() const {
  return Text[static_cast<std::size_t>(STATIC_LANGUAGE::TextLanguage())];
}

#include "data_asset.h"

#include "language.h"

const std::string& DataAsset_TextTag::GetText() const {
  return Text[static_cast<std::size_t>(STATIC_LANGUAGE::GET_FONT_TEXT_INDEX())];
}

#include "data_asset.h"

#include "language.h"

namespace game {

const std::string& DataAsset_TextTag::Translated() const { return Text[static_cast<std::size_t>(TextLanguage())]; }

}  // namespace game

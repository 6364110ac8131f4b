#include "data_asset_text.h"

#include "language.h"

namespace game {

const std::string& DataAsset_TextTag::Translated() const { return Text[LanguageIndex()]; }

}  // namespace game

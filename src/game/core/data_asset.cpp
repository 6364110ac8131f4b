#include "data_asset.h"

const std::string& DataAsset_TextTag::GetText() const { return Text[static_cast<std::size_t>(ENUM::Language::EN)]; }

#include <algorithm>

#include "engine/enum.h"
#include "game/core/data_asset_root.h"
#include "source.h"

namespace DataAsset {

using engine::Toml;

namespace {

DataAsset_TextTag ReadText(const Source& source, const std::string& name, const Toml& entry) {
  DataAsset_TextTag tag;
  if (const auto id = MemberOf<ENUM::TextID>(name)) {
    tag.TEXT_ID = *id;
  } else {
    source.Fault(entry.Line, "no text can be called ", name);
  }
  static const Toml::Table kNone;
  for (const auto& [word, value] : entry.As<Toml::Table>() ? *entry.As<Toml::Table>() : kNone) {
    if (!engine::MemberOf<ENUM::Language>(word)) source.Fault(value.Line, name, ": there is no language ", word);
  }
  for (std::size_t language = 1; language < tag.Text.size(); ++language) {
    const std::string_view code = engine::NameOf(static_cast<ENUM::Language>(language));
    const Toml* const written = entry.Find(code);
    if (const std::string* const text = written ? written->As<std::string>() : nullptr) {
      tag.Text[language] = *text;
      std::ranges::replace(tag.Text[language], ':', '\n');
    } else {
      source.Fault(entry.Line, name, " has no text in ", code);
    }
  }
  return tag;
}

}  // namespace

Making ReadTexts(Root& root, const std::filesystem::path& folder, int& faults) {
  const auto source = std::make_shared<Source>(folder / "texts.toml", faults);
  Learn<ENUM::TextID>(source->Names());
  return [&root, source] {
    for (const auto& [name, entry] : *source->Data.As<Toml::Table>()) {
      root.TextTag.push_back(ReadText(*source, name, entry));
    }
  };
}

}  // namespace DataAsset

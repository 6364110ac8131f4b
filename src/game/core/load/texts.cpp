#include <algorithm>
#include <set>

#include "engine/enum.h"
#include "game/core/data_asset_root.h"
#include "source.h"

namespace game::load {

using engine::Toml;

namespace {

DataAsset_TextTag ReadText(const Source& source, const std::string& name, const Toml& entry) {
  DataAsset_TextTag tag;
  if (const auto id = MemberOf<TextID>(name)) {
    tag.TEXT_ID = *id;
  } else {
    source.Fault(entry.Line, "no text can be called ", name);
  }
  for (const auto& [word, value] : engine::All<Toml::Table>(&entry)) {
    if (!engine::MemberOf<Language>(word)) source.Fault(value.Line, name, ": there is no language ", word);
  }
  for (std::size_t language = 1; language < tag.Text.size(); ++language) {
    const std::string_view code = engine::NameOf(static_cast<Language>(language));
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

Making ReadTexts(DataRoot& root, const Source& texts, const std::deque<Source>& families) {
  std::vector<std::string> names = texts.Names();
  for (const Source& family : families) std::ranges::move(family.Names("text"), std::back_inserter(names));
  Learn<TextID>(std::move(names));

  return [&root, &texts, &families] {
    std::set<std::string_view> read;
    const auto readAll = [&](const Source& file, const Toml& written) {
      const Toml::Table* const table = written.As<Toml::Table>();
      if (!table) return file.Fault(written.Line, "text is no table");
      for (const auto& [name, entry] : *table) {
        if (!read.insert(name).second) file.Fault(entry.Line, name, " is written twice");
        root.TextTag.push_back(ReadText(file, name, entry));
      }
    };
    readAll(texts, texts.Data);
    for (const Source& family : families) {
      if (const Toml* const written = family.Data.Find("text")) readAll(family, *written);
    }
  };
}

}  // namespace game::load

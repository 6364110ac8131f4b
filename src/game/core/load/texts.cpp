#include <algorithm>
#include <set>

#include "data_file.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_text.h"
#include "game/core/language.h"
#include "game/names/text_id.h"

namespace game::load {

using engine::Toml;

namespace {

/// The file of each language, or null when it has none.
using LanguageFiles = std::vector<std::unique_ptr<DataFile>>;

DataAsset_TextTag ReadText(const DataFile& source, const std::string& name, const Toml& entry,
                           const LanguageFiles& files) {
  DataAsset_TextTag tag;
  if (const auto id = MemberOf<TextID>(name)) {
    tag.TEXT_ID = *id;
  } else {
    source.Fault(entry.Line, "no text can be called ", name);
  }
  for (const auto& [word, value] : engine::All<Toml::Table>(&entry)) {
    if (std::ranges::find(Languages(), word, &Language::ShortName) == Languages().end()) {
      source.Fault(value.Line, name, ": there is no language ", word);
    }
  }
  for (std::size_t i = 0; i < Languages().size(); ++i) {
    std::string& translated = tag.Text.emplace_back();
    const std::string& language = Languages()[i].ShortName;
    const Toml* written = entry.Find(language);
    if (!written && files[i]) written = files[i]->Data.Find(name);
    if (const std::string* const text = written ? written->As<std::string>() : nullptr) {
      translated = *text;
      std::ranges::replace(translated, ':', '\n');  // a colon begins a new line, so that a text can be written in one
    } else {
      source.Fault(entry.Line, name, " has no text in ", language);
    }
  }
  return tag;
}

}  // namespace

MakeRecords ReadTexts(DataRoot& root, const std::filesystem::path& folder, const DataFile& texts,
                      const std::deque<DataFile>& families, Faults& faults) {
  std::vector<std::string> names = texts.Names();
  for (const DataFile& family : families) std::ranges::move(family.Names("text"), std::back_inserter(names));
  Learn<TextID>(std::move(names));

  const auto files = std::make_shared<LanguageFiles>();
  for (const Language& language : Languages()) {
    const std::filesystem::path file = folder / (language.ShortName + ".toml");
    files->push_back(std::filesystem::exists(file) ? std::make_unique<DataFile>(file, faults) : nullptr);
  }
  return [&root, &texts, &families, files] {
    std::set<std::string_view> read;
    const auto readAll = [&](const DataFile& file, const Toml& written) {
      const Toml::Table* const table = written.As<Toml::Table>();
      if (!table) return file.Fault(written.Line, "text is no table");
      for (const auto& [name, entry] : *table) {
        if (!read.insert(name).second) file.Fault(entry.Line, name, " is written twice");
        root.TextTag.push_back(ReadText(file, name, entry, *files));
      }
    };
    readAll(texts, texts.Data);
    for (const DataFile& family : families) {
      if (const Toml* const written = family.Data.Find("text")) readAll(family, *written);
    }
    for (const auto& file : *files) {
      for (const auto& [name, text] : engine::All<Toml::Table>(file ? &file->Data : nullptr)) {
        if (!read.contains(name)) file->Fault(text.Line, "there is no text ", name);
      }
    }
  };
}

}  // namespace game::load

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
    source.Fault(entry.Line, "there is no text ", name);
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

void LoadTexts(Root& root, const std::filesystem::path& folder, int& faults) {
  const Source source(folder / "texts.toml", faults);
  if (faults > 0) return;  // of a file that can't be read, everything would be missing
  for (const auto& [name, entry] : *source.Data.As<Toml::Table>())
    root.TextTag.push_back(ReadText(source, name, entry));

  std::vector<bool> known(static_cast<std::size_t>(ENUM::TextID::LENGTH));
  for (const DataAsset_TextTag& tag : root.TextTag) known[static_cast<std::size_t>(tag.TEXT_ID)] = true;
  for (std::size_t id = 1; id < known.size(); ++id) {
    if (!known[id]) source.Fault(1, engine::NameOf(static_cast<ENUM::TextID>(id)), " is missing");
  }
}

}  // namespace DataAsset

/*
 * Collects faults without doubles and finds the line in a data file that each one is about. The
 * constructor reads the families and the texts a second time, as plain TOML, and indexes their
 * records by kind and name. Checks then name a record and perhaps a key, and the index gives file
 * and line. Errors from the game's log join the same list as they were written.
 */
#include "faults.h"

#include <algorithm>

#include "game/core/load/data_file.h"

using engine::Toml;

Faults::Faults(std::filesystem::path assets) : Assets(std::move(assets)) {
  const auto enter = [this](std::string_view kind, const std::filesystem::path& file, const Toml& section) {
    for (const auto& [name, entry] : engine::All<Toml::Table>(&section)) {
      // The entry only points at the file name and the table, both kept in `files_`; a std::map
      // doesn't move its elements when others are added. The first record of a name stays.
      entries_.try_emplace(std::string(kind) + " " + name, &file, &entry);
    }
  };
  const auto read = [this](const std::filesystem::path& path) {
    // A file that can't be read counts as an empty table, so it adds no records.
    return files_.emplace(path, engine::ReadToml(path).value_or(Toml{Toml::Table()})).first;
  };
  for (const std::filesystem::path& family : game::load::FilesOf(Assets / "data/families")) {
    const auto file = read(family);
    for (const auto& [kind, section] : engine::All<Toml::Table>(&file->second)) enter(kind, file->first, section);
  }
  const auto texts = read(Assets / "texts/texts.toml");
  enter("text", texts->first, texts->second);
}

void Faults::Add(const std::filesystem::path& file, int line, std::string_view why) {
  std::string fault = file.string() + ":" + std::to_string(line) + ": ";
  fault += why;
  if (std::ranges::find(all_, fault) == all_.end()) all_.push_back(std::move(fault));
}

void Faults::Of(std::string_view kind, std::string_view name, std::string_view why, std::string_view word) {
  const auto found = entries_.find(std::string(kind) + " " + std::string(name));
  if (found == entries_.end()) return Add(Assets / "data", 1, std::string(name) + ": " + std::string(why));
  const auto& [file, written] = found->second;
  const Toml* const said = word.empty() ? nullptr : written->Find(word);
  // Without `word`, or when the record lacks that key, the line of the record itself is told.
  Add(*file, (said ? said : written)->Line, std::string(name) + ": " + std::string(why));
}

bool Faults::TakeLog(const std::string& where) {
  const std::string log = engine::TakeLog();
  const std::size_t before = all_.size();
  for (std::string_view rest = log; !rest.empty();) {
    const std::string_view line = rest.substr(0, rest.find('\n'));
    // The last line may have no line break: with 5 letters left, 5 are removed and not 6.
    rest.remove_prefix(std::min(line.size() + 1, rest.size()));
    constexpr std::string_view kError = "error: ";
    if (!line.starts_with(kError)) continue;
    std::string fault = where + std::string(line.substr(kError.size()));
    if (std::ranges::find(all_, fault) == all_.end()) all_.push_back(std::move(fault));  // some files are read twice
  }
  // Errors that were in the list before don't count as new.
  return all_.size() > before;
}

#include "language.h"

#include <algorithm>
#include <map>
#include <set>

#include "engine/file.h"
#include "engine/fonts.h"
#include "load/data_file.h"

namespace game {

namespace {

std::vector<Language> Read(const load::DataFile& file) {
  static const std::map<std::string_view, std::string Language::*> kMembers = {{"texts", &Language::ShortName},
                                                                               {"name", &Language::Name},
                                                                               {"code", &Language::Code},
                                                                               {"device", &Language::Device},
                                                                               {"font", &Language::Font}};
  std::vector<Language> languages;
  std::set<std::string> devices;
  for (const auto& [name, row] : engine::All<engine::Toml::Table>(&file.Data)) {
    const auto id = engine::MemberOf<SystemLanguage>(name);
    Language& language = languages.emplace_back(id.value_or(engine::Named<SystemLanguage>(name)));
    for (const auto& [word, value] : engine::All<engine::Toml::Table>(&row)) {
      const auto member = kMembers.find(word);
      const std::string* const text = value.As<std::string>();
      if (member == kMembers.end() || !text) {
        file.Fault(value.Line, name, ": \"", word, "\" is no word of a language");
      } else if (word == "font" && !engine::Fonts::Has(*text)) {
        file.Fault(value.Line, name, ": there is no font \"", *text, "\"");
      } else {
        language.*member->second = *text;
      }
    }
    for (const auto& [word, member] : kMembers) {
      if ((language.*member).empty()) file.Fault(row.Line, name, " lacks \"", word, "\"");
    }
    for (const std::string_view device : load::Words(language.Device)) {
      if (!devices.emplace(device).second)
        file.Fault(row.Line, "another language is shown on phones in \"", device, "\"");
    }
  }
  return languages;
}

std::vector<Language> known;

/// Tests use languages without loading the game's data.
const std::vector<Language>& Known() {
  load::Faults faults = 0;
  if (known.empty()) known = Read(load::DataFile(engine::AssetFolder() / "texts/languages.toml", faults));
  return known;
}

/// Any other language is shown as English.
const Language& Find(SystemLanguage language) {
  const auto found = std::ranges::find(Known(), language, &Language::ID);
  return found == Known().end() ? *std::ranges::find(Known(), SystemLanguage::English, &Language::ID) : *found;
}

SystemLanguage chosen = SystemLanguage::Unknown;
std::size_t textIndex = 0;

/// "zh" matches the device languages "zh" and "zh-CN", but "ko" is not "kok".
bool Matches(std::string_view pattern, std::string_view device) {
  return device.starts_with(pattern) && (device.size() == pattern.size() || device[pattern.size()] == '-');
}

}  // namespace

const std::vector<Language>& Languages() { return Known(); }

void ReadLanguages(const load::DataFile& file) {
  load::Learn<SystemLanguage>(file.Names());
  known = Read(file);
}

SystemLanguage ChosenLanguage() { return chosen; }
void ChosenLanguage(SystemLanguage language) { chosen = language; }

void ShowTextsIn(SystemLanguage language) {
  engine::LogInformation("Load Language = ", language);
  textIndex = static_cast<std::size_t>(&Find(language) - Known().data());
  engine::Fonts::Get().Prefer(Find(language).Font);
}

std::size_t LanguageIndex() {
  engine::LogInformation("GetFontTextIndex = ", chosen, ",", textIndex + 1);  // the log counts from 1
  return textIndex;
}

SystemLanguage LanguageOfDevice(std::string_view tag) {
  for (const Language& language : Known()) {
    for (const std::string_view pattern : load::Words(language.Device)) {
      if (Matches(pattern, tag)) return language.ID;
    }
  }
  return SystemLanguage::English;
}

bool IsSupported(SystemLanguage language) { return Find(language).ID == language; }
std::string_view CodeOf(SystemLanguage language) { return Find(language).Code; }

}  // namespace game

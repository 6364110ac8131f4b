#include "save_point.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdint>
#include <optional>
#include <utility>

#include "file.h"
#include "log.h"

namespace engine {

namespace {

using Files = std::map<std::string, std::string>;

constexpr std::array kPlaces{"SavePoint_0", "SavePoint_1"};
constexpr const char* kJournal = "Journal";  // in which an earlier version handed over what had changed
constexpr std::size_t kSealSize = 16;

/// Of each file a line with its size and its name, then its bytes.
std::string ToText(const Files& files) {
  std::string text;
  for (const auto& [name, bytes] : files) text += std::to_string(bytes.size()) + ' ' + name + '\n' + bytes;
  return text;
}

std::optional<Files> ToFiles(std::string_view text) {
  Files files;
  while (!text.empty()) {
    const std::string_view line = text.substr(0, text.find('\n'));
    const std::string_view name = line.substr(line.find(' ') + 1);
    std::size_t size = 0;
    const auto [end, fault] = std::from_chars(line.data(), line.data() + line.size(), size);
    const bool isSound = fault == std::errc() && end + 1 == name.data() && name.find('/') == name.npos;
    if (!isSound || size >= text.size() - line.size()) return std::nullopt;
    files.emplace(name, text.substr(line.size() + 1, size));
    text.remove_prefix(line.size() + 1 + size);
  }
  return files;
}

/// One changed byte always makes another seal (FNV-1a).
std::string SealOf(long number, std::string_view text) {
  std::uint64_t sum = 0xcbf29ce484222325;
  const auto add = [&](std::string_view bytes) {
    for (const char byte : bytes) sum = (sum ^ static_cast<unsigned char>(byte)) * 0x100000001b3;
  };
  add(std::to_string(number));
  add(text);
  std::string seal(kSealSize, '0');
  for (char& digit : seal) digit = "0123456789abcdef"[std::exchange(sum, sum >> 4) & 15];
  return seal;
}

/// "seal number", a line of its own, and the text.
struct Sealed {
  bool Exists = false;
  bool IsReadable = true;
  long Number = 0;  ///< counts on; 0 when it can't be told
  std::string Seal;
  std::string Text;

  bool IsWhole() const { return Number > 0 && SealOf(Number, Text) == Seal; }
};

Sealed ReadSealed(const std::filesystem::path& path) try {
  const std::optional<std::string> bytes = ReadKeptFile(path);
  if (!bytes) return {};
  Sealed sealed{.Exists = true};
  const std::size_t line = std::min(bytes->find('\n'), bytes->size());
  if (line <= kSealSize || line == bytes->size()) return sealed;
  const char* const end = bytes->data() + line;
  if (std::from_chars(bytes->data() + kSealSize + 1, end, sealed.Number).ptr != end) sealed.Number = 0;
  sealed.Seal = bytes->substr(0, kSealSize);
  sealed.Text = bytes->substr(line + 1);
  return sealed;
} catch (const Unreadable&) {
  return {.Exists = true, .IsReadable = false};
}

/// It may be whole, and newer than all that can be read.
bool LayAside(const std::filesystem::path& path) {
  std::error_code failed;
  std::filesystem::rename(path, path.string() + ".unreadable", failed);
  if (failed) LogError("Cannot move ", path.string(), ": ", failed.message());
  return !failed;
}

std::array<Sealed, 2> ReadBoth(const std::filesystem::path& folder) {
  return {ReadSealed(folder / kPlaces[0]), ReadSealed(folder / kPlaces[1])};
}

/// The files that lie there one by one: none of them has an extension. Throws `Unreadable`.
Files ReadLoose(const std::filesystem::path& folder) {
  Files files;
  std::error_code failed;
  for (const auto& file : std::filesystem::directory_iterator(folder, failed)) {
    const std::string name = file.path().filename().string();
    if (name.find('.') != name.npos || name == kJournal || std::ranges::find(kPlaces, name) != kPlaces.end()) continue;
    if (!file.is_regular_file()) continue;
    if (std::optional<std::string> bytes = ReadKeptFile(file.path())) files.emplace(name, *std::move(bytes));
  }
  if (failed && failed != std::errc::no_such_file_or_directory) throw Unreadable(failed.message());
  return files;
}

/// What an earlier version has left, with what it was about to put in place.
Files ReadUnsealed(const std::filesystem::path& folder, Files files) {
  const std::optional<std::string> journal = ReadKeptFile(folder / kJournal);
  if (!journal) return files;
  std::optional<Files> changed = ToFiles(*journal);
  if (!changed) {
    LogError("Damaged save file ", (folder / kJournal).string());
    return files;
  }
  changed->merge(files);
  return *std::move(changed);
}

}  // namespace

SavePoint ReadSavePoint(const std::filesystem::path& folder) {
  const std::array<Sealed, 2> both = ReadBoth(folder);
  const bool isFirstNewer = both[0].Number > both[1].Number;
  const Sealed& newer = both[isFirstNewer ? 0 : 1];
  const Sealed& older = both[isFirstNewer ? 1 : 0];
  const bool isDamaged = std::ranges::any_of(both, [](const Sealed& one) { return one.Exists && !one.IsWhole(); });
  if (newer.IsWhole() && !isDamaged) return {*ToFiles(newer.Text)};  // whole, it holds what was written: it can be read

  const Sealed* const whole = newer.IsWhole() ? &newer : older.IsWhole() ? &older : nullptr;
  Files loose;
  try {
    loose = ReadLoose(folder);
  } catch (const Unreadable&) {
    if (!whole) throw;  // the whole save point is enough
  }
  const std::string text = ToText(loose);
  if (newer.Number > 0 && SealOf(newer.Number, text) == newer.Seal) return {std::move(loose)};  // they are what it held
  // When it differs from the files that lie there one by one, a newer one is lost.
  if (whole) return {*ToFiles(whole->Text), whole->Text != text};
  if (loose.empty() && !(newer.IsReadable && older.IsReadable)) throw Unreadable("No save point can be read now.");
  return {ReadUnsealed(folder, std::move(loose)), isDamaged};
}

bool WriteSavePoint(const std::filesystem::path& folder, const Files& files) {
  std::array<long, 2> numbers{};  // 0 for a missing or harmed one: that is written over first
  for (std::size_t i = 0; i < numbers.size(); ++i) {
    const std::filesystem::path path = folder / kPlaces[i];
    const Sealed sealed = ReadSealed(path);
    if (sealed.IsWhole()) numbers[i] = sealed.Number;
    if (!sealed.IsReadable && !LayAside(path)) return false;
  }
  const auto [older, newer] = std::ranges::minmax_element(numbers);
  const std::string text = ToText(files);
  const std::string head = SealOf(*newer + 1, text) + ' ' + std::to_string(*newer + 1) + '\n';
  const auto place = static_cast<std::size_t>(older - numbers.begin());
  if (!WriteFile(folder / kPlaces[place], head + text)) return false;
  SyncFolder(folder);

  for (const auto& [name, bytes] : files) {
    if (ReadFile(folder / name) != bytes) WriteFile(folder / name, bytes);  // may fail: the save point counts
  }
  RemoveFile(folder / kJournal);  // or a later start might take its changes, which are older
  return true;
}

}  // namespace engine

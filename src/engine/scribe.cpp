#include "scribe.h"

#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#endif

#include <charconv>

#include "beside.h"
#include "file.h"
#include "log.h"

namespace engine {

namespace {

constexpr const char* kJournal = "Journal";

thread_local int hastes = 0;

/// Of each file a line with its size and its name, then its bytes.
std::string JournalOf(const Scribe::Files& files) {
  std::string journal;
  for (const auto& [name, bytes] : files) journal += std::to_string(bytes.size()) + ' ' + name + '\n' + bytes;
  return journal;
}

std::optional<Scribe::Files> FilesIn(std::string_view journal) {
  Scribe::Files files;
  while (!journal.empty()) {
    const std::string_view line = journal.substr(0, journal.find('\n'));
    const std::string_view name = line.substr(line.find(' ') + 1);
    std::size_t size = 0;
    const auto [end, fault] = std::from_chars(line.data(), line.data() + line.size(), size);
    const bool isSound = fault == std::errc() && end + 1 == name.data() && name.find('/') == name.npos;
    if (!isSound || size >= journal.size() - line.size()) return std::nullopt;
    files.emplace(name, journal.substr(line.size() + 1, size));
    journal.remove_prefix(line.size() + 1 + size);
  }
  return files;
}

/// Of what is in its place. A browser takes the folder to the disk when the step is over.
Scribe::State StateOfFolder() {
#ifdef __EMSCRIPTEN__
  if (EM_ASM_INT(return Module.saves.busy)) return Scribe::State::Writing;
  if (EM_ASM_INT(return Module.saves.lost)) return Scribe::State::Failed;
#endif
  return Scribe::State::Written;
}

/// The folder is seen onto the disk in between: even a loss of power keeps this order.
bool PutInPlace(const std::filesystem::path& folder, const Scribe::Files& files) {
  SyncFolder(folder);
  for (const auto& [name, bytes] : files) {
    if (!WriteFile(folder / name, bytes)) return false;
  }
  SyncFolder(folder);
  RemoveFile(folder / kJournal);
  return true;
}

}  // namespace

Scribe::Haste::Haste() { ++hastes; }

Scribe::Haste::~Haste() { --hastes; }

Scribe::Scribe() {
  const std::filesystem::path path = PrivateFolder() / kJournal;
  if (const std::optional<std::string> journal = ReadFile(path)) {
    if (const std::optional<Files> files = FilesIn(*journal)) {
      Write(*files);
      return;
    }
    LogError("Damaged save file ", path.string());
  }
  RemoveFile(path);
}

Scribe::~Scribe() { Finish(); }

std::optional<std::string> Scribe::Read(const std::string& name) {
  const std::lock_guard lock(mutex_);
  const auto held = held_.find(name);
  return held != held_.end() ? held->second : ReadFile(PrivateFolder() / name);
}

Scribe::State Scribe::Write(const Files& files) {
  Take(files);
  if (hastes == 0) Wait();
  return Now();
}

bool Scribe::WriteOrForget(const Files& files) {
  Wait();
  const Files before = held_;  // he rests
  const State was = state_;
  Take(files);
  if (Wait()) return true;
  const std::lock_guard lock(mutex_);
  held_ = before;
  state_ = was;
  return false;
}

bool Scribe::Finish() {
  if (Wait()) return true;
  Take({});
  return Wait();
}

Scribe::State Scribe::Now() {
  const std::lock_guard lock(mutex_);
  return state_ == State::Written ? StateOfFolder() : state_;
}

void Scribe::Take(const Files& files) {
  std::unique_lock lock(mutex_);
  if (files.empty() && state_ != State::Failed) return;
  for (const auto& [name, bytes] : files) held_[name] = bytes;
  folder_ = PrivateFolder();
  isAsked_ = true;
  state_ = State::Writing;
  changed_.notify_all();
  if (kThreads) return;
  lock.unlock();
  std::stop_source once;
  once.request_stop();
  Work(once.get_token());
}

bool Scribe::Wait() {
  std::unique_lock lock(mutex_);
  changed_.wait(lock, [this] { return state_ != State::Writing; });
  return state_ == State::Written;
}

void Scribe::Work(const std::stop_token& stop) {
  std::unique_lock lock(mutex_);
  while (changed_.wait(lock, stop, [this] { return isAsked_; })) {
    isAsked_ = false;
    const Files files = held_;
    const std::filesystem::path folder = folder_;
    lock.unlock();
    const bool counts = WriteFile(folder / kJournal, JournalOf(files));
    const bool isInPlace = counts && PutInPlace(folder, files);
    lock.lock();
    for (const auto& [name, bytes] : files) {
      if (isInPlace && held_[name] == bytes) held_.erase(name);
    }
    if (!isAsked_) state_ = counts ? State::Written : State::Failed;
    changed_.notify_all();
  }
}

}  // namespace engine

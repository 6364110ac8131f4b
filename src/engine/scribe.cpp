#include "scribe.h"

#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#endif

#include "beside.h"
#include "save_point.h"

namespace engine {

namespace {

thread_local int hastes = 0;

/// Of files that lie in the folder. A browser takes them to the disk only when the step is over.
Scribe::State StateOfFolder() {
#ifdef __EMSCRIPTEN__
  if (EM_ASM_INT(return Module.saves.busy)) return Scribe::State::Writing;
  if (EM_ASM_INT(return Module.saves.lost)) return Scribe::State::Failed;
#endif
  return Scribe::State::Written;
}

}  // namespace

Scribe::Haste::Haste() { ++hastes; }

Scribe::Haste::~Haste() { --hastes; }

Scribe::Scribe() {
  SavePoint point = ReadSavePoint(folder_);
  files_ = std::move(point.Files);
  isMended_ = point.IsMended;
  if (isMended_) Write(files_);  // in place of the damaged one
}

Scribe::~Scribe() { Finish(); }

std::optional<std::string> Scribe::Read(const std::string& name) {
  const std::lock_guard lock(mutex_);
  const auto file = files_.find(name);
  return file == files_.end() ? std::nullopt : std::optional(file->second);
}

Scribe::State Scribe::Write(const Files& files) {
  Take(files);
  if (hastes == 0) Wait();
  return Now();
}

bool Scribe::WriteOrForget(const Files& files) {
  Wait();
  const Files before = files_;  // without a lock: the other thread has nothing to do
  Take(files);
  if (Wait()) return true;
  const std::lock_guard lock(mutex_);
  files_ = before;  // but it is told as failed until these are written again
  return false;
}

bool Scribe::Finish() {
  Wait();
  Take({});  // tries once more what has failed
  return Wait();
}

Scribe::State Scribe::Now() {
  const std::lock_guard lock(mutex_);
  return state_ == State::Written ? StateOfFolder() : state_;
}

void Scribe::Take(const Files& files) {
  if (files.empty() && Now() != State::Failed) return;
  std::unique_lock lock(mutex_);
  for (const auto& [name, bytes] : files) files_[name] = bytes;
  folder_ = PrivateFolder();  // only tests name another one meanwhile
  isAsked_ = true;
  state_ = State::Writing;
  changed_.notify_all();
  if (kThreads) return;
  lock.unlock();
  std::stop_source once;
  once.request_stop();  // `Work` writes what is asked, and returns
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
    const Files files = files_;
    const std::filesystem::path folder = folder_;
    lock.unlock();
    const bool isWritten = WriteSavePoint(folder, files);
    lock.lock();
    if (!isAsked_) state_ = isWritten ? State::Written : State::Failed;
    changed_.notify_all();
  }
}

}  // namespace engine

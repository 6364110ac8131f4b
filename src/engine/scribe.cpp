#include "scribe.h"

#include <algorithm>
#include <utility>

#include "file.h"

namespace engine {

namespace {
thread_local Scribe* atWork = nullptr;
}

Scribe::Scribe() : worker_([this](const std::stop_token& stop) { Work(stop); }) { atWork = this; }

Scribe::~Scribe() {
  atWork = nullptr;
  Finish();
}

Scribe* Scribe::AtWork() { return atWork; }

std::filesystem::path Scribe::DraftFor(const std::filesystem::path& file) {
  const std::lock_guard lock(mutex_);
  for (int number = 1;; ++number) {
    const std::filesystem::path draft = file.string() + ".new" + std::to_string(number);
    if (std::ranges::count(tasks_, draft, &Task::draft) == 0) return draft;
  }
}

void Scribe::Take(std::filesystem::path draft, std::filesystem::path file) {
  const std::lock_guard lock(mutex_);
  tasks_.push_back({std::move(draft), std::move(file)});
  changed_.notify_all();
}

void Scribe::Then(std::function<void(bool)> work) {
  const std::lock_guard lock(mutex_);
  tasks_.push_back({.work = std::move(work)});
  changed_.notify_all();
}

void Scribe::Finish() {
  std::unique_lock lock(mutex_);
  changed_.wait(lock, [this] { return tasks_.empty(); });
}

void Scribe::Finish(const std::filesystem::path& file) {
  std::unique_lock lock(mutex_);
  changed_.wait(lock, [&] { return std::ranges::count(tasks_, file, &Task::file) == 0; });
}

void Scribe::Work(const std::stop_token& stop) {
  std::unique_lock lock(mutex_);
  bool isWritten = true;
  while (changed_.wait(lock, stop, [this] { return !tasks_.empty(); })) {
    const Task task = tasks_.front();
    lock.unlock();
    if (task.work) {
      task.work(std::exchange(isWritten, true));
    } else {
      isWritten &= ReplaceFile(task.file, task.draft);
    }
    lock.lock();
    tasks_.pop_front();
    changed_.notify_all();
  }
}

}  // namespace engine

#pragma once

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <functional>
#include <mutex>
#include <thread>

namespace engine {

/// Waits for the disk in the game's stead, which takes longer than a step.
///
/// While there is one, `WriteFile` returns as soon as the system has taken the bytes. The scribe sees them onto the
/// disk and then puts each new file in the place of its old one, in the order in which they were written.
class Scribe {
 public:
  Scribe();
  ~Scribe();  ///< finishes first
  Scribe(const Scribe&) = delete;
  Scribe& operator=(const Scribe&) = delete;

  static Scribe* AtWork();  ///< for this thread; null when there is none

  std::filesystem::path DraftFor(const std::filesystem::path& file);  ///< a name that no waiting draft has
  void Take(std::filesystem::path draft, std::filesystem::path file);
  /// Done in its turn. It hears whether all files since the last such work have come into their places.
  void Then(std::function<void(bool isWritten)> work);

  void Finish();                                   ///< waits until all files are in their places
  void Finish(const std::filesystem::path& file);  ///< or this one

 private:
  struct Task {
    std::filesystem::path draft, file;
    std::function<void(bool)> work;  // instead of them
  };

  void Work(const std::stop_token& stop);

  std::mutex mutex_;
  std::condition_variable_any changed_;
  std::deque<Task> tasks_;  // the first one is being done
  std::jthread worker_;
};

}  // namespace engine

#pragma once

#include <condition_variable>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

#include "file.h"

namespace engine {

/// Keeps the files of the private folder, which belong together. Wherever the program is ended, its next start finds
/// them as they were when they were last handed over, or as they were before.
///
/// A thread of its own writes them, as one save point. What could not be written is tried again with the next files.
class Scribe {
 public:
  using Files = std::map<std::string, std::string>;  ///< bytes by name
  enum class State { Written, Writing, Failed };     ///< of all that was handed over so far

  /// While there is one, `Write` does not wait for the disk, which takes longer than a step. A `Session` has none,
  /// so that it runs the same each time.
  struct Haste {
    Haste();
    ~Haste();
    Haste(const Haste&) = delete;
  };

  Scribe();   ///< throws `InUse` or `Unreadable` when the folder must not be touched now
  ~Scribe();  ///< finishes first

  bool IsMended() const { return isMended_; }  ///< it has found damage, and taken what was older

  std::optional<std::string> Read(const std::string& name);  ///< as it was last handed over
  State Write(const Files& files);
  bool WriteOrForget(const Files& files);  ///< always waits, though not for a browser; what fails is not tried again
  bool Finish();                           ///< waits until all is written, or has failed once more
  State Now();

 private:
  void Take(const Files& files);
  bool Wait();
  void Work(const std::stop_token& stop);

  std::filesystem::path folder_ = PrivateFolder();
  std::shared_ptr<const void> hold_ = HoldPrivateFolder();
  std::mutex mutex_;
  std::condition_variable_any changed_;
  Files files_;
  bool isMended_ = false;
  bool isAsked_ = false;
  State state_ = State::Written;
  /// Never runs in a browser: there `Take` does its work.
  std::jthread worker_{[this](const std::stop_token& stop) { Work(stop); }};
};

}  // namespace engine

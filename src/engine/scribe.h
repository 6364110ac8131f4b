#pragma once

#include <condition_variable>
#include <filesystem>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

namespace engine {

/// Keeps files of the private folder that change together. Wherever the program is ended, its next start finds all
/// that were handed over at once, or none of them.
///
/// On a thread of its own he writes all that he holds into one file, the journal: from then on it counts. Then he
/// writes each file and removes the journal. What fails he holds on to, and it goes along with whatever comes next.
class Scribe {
 public:
  using Files = std::map<std::string, std::string>;  ///< bytes by name
  enum class State { Written, Writing, Failed };     ///< of all that was handed over so far

  /// While there is one, `Write` does not wait for the disk, which takes longer than a step. A session has none: it is
  /// the same each time.
  struct Haste {
    Haste();
    ~Haste();
    Haste(const Haste&) = delete;
  };

  Scribe();   ///< ends what counted already when the program was cut off
  ~Scribe();  ///< finishes first

  std::optional<std::string> Read(const std::string& name);  ///< as it was last handed over
  State Write(const Files& files);
  bool WriteOrForget(const Files& files);  ///< always waits; what fails is not tried again
  bool Finish();                           ///< waits until all is written, or has failed once more
  State Now();

 private:
  void Take(const Files& files);
  bool Wait();
  void Work(const std::stop_token& stop);

  std::mutex mutex_;
  std::condition_variable_any changed_;
  std::filesystem::path folder_;
  Files held_;  // until each is in its place
  bool isAsked_ = false;
  State state_ = State::Written;
  std::jthread worker_{[this](const std::stop_token& stop) { Work(stop); }};
};

}  // namespace engine

#include "file.h"

#include <SDL_error.h>
#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#endif
#include <fcntl.h>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <cstdlib>
#include <cstring>
#include <map>
#include <thread>

#include "log.h"

namespace engine {

namespace {

std::filesystem::path privateFolder = ".";

/// Beside the program or above it: a build stands in a folder of the project.
std::filesystem::path FindAssets() {
  char* const base = SDL_GetBasePath();
  std::filesystem::path folder = base ? base : "";
  SDL_free(base);
  for (; folder.has_relative_path(); folder = folder.parent_path()) {
    if (std::filesystem::is_directory(folder / "assets")) return folder / "assets";
  }
  return "assets";  // where a web page has it
}

/// A file of the system that closes itself.
class Descriptor {
 public:
  /// A pipe that somebody has left there is not waited for.
  Descriptor(const std::filesystem::path& path, int flags)
      : file_(open(path.c_str(), flags | O_CLOEXEC | O_NONBLOCK, 0600)) {}
  ~Descriptor() {
    if (file_ >= 0) close(file_);
  }
  Descriptor(const Descriptor&) = delete;
  Descriptor& operator=(const Descriptor&) = delete;

  explicit operator bool() const { return file_ >= 0; }

  bool Read(std::string& content) {
    struct stat told{};
    if (fstat(file_, &told) == 0 && S_ISREG(told.st_mode)) content.reserve(static_cast<std::size_t>(told.st_size));
    char block[1 << 14];
    for (;;) {
      const ssize_t count = read(file_, block, sizeof block);
      if (count == 0) return true;
      if (count > 0) content.append(block, static_cast<std::size_t>(count));
      if (count < 0 && errno != EINTR) return false;
    }
  }

  bool Write(std::string_view content) {
    while (!content.empty()) {
      const ssize_t count = write(file_, content.data(), content.size());
      if (count > 0) content.remove_prefix(static_cast<std::size_t>(count));
      if (count < 0 && errno != EINTR) return false;
    }
    return true;
  }

  bool Sync() { return fsync(file_) == 0; }

  /// False when another program holds it. Where there are no locks, nobody does.
  bool Lock() { return flock(file_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK; }

 private:
  int file_;
};

std::filesystem::path DraftOf(const std::filesystem::path& path) { return path.string() + ".new"; }

enum class Reading { Whole, Missing, Failed };

/// After a failure `errno` says why.
Reading Read(const std::filesystem::path& path, std::string& content) {
  Descriptor file(path, O_RDONLY);
  if (file && file.Read(content)) return Reading::Whole;
  return errno == ENOENT ? Reading::Missing : Reading::Failed;
}

/// SDL looks for a user's folder where these variables say. A program may be started without them, or with empty ones.
void FindHome() {
  for (const char* const name : {"HOME", "XDG_DATA_HOME"}) {
    if (const char* const value = std::getenv(name); value && !*value) unsetenv(name);
  }
  const passwd* const user = std::getenv("HOME") ? nullptr : getpwuid(getuid());
  if (user && user->pw_dir) setenv("HOME", user->pw_dir, 0);
}

}  // namespace

static std::filesystem::path& Assets() {
  static std::filesystem::path folder = FindAssets();
  return folder;
}

const std::filesystem::path& AssetFolder() { return Assets(); }
void AssetFolder(std::filesystem::path folder) { Assets() = std::move(folder); }

const std::filesystem::path& PrivateFolder() { return privateFolder; }

void PrivateFolder(std::filesystem::path folder) { privateFolder = std::move(folder); }

void UsePrivateFolderOf(const char* program) {
  FindHome();
  char* const folder = SDL_GetPrefPath("", program);
  if (!folder) throw std::runtime_error(std::string("it has no folder for saved games: ") + SDL_GetError());
  privateFolder = folder;
  SDL_free(folder);
}

std::shared_ptr<const void> HoldPrivateFolder() {
  static std::map<std::filesystem::path, std::weak_ptr<Descriptor>> held;
  std::weak_ptr<Descriptor>& known = held[privateFolder];
  if (std::shared_ptr<Descriptor> folder = known.lock()) return folder;
  const auto folder = std::make_shared<Descriptor>(privateFolder, O_RDONLY);
  if (*folder && !folder->Lock()) throw InUse("It is running already.");  // if it can't be opened, a save will tell
  known = folder;
  return folder;
}

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
  std::string content;
  const Reading reading = Read(path, content);
  if (reading == Reading::Whole) return content;
  if (reading == Reading::Failed) LogError("Cannot read ", path.string(), ": ", std::strerror(errno));
  return std::nullopt;
}

std::optional<std::string> ReadKeptFile(const std::filesystem::path& path) {
  for (const int milliseconds : {0, 20, 80, 0}) {  // until the next try, if there is one
    std::string content;
    const Reading reading = Read(path, content);
    if (reading != Reading::Failed) return reading == Reading::Whole ? std::optional(content) : std::nullopt;
    const std::string why = std::strerror(errno);
    LogWarning("Cannot read ", path.string(), ": ", why);
    std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
  }
  throw Unreadable("What is kept cannot be read now. Nothing of it is lost.");
}

bool WriteFile(const std::filesystem::path& path, std::string_view content) {
  const std::filesystem::path draft = DraftOf(path);
  Descriptor file(draft, O_WRONLY | O_CREAT | O_TRUNC);
  if (file && file.Write(content) && file.Sync() && rename(draft.c_str(), path.c_str()) == 0) return true;
  LogError("Cannot write ", path.string(), ": ", std::strerror(errno));
  unlink(draft.c_str());
  return false;
}

void RemoveFile(const std::filesystem::path& path) {
  unlink(path.c_str());
  unlink(DraftOf(path).c_str());
}

void SyncFolder(const std::filesystem::path& folder) {
#ifdef __EMSCRIPTEN__
  EM_ASM(Module.saves.keep());  // when this step is over, in one piece
#endif
  Descriptor(folder, O_RDONLY).Sync();  // not every disk can: the files are there all the same
}

}  // namespace engine

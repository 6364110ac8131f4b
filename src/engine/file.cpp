#include "file.h"

#include <SDL_error.h>
#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#endif
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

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
  return "assets";
}

/// A file of the system that closes itself.
class Descriptor {
 public:
  Descriptor(const std::filesystem::path& path, int flags) : file_(open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
  ~Descriptor() {
    if (file_ >= 0) close(file_);
  }
  Descriptor(const Descriptor&) = delete;
  Descriptor& operator=(const Descriptor&) = delete;

  explicit operator bool() const { return file_ >= 0; }

  bool Read(std::string& content) {
    struct stat told {};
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

 private:
  int file_;
};

std::filesystem::path DraftOf(const std::filesystem::path& path) { return path.string() + ".new"; }

}  // namespace

const std::filesystem::path& AssetFolder() {
  static const std::filesystem::path folder = FindAssets();
  return folder;
}

const std::filesystem::path& PrivateFolder() { return privateFolder; }

void SetPrivateFolder(std::filesystem::path folder) { privateFolder = std::move(folder); }

void SetPrivateFolderOf(const char* program) {
  char* const folder = SDL_GetPrefPath("", program);
  if (folder) {
    privateFolder = folder;
  } else {
    LogError("No private folder: ", SDL_GetError());
  }
  SDL_free(folder);
}

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
  std::string content;
  Descriptor file(path, O_RDONLY);
  if (file && file.Read(content)) return content;
  if (errno != ENOENT) LogError("Cannot read ", path.string(), ": ", std::strerror(errno));
  return std::nullopt;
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
  Descriptor(folder, O_RDONLY).Sync();
}

}  // namespace engine

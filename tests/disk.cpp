#include "disk.h"

#include <fcntl.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <cerrno>
#include <cstdarg>

#include "engine/file.h"

namespace disk {

std::function<Fate(Call call)> OnCall;
std::function<void()> OnRenamed;

namespace {

bool IsWatched(const std::string& path) { return path.starts_with(engine::PrivateFolder().string()); }

bool IsWatched(int file) {
  char path[1000];
  const ssize_t size = readlink(("/proc/self/fd/" + std::to_string(file)).c_str(), path, sizeof path);
  return size > 0 && IsWatched(std::string(path, static_cast<std::size_t>(size)));
}

template <class Target, class Do>
long Run(Call call, const Target& target, const Do& act) {
  const Fate fate = OnCall && IsWatched(target) ? OnCall(call) : Fate();
  const long result = fate.IsDone ? act(fate.IsHalf) : 0;
  if (fate.Error == 0) return result;
  errno = fate.Error;
  return -1;
}

}  // namespace
}  // namespace disk

using disk::Call;

extern "C" {
int open(const char* path, int flags, ...) {
  va_list list;
  va_start(list, flags);
  const int mode = va_arg(list, int);
  va_end(list);
  const auto act = [&](bool) { return syscall(SYS_openat, AT_FDCWD, path, flags, mode); };
  return static_cast<int>(disk::Run(Call::Open, std::string(path), act));
}
ssize_t read(int file, void* data, size_t size) {
  return disk::Run(Call::Read, file, [&](bool) { return syscall(SYS_read, file, data, size); });
}
ssize_t write(int file, const void* data, size_t size) {
  return disk::Run(Call::Write, file,
                   [&](bool isHalf) { return syscall(SYS_write, file, data, isHalf ? size / 2 : size); });
}
int fsync(int file) {
  // A test that watches removes its folder at the end: nothing needs to wait for the disk.
  return static_cast<int>(
      disk::Run(Call::Sync, file, [&](bool) { return disk::OnCall ? 0 : syscall(SYS_fsync, file); }));
}
int rename(const char* from, const char* to) noexcept {
  const auto act = [&](bool) { return syscall(SYS_renameat, AT_FDCWD, from, AT_FDCWD, to); };
  const int result = static_cast<int>(disk::Run(Call::Rename, std::string(to), act));
  if (result == 0 && disk::OnRenamed) disk::OnRenamed();
  return result;
}
int unlink(const char* path) noexcept {
  const auto act = [&](bool) { return syscall(SYS_unlinkat, AT_FDCWD, path, 0); };
  return static_cast<int>(disk::Run(Call::Remove, std::string(path), act));
}
}

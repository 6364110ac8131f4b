#pragma once

#include <functional>
#include <string>

/// Stands in for the system's calls that concern files of the private folder: a test can watch them, and let them fail.
namespace disk {

enum class Call { Open, Read, Write, Sync, Rename, Remove };

/// What becomes of a call. By half: of a write, the first part is on the disk.
struct Fate {
  bool IsDone = true, IsHalf = false;
  int Error = 0;  ///< that is told, 0 for success
};

extern std::function<Fate(Call call)> OnCall;
extern std::function<void()> OnRenamed;

}  // namespace disk

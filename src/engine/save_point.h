#pragma once

#include <filesystem>
#include <map>
#include <string>

namespace engine {

/// All that a program keeps, as it was at one moment: files by their names.
///
/// The folder holds the last two save points, each whole in one file, under a seal that tells whether it is unharmed.
/// Beside them the files of the newest lie one by one: a third copy, for a start that finds the save points harmed.
/// What is changed there does not count while a save point is whole. Games of earlier versions are nothing but such
/// files, and go on.
struct SavePoint {
  std::map<std::string, std::string> Files;  ///< their bytes
  bool IsMended = false;                     ///< a newer one was damaged, or can't be read
};

/// The newest that is whole. Throws `Unreadable` when there is none, and something can't be read now.
SavePoint ReadSavePoint(const std::filesystem::path& folder);

/// Takes the place of the older one: wherever this is cut off, one of both is whole. What can't be read is laid aside
/// under another name. False when it has failed.
bool WriteSavePoint(const std::filesystem::path& folder, const std::map<std::string, std::string>& files);

}  // namespace engine

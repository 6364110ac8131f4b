#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// The program's own files, `assets/`: read only.
const std::filesystem::path& AssetFolder();

/// Where this user's files are. A session that is to leave no trace names a folder of its own.
const std::filesystem::path& PrivateFolder();
void SetPrivateFolder(std::filesystem::path folder);
void SetPrivateFolderOf(const char* program);  ///< the place that the system gives to a program of this name

/// The whole file; nothing when there is none or when it cannot be read, which is an error in the log.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

/// Replaces the whole file. A write that fails (false, and an error in the log) or is cut off leaves the old one.
bool WriteFile(const std::filesystem::path& path, std::string_view content);

/// The slow half of that: waits until the draft is on the disk, and puts it in the file's place.
bool ReplaceFile(const std::filesystem::path& path, const std::filesystem::path& draft);

}  // namespace engine

#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine {

/// The program's own files, `assets/`: read only.
const std::filesystem::path& AssetFolder();
void AssetFolder(std::filesystem::path folder);  ///< others, that a test has damaged

/// Where this user's files are. A session that is to leave no trace names a folder of its own.
const std::filesystem::path& PrivateFolder();
void PrivateFolder(std::filesystem::path folder);
void UsePrivateFolderOf(const char* program);  ///< the place that the system gives to a program of this name

/// The private folder belongs to one program at a time: to this one, as long as somebody here holds it.
/// Throws `InUse` when another one has it.
std::shared_ptr<const void> HoldPrivateFolder();
struct InUse : std::runtime_error {
  using runtime_error::runtime_error;
};

/// The whole file; nothing when there is none or when it cannot be read, which is an error in the log.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

/// The same for what must not be taken for lost: a file that can't be read is tried again for a moment, then
/// `Unreadable` is thrown. It may well be whole.
std::optional<std::string> ReadKeptFile(const std::filesystem::path& path);
struct Unreadable : std::runtime_error {
  using runtime_error::runtime_error;
};

/// Replaces the whole file. A write that fails (false, and an error in the log) or is cut off leaves the old one.
/// It waits for the disk: a step hands its files to a `Scribe`.
bool WriteFile(const std::filesystem::path& path, std::string_view content);

void RemoveFile(const std::filesystem::path& path);    ///< and what a write that was cut off has left of it
void SyncFolder(const std::filesystem::path& folder);  ///< waits until the disk knows its files by their new names

}  // namespace engine

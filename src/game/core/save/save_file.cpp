#include "save_file.h"

#include <filesystem>
#include <sstream>

#include "engine/file.h"
#include "engine/log.h"
#include "engine/scribe.h"

namespace GameSystem::Singleton::BinarySaveData {

namespace {

constexpr const char* kList = "SavePoint";
constexpr const char* kBeside = ".next";

/// True also when that was done before.
bool TakePlace(const std::filesystem::path& path) {
  std::error_code failed;
  std::filesystem::rename(path.string() + kBeside, path, failed);
  if (!failed || failed == std::errc::no_such_file_or_directory) return true;
  engine::LogError("Cannot write ", path.string(), ": ", failed.message());
  return false;
}

/// The files that the list names take the old ones' places.
bool FollowList(const std::filesystem::path& folder) {
  const std::optional<std::string> list = engine::ReadFile(folder / kList);
  if (!list) return true;
  std::istringstream names(*list);
  for (std::string name; std::getline(names, name);) {
    if (!TakePlace(folder / name)) return false;
  }
  std::error_code failed;
  return std::filesystem::remove(folder / kList, failed);
}

/// What has to wait until the files before it are on the disk. No step waits for that where there is a scribe.
bool InTurn(const std::function<bool(bool isWritten)>& work) {
  engine::Scribe* const scribe = engine::Scribe::AtWork();
  if (!scribe) return work(true);
  scribe->Then(work);
  return true;
}

}  // namespace

void SavePoint::Add(std::string name, std::string bytes, std::function<void()> onWritten) {
  files_.push_back({std::move(name), std::move(bytes), std::move(onWritten)});
}

bool SavePoint::Write() {
  if (files_.empty()) return true;
  if (!InTurn([folder = engine::PrivateFolder()](bool) { return FollowList(folder); })) return false;
  if (!(files_.size() == 1 ? StoreFile(files_[0].Name, files_[0].Bytes) : WriteTogether())) return false;
  for (const File& file : files_) file.OnWritten();
  return true;
}

bool SavePoint::WriteTogether() const {
  std::string list;
  for (const File& file : files_) {
    if (!StoreFile(file.Name + kBeside, file.Bytes)) return false;
    list += file.Name + '\n';
  }
  return InTurn([folder = engine::PrivateFolder(), list](bool isWritten) {
    return isWritten && engine::WriteFile(folder / kList, list) && FollowList(folder);
  });
}

bool SavePoint::Finish() {
  if (engine::Scribe* const scribe = engine::Scribe::AtWork()) scribe->Finish();
  return FollowList(engine::PrivateFolder());
}

std::optional<std::string> FetchFile(const std::string& name) {
  const std::filesystem::path path = engine::PrivateFolder() / name;
  std::error_code ignored;
  if (!std::filesystem::exists(path, ignored)) {
    engine::LogInformation("No Load Data. ", path.string());
    return std::nullopt;
  }
  return engine::ReadFile(path).value_or("");  // what cannot be read is damaged
}

bool StoreFile(const std::string& name, const std::string& bytes) {
  return engine::WriteFile(engine::PrivateFolder() / name, bytes);
}

void SetAside(const std::string& name, const std::string& fault) {
  const std::filesystem::path path = engine::PrivateFolder() / name;
  const std::filesystem::path aside = path.string() + ".damaged";
  std::error_code failed;
  std::filesystem::rename(path, aside, failed);
  engine::LogError("Damaged save file ", path.string(), ": ", fault, failed ? "" : "; it is kept as ",
                   failed ? "" : aside.string());
}

}  // namespace GameSystem::Singleton::BinarySaveData

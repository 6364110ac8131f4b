#include "save_file.h"

#include <filesystem>

#include "engine/file.h"
#include "engine/log.h"

namespace GameSystem::Singleton::BinarySaveData {

bool Write(engine::Scribe& scribe, const SavePoint& point) {
  return scribe.Write(point) != engine::Scribe::State::Failed;
}

std::optional<std::string> FetchFile(engine::Scribe& scribe, const std::string& name) {
  if (std::optional<std::string> bytes = scribe.Read(name)) return bytes;
  const std::filesystem::path path = engine::PrivateFolder() / name;
  std::error_code ignored;
  if (std::filesystem::exists(path, ignored)) return "";  // what cannot be read is damaged
  engine::LogInformation("No Load Data. ", path.string());
  return std::nullopt;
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

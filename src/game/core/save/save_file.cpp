#include "save_file.h"

#include <filesystem>

#include "engine/file.h"
#include "engine/log.h"

namespace GameSystem::Singleton::BinarySaveData {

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

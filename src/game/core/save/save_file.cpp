#include "save_file.h"

#include "engine/file.h"
#include "engine/log.h"

namespace GameSystem::Singleton::BinarySaveData {

bool Write(engine::Scribe& scribe, const SavePoint& point) {
  return scribe.Write(point) != engine::Scribe::State::Failed;
}

std::optional<std::string> FetchFile(engine::Scribe& scribe, const std::string& name) {
  std::optional<std::string> bytes = scribe.Read(name);
  if (!bytes) engine::LogInformation("No Load Data. ", (engine::PrivateFolder() / name).string());
  return bytes;
}

void SetAside(const std::string& name, const std::string& bytes, const std::string& fault) {
  const std::string path = (engine::PrivateFolder() / name).string();
  const bool isKept = engine::WriteFile(path + ".damaged", bytes);
  engine::LogError("Damaged save file ", path, ": ", fault, isKept ? "; it is kept as .damaged" : "");
}

}  // namespace GameSystem::Singleton::BinarySaveData

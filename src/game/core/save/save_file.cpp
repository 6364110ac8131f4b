#include "save_file.h"

#include "engine/log.h"
#include "kept.h"

namespace game::save {

static std::vector<const SavePointMember*> joined;  // of all scribes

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

SavePointMember::SavePointMember(const engine::Scribe& scribe, Join join) : scribe_(scribe), join_(std::move(join)) {
  joined.push_back(this);
}

SavePointMember::~SavePointMember() { std::erase(joined, this); }

void SavePointMember::All(const engine::Scribe& scribe, SavePoint& point, bool erases) {
  for (const SavePointMember* const one : joined) {
    if (&one->scribe_ == &scribe) one->join_(point, erases);
  }
}

}  // namespace game::save

#include "load.h"

#include <algorithm>

#include "data_file.h"
#include "engine/beside.h"
#include "game/core/language.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"
#include "game/names/trap.h"
#include "game/stage/logic/trap/kind.h"

namespace game::load {

std::vector<std::filesystem::path> FilesOf(const std::filesystem::path& folder) {
  std::vector<std::filesystem::path> files;
  std::error_code none;  // a missing folder has no files
  for (const auto& file : std::filesystem::directory_iterator(folder, none)) {
    if (file.path().extension() == ".toml") files.push_back(file.path());
  }
  std::ranges::sort(files);
  return files;
}

std::vector<std::string> DataFile::Names(std::string_view section) const {
  const engine::Toml* const place = section.empty() ? &Data : Data.Find(section);
  const auto* const table = place ? place->As<engine::Toml::Table>() : nullptr;
  std::vector<std::string> names;
  if (table) std::ranges::transform(*table, std::back_inserter(names), &engine::Toml::Member::Name);
  return names;
}

namespace {

/// Each name that the program knows must have a record.
template <class Id>
void CheckAll(const std::filesystem::path& place, Faults& faults) {
  for (int value = 1; value < static_cast<int>(Id::LENGTH); ++value) {
    const std::string_view name = engine::NameOf(static_cast<Id>(value));
    if (name.empty() || engine::IsLearnt(engine::NamesOf<Id>(), name)) continue;
    ++faults;
    engine::LogError(place.string(), ":1: ", name, " is missing, and the program needs it");
  }
}

}  // namespace

bool Load(DataRoot& root, const std::filesystem::path& assets) {
  Faults faults[3] = {};  // of texts, stages and records, read at the same time: none stops at a fault of another
  std::optional<DataFile> texts;
  std::deque<DataFile> families;
  MakeRecords stages, balance;
  const auto beside = [](auto work) { return std::async(engine::kBeside, work); };
  const auto isSound = [&faults] {
    return std::ranges::all_of(faults, [](const Faults& found) { return found == 0; });
  };

  ReadLanguages(DataFile(assets / "texts/languages.toml", faults[0]));
  Learn<Trap>(stage::TrapKind::Names());
  auto textTask = beside([&] { texts.emplace(assets / "texts/texts.toml", faults[0]); });
  auto stageTask = beside([&] { stages = ReadStages(root, assets / "stages", faults[1]); });
  balance = ReadBalance(root, assets / "data", families, faults[2]);
  textTask.get();
  stageTask.get();
  if (!isSound()) return false;  // else each reference to a broken file would be a fault, too

  textTask = beside(ReadTexts(root, assets / "texts", *texts, families, faults[0]));
  stageTask = beside(stages);
  balance();
  textTask.get();
  stageTask.get();
  if (!isSound()) return false;

  CheckAll<TextID>(assets / "texts/texts.toml", faults[0]);
  CheckAll<Stage>(assets / "stages", faults[1]);
  CheckAll<ItemName>(assets / "data/families", faults[2]);
  CheckAll<Enemy>(assets / "data/families", faults[2]);
  CheckAll<Gift>(assets / "data/families", faults[2]);
  return isSound();
}

}  // namespace game::load

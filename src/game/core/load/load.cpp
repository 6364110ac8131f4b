#include "load.h"

#include <algorithm>
#include <array>

#include "engine/beside.h"
#include "engine/enum.h"

#include "game/core/data_asset_root.h"
#include "source.h"

namespace DataAsset {

std::vector<std::filesystem::path> FilesOf(const std::filesystem::path& folder) {
  std::vector<std::filesystem::path> files;
  std::error_code none;  // a missing folder has no files
  for (const auto& file : std::filesystem::directory_iterator(folder, none)) {
    if (file.path().extension() == ".toml") files.push_back(file.path());
  }
  std::ranges::sort(files);
  return files;
}

namespace {

/// The first and last members of an enumeration's ranges name nothing.
bool IsMarker(std::string_view name) {
  return name.empty() || name == "LENGTH" ||
         std::ranges::any_of(std::array{"_INDEX", "_START", "_END"},
                             [&](const char* end) { return name.ends_with(end); });
}

/// Every name has its record: look-ups trust it.
template <class Id, class T, class Base>
void CheckAll(const std::vector<T>& records, Id Base::*id, const std::filesystem::path& folder, int& faults) {
  for (int value = 1; value < static_cast<int>(Id::LENGTH); ++value) {
    const Id name = static_cast<Id>(value);
    if (IsMarker(engine::NameOf(name)) || std::ranges::find(records, name, id) != records.end()) continue;
    ++faults;
    engine::LogError(folder.string(), ": ", name, " is missing");
  }
}

/// Every ability that someone has, has its record.
template <class Owner, class T, class Id, class Base>
void CheckAbilities(const std::vector<Owner>& owners, const std::vector<T>& records, Id Base::*id,
                    const std::filesystem::path& folder, int& faults) {
  for (const Owner& owner : owners) {
    for (const Id name : owner.HAS_ABILITY_ID) {
      if (std::ranges::find(records, name, id) != records.end()) continue;
      ++faults;
      engine::LogError(folder.string(), ": ", name, " is missing");
    }
  }
}

}  // namespace

bool Load(Root& root, const std::filesystem::path& assets) {
  const auto beside = [&](auto load, const char* folder) {  // none of the three needs another
    return std::async(engine::kBeside, [&root, load, path = assets / folder] {
      int faults = 0;
      load(root, path, faults);
      return faults;
    });
  };
  std::future<int> texts = beside(LoadTexts, "texts"), stages = beside(LoadStages, "stages");
  int faults = 0;
  LoadBalance(root, assets / "data", faults);
  faults += texts.get() + stages.get();
  if (faults > 0) return false;
  CheckAll(root.Player, &DataAsset_Player::ITEM_ID, assets / "data", faults);
  CheckAll(root.Enemy, &DataAsset_Enemy::ENEMY_ID, assets / "data", faults);
  CheckAll(root.Enchant, &DataAsset_Enchant::ENCHANT_ID, assets / "data", faults);
  CheckAll(root.StageObjectList, &DataAsset_Stage::STAGE_ID, assets / "stages", faults);
  CheckAbilities(root.Player, root.PlayersAbility, &DataAsset_PlayersAbility::ABILITY_ID, assets / "data", faults);
  CheckAbilities(root.Enemy, root.EnemysAbility, &DataAsset_EnemysAbility::ABILITY_ID, assets / "data", faults);
  return faults == 0;
}

}  // namespace DataAsset

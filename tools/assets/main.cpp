#include <SDL_log.h>

#include <cstdio>
#include <string_view>

#include "check.h"
#include "engine/file.h"
#include "game/core/data_asset_root.h"
#include "game/core/load/load.h"

/// Prints each fault of the assets with file and line, and ends with 1 when there is one. "assets numbers" also prints
/// the strength of all weapons and foes.
int main(int count, char** words) {
  SDL_LogSetAllPriority(SDL_LOG_PRIORITY_CRITICAL);
  const std::vector<std::string> faults = FaultsIn(engine::AssetFolder());
  for (const std::string& fault : faults) std::puts(fault.c_str());
  std::printf("%zu faults\n", faults.size());
  if (count > 1 && words[1] == std::string_view("numbers")) {
    game::DataRoot data;
    if (game::load::Load(data, engine::AssetFolder())) TellNumbers(data);
  }
  return faults.empty() ? 0 : 1;
}

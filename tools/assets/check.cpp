/*
 * Loads the assets as the game does, then hands them to four groups of checks. The log is drained
 * into the list of faults after the load, after the art and a whole game are built, and at the
 * end. New errors at either of the first two points end the run early, and an exception becomes an
 * error like the others.
 */
#include "check.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/session.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/game_root.h"
#include "game/core/load/load.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/stage/logic/trap/kind.h"
#include "game/stage/view/ground_looks.h"

std::vector<std::string> FaultsIn(const std::filesystem::path& assets) {
  engine::Session session;
  // Drops what was logged before, so that it isn't blamed on these assets.
  engine::TakeLog();
  game::DataRoot data;
  const bool isRead = game::load::Load(data, assets);
  Faults faults(assets);
  // The log is taken first, so its errors are in the list even when the load fails.
  if (faults.TakeLog() || !isRead) return faults.All();
  try {
    const paper::Kit kit(assets / "art");
    kit.Check();
    for (const std::string& trap : game::stage::TrapKind::Names()) {
      if (trap != "NONE") kit.Effects()[trap];  // logs an error when it has no looks
    }
    for (const std::string& kind : game::stage::view::GroundLook::Names()) {
      if (std::ranges::count(game::Grounds(), kind, &game::GroundKind::Name) == 0)
        engine::LogError("no kind of ground is called ", kind);
    }
    {
      const game::GameRoot game(data);
    }  // logs errors as it is built
    if (faults.TakeLog()) return faults.All();
    CheckRecords(data, kit, faults);
    CheckTexts(data, faults);
    CheckWorld(data, faults);
    CheckCalls(data, faults);
  } catch (const std::exception& fault) {
    engine::LogError(fault.what());
  }
  faults.TakeLog();
  return faults.All();
}

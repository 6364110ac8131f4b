#pragma once

#include "faults.h"
#include "game/forward.h"

namespace paper {
class Kit;
}

/// All that is wrong in a folder of assets. If the game can't read them, these are its own errors; otherwise all that
/// the checks below find.
std::vector<std::string> FaultsIn(const std::filesystem::path& assets);

void CheckRecords(const game::DataRoot& data, const paper::Kit& kit, Faults& faults);
void CheckTexts(const game::DataRoot& data, Faults& faults);  ///< whether they fit wherever they are shown
void CheckWorld(const game::DataRoot& data, Faults& faults);  ///< the stages, and the ways through them
void CheckCalls(const game::DataRoot& data, Faults& faults);  ///< names that are missing, and names that nobody uses

/// The blows of a weapon while the player taps on and on.
std::vector<game::PlayersAbility> ClickChain(const game::DataAsset_Player& weapon, const game::DataRoot& data);
void TellNumbers(const game::DataRoot& data);  ///< prints the strength of each weapon and each foe

#pragma once

#include "faults.h"
#include "game/forward.h"

namespace paper {
class Kit;
}

/// All that is wrong in a folder of assets: what the game tells as it reads them, or, when it can play with them, what
/// would not be as it was meant.
std::vector<std::string> FaultsIn(const std::filesystem::path& assets);

void CheckRecords(const game::DataRoot& data, const paper::Kit& kit, Faults& faults);
void CheckTexts(const game::DataRoot& data, Faults& faults);  ///< whether they fit, wherever they are shown
void CheckWorld(const game::DataRoot& data, Faults& faults);  ///< the stages, and the ways through them
void CheckCalls(const game::DataRoot& data,
                Faults& faults);  ///< what code calls, and what nobody shows, plays or gives

/// The blows that follow from clicking on and on.
std::vector<game::PlayersAbility> ClickChain(const game::DataAsset_Player& weapon, const game::DataRoot& data);
void TellNumbers(const game::DataRoot& data);  ///< what those of weapons and foes come to in a fight

/*
 * Prints one line for each weapon whose taps lead to blows and for each foe whose attacks give
 * harm to list. Weapons are measured over one round of their chain of taps, as harm, time and harm
 * per second. Foes are measured with the parameters the game loads for them, so their harm and
 * warnings include those. Frames become seconds at 60 a second.
 */
#include <algorithm>
#include <cstdio>

#include "check.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/item_name.h"

using namespace game;

namespace {

std::string NameOf(auto id) { return std::string(engine::NameOf(id)); }

/// How much harm a weapon does to one foe while the player taps on and on.
void TellWeapon(const DataAsset_Player& weapon, const DataRoot& data) {
  int frames = 0, harm = 0;
  const std::vector<PlayersAbility> chain = ClickChain(weapon, data);
  for (const PlayersAbility name : chain) {
    const DataAsset_PlayersAbility& blow = data.AbilityOf(name);
    const int near = std::ranges::min(blow.SHOT, {}, &DataAsset_Shot::RANGE_X).RANGE_X;
    // One foe stands in one column, so only the nearest column counts. Shots of 10 and 5 in column
    // 1 and of 10 in column 2 add 15.
    for (const DataAsset_Shot& shot : blow.SHOT) harm += shot.RANGE_X == near ? shot.VALUE : 0;
    // Frames until one use is back: a recast of 120 with a stock of 2 gives 60. The blow counts
    // with this or with its own length, whichever is longer.
    const int ready = blow.RECAST_STOCK > 0 ? blow.RECAST_FRAME / blow.RECAST_STOCK : 0;
    const int fired = std::ranges::max(blow.SHOT, {}, &DataAsset_Shot::TRIGGER_FRAME).TRIGGER_FRAME;
    frames += std::max(ready, blow.CHARGE_FRAME + fired + blow.DELAY_FRAME);
  }
  // An empty chain has no frames, and the rate below would divide by zero.
  if (frames == 0) return;
  const double seconds = frames / 60.;
  std::printf("%-30s HP %4d  guard %3d  %zu blows, %d in %.1f s: %.0f a second\n", NameOf(weapon.ITEM_ID).c_str(),
              weapon.HP_MAX, weapon.GUARD_VALUE, chain.size(), harm, seconds, harm / seconds);
}

/// The longest warning before a foe's blow, and the harm of each of his blows. The behaviour of some foes hurries them
/// further.
void TellFoe(const DataAsset_Enemy& foe, const DataRoot& data) {
  const enemy::Parameters parameters = enemy::LoadParameters(foe.ENEMY_ID, {}, data);
  float warning = 0;
  std::string harm;
  for (const EnemysAbility name : foe.HAS_ABILITY_ID) {
    const DataAsset_EnemysAbility& attack = data.AbilityOf(name);
    std::pair<int, int> last;
    for (const DataAsset_Shot& shot : attack.SHOT) {
      const std::pair blow(shot.TRIGGER_FRAME, shot.VALUE);
      // The exchange remembers this shot in either case, so only neighbours with equal frame and
      // harm are merged: (5, 20), (5, 20), (9, 20) list two harms.
      if (blow == std::exchange(last, blow)) continue;  // it goes on to the next cell
      harm += " " + std::to_string(enemy::BlowDamage(shot, parameters));
      const auto lands = static_cast<float>(enemy::FrameAtSpeed(shot.LANDING_FRAME, parameters)) / 60;
      // The longest time over all counted shots, from the start of the charge to the landing.
      warning = std::max(warning, enemy::ChargeTime(attack, parameters) + lands);
    }
  }
  if (!harm.empty())
    std::printf("%-30s HP %4d  warns %.1f s  harm%s\n", NameOf(foe.ENEMY_ID).c_str(), foe.HP, warning, harm.c_str());
}

}  // namespace

void TellNumbers(const DataRoot& data) {
  for (const DataAsset_Player& item : data.Player) TellWeapon(item, data);
  for (const DataAsset_Enemy& foe : data.Enemy) TellFoe(foe, data);
}

#pragma once

#include <array>

#include "game/forward.h"

namespace game::player {

/// What the player can do. Each weapon that he takes in hand brings its abilities. Those of earlier weapons stay known
/// until their places are needed: no key asks for them, but the delay of a last blow does.
class AbilityList {
 public:
  explicit AbilityList(const DataRoot& data) : data_(data) {}

  void Import(const DataAsset_Player& item);
  bool Has(PlayersAbility ability) const { return Find(ability) != nullptr; }
  const DataAsset_PlayersAbility& AbilityOf(PlayersAbility ability) const;

  /// The slash that ends a walk on a blade, or `NONE` when the weapon has none.
  PlayersAbility FindBladeWalkSlash(ItemName weapon) const;

 private:
  struct Element {
    game::ItemName ItemName{};
    const DataAsset_PlayersAbility* Ability = nullptr;
  };

  const DataAsset_PlayersAbility* Find(PlayersAbility ability) const;

  const DataRoot& data_;
  std::array<Element, 64> list_;  // a ring; a weapon that comes back is in it twice, which changes nothing
  std::size_t next_ = 0;
};

}  // namespace game::player

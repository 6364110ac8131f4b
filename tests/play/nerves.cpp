#include "nerves.h"

#include <algorithm>

#include "engine/random.h"
#include "game/core/data_asset_ability.h"

using namespace game;

Nerves::Nerves(Skill skill) : isPerson_(skill == Skill::PERSON), chance_(static_cast<unsigned>(engine::Random(1000))) {}

int Nerves::Delay(const DataAsset_EnemysAbility& blow, bool follows) {
  constexpr int kSight = 12, kChain = 4;  // he waits for what follows
  if (follows && Knows(blow)) return kChain;
  return isPerson_ ? kSight + Draw(7) : kSight;
}

float Nerves::Error(const DataAsset_EnemysAbility& blow) const {
  constexpr int kGuess = 4;
  return static_cast<float>(Knows(blow) ? error_ : kGuess * error_);
}

void Nerves::Settle() {
  error_ = Draw(5) - 2;
  errs_ = isPerson_ && Draw(8) == 0;
}

bool Nerves::Knows(const DataAsset_EnemysAbility& blow) const {
  const auto found = hurt_.find(&blow);
  const bool isHarmless = std::ranges::none_of(blow.SHOT, [](const auto& shot) { return shot.VALUE > 0; });
  return !isPerson_ || isHarmless || (found != hurt_.end() && found->second >= 2);
}

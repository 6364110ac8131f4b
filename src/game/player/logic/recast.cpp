#include "recast.h"

#include <algorithm>

#include "engine/log.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"

namespace game::player {

RecastElement::RecastElement(Recast& recast, int) : recast_(recast) { Timer.OnEnd.To<&RecastElement::OnEnd>(*this); }

void RecastElement::Register(PlayersAbility ability, int stock, float seconds) {
  Timer.Stop();
  Ability = ability;
  Stock = StockMax = stock;
  seconds_ = seconds;
}

void RecastElement::Consume() {
  if (Stock <= 0) return;
  --Stock;
  engine::LogInformation("RecastConsume : ", Stock);
  if (Stock > 0) return recast_.OnStockChange(Ability);
  Timer.Start(seconds_);
  recast_.OnTimerStart(Ability);
}

void RecastElement::Shorten(float time) {
  Timer.Skip(time);
  if (Timer.Enabled()) recast_.OnTimerUpdate(Ability);
}

void RecastElement::OnEnd() {
  Stock = StockMax;
  recast_.OnTimerEnd(Ability);
}

void Recast::FollowWeapon(const DataAsset_Player& item, const DataRoot& data) {
  for (const PlayersAbility name : item.HAS_ABILITY_ID) {
    const DataAsset_PlayersAbility& ability = data.AbilityOf(name);
    if (ability.RECAST_STOCK <= 0 || ability.RECAST_FRAME <= 0 || Find(name)) continue;  // it goes on recharging
    elements_[next_].Register(name, ability.RECAST_STOCK, engine::Seconds(ability.RECAST_FRAME));
    next_ = (next_ + 1) % elements_.Length;
  }
}

const RecastElement* Recast::Find(PlayersAbility ability) const {
  const auto found = std::ranges::find(elements_, ability, &RecastElement::Ability);
  return found == elements_.end() ? nullptr : found;
}

void Recast::Consume(PlayersAbility ability) {
  if (RecastElement* element = Find(ability)) element->Consume();
}

void Recast::Shorten(PlayersAbility ability, float time) {
  if (RecastElement* element = Find(ability)) element->Shorten(time);
}

int Recast::Stock(PlayersAbility ability) const {
  const RecastElement* element = Find(ability);
  return element ? element->Stock : 0;
}

int Recast::StockMax(PlayersAbility ability) const {
  const RecastElement* element = Find(ability);
  return element ? element->StockMax : 0;
}

}  // namespace game::player

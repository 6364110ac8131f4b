#pragma once

#include "engine/count_timer.h"
#include "engine/slots.h"
#include "game/forward.h"

namespace game::player {

/// How often an ability can still be used. Once it is used up, it recharges for some time, and then it is full again.
class RecastElement {
 public:
  RecastElement(Recast& recast, int index);

  void Register(PlayersAbility ability, int stock, float seconds);
  void Consume();
  void Shorten(float time);

  PlayersAbility Ability{};
  int Stock = 0;
  int StockMax = 0;
  engine::CountTimer Timer;

 private:
  void OnEnd();

  Recast& recast_;
  float seconds_ = 0;
};

/// The abilities that can be used only a few times in a row. Those of earlier weapons go on recharging.
class Recast {
 public:
  engine::Event<PlayersAbility> OnStockChange;
  engine::Event<PlayersAbility> OnTimerStart;
  engine::Event<PlayersAbility> OnTimerEnd;
  engine::Event<PlayersAbility> OnTimerUpdate;

  void FollowWeapon(const DataAsset_Player& item, const DataRoot& data);
  void Consume(PlayersAbility ability);
  void Shorten(PlayersAbility ability, float time);

  int Stock(PlayersAbility ability) const;
  int StockMax(PlayersAbility ability) const;  ///< 0 when it needs no recharging
  // Only of what recharges now.
  float TimeLeft(PlayersAbility ability) const { return Find(ability)->Timer.TimeLeft(); }
  float Length(PlayersAbility ability) const { return Find(ability)->Timer.Length(); }

 private:
  const RecastElement* Find(PlayersAbility ability) const;
  RecastElement* Find(PlayersAbility ability) { return const_cast<RecastElement*>(std::as_const(*this).Find(ability)); }

  engine::Slots<RecastElement, 32> elements_{*this};  // a ring; what loses its place is full when its weapon comes back
  int next_ = 0;
};

}  // namespace game::player

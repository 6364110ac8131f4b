#pragma once

#include "engine/count_timer.h"
#include "engine/event.h"
#include "engine/slots.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Recast {

/// How often an ability can still be used. Once it is used up it recharges, and is full again.
class Element {
 public:
  Element(Recast& recast, int index);

  void Register(ENUM::PlayersAbility ability, int stock, float timeLength);
  void Consume();
  void ShortTimer(float time);

  ENUM::PlayersAbility Ability{};
  int Stock = 0;
  int StockMax = 0;
  engine::CountTimer Timer;

 private:
  void OnEnd();

  Recast& recast_;
  float timeLength_ = 0;
};

/// The abilities that can be used only a few times in a row. Those of earlier weapons go on recharging.
class Recast {
 public:
  engine::Event<ENUM::PlayersAbility> OnStockChange;
  engine::Event<ENUM::PlayersAbility> OnTimerStart;
  engine::Event<ENUM::PlayersAbility> OnTimerEnd;
  engine::Event<ENUM::PlayersAbility> OnTimerUpdate;

  void FollowWeapon(const DataAsset_Player& item, const DataAsset::Root& data);
  void Consume(ENUM::PlayersAbility ability);
  void Shorten(ENUM::PlayersAbility ability, float time);

  bool Has(ENUM::PlayersAbility ability) const { return Find(ability) != nullptr; }
  int Stock(ENUM::PlayersAbility ability) const;
  int StockMax(ENUM::PlayersAbility ability) const;
  float RestTime(ENUM::PlayersAbility ability) const;    ///< -1 when it needs no recharging
  float TimeLength(ENUM::PlayersAbility ability) const;  ///< -1 when it needs no recharging

 private:
  const Element* Find(ENUM::PlayersAbility ability) const;
  Element* Find(ENUM::PlayersAbility ability) { return const_cast<Element*>(std::as_const(*this).Find(ability)); }

  engine::Slots<Element, 32> elements_{*this};  // a ring
  int elementIndex_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Recast

#pragma once

#include "game/forward.h"
#include "guide.h"
#include "hands.h"
#include "skill.h"

/// How a good player keeps his things. He is true to the rabbit's sword and feeds it: with all food that does no harm,
/// and with the weapons of others, fried for their gifts.
class Bag {
 public:
  using Player = game::player::PlayerParts;
  using Drop = game::stage::DropItem;

  Bag(Hands& hands, const Player& player, Skill skill)
      : hands_(hands), player_(player), mostHearts_(skill == Skill::PERSON ? 1 : 4) {}

  /// What is to be done next, or nothing. What he has no use for he leaves behind him; his way leads on (1) or back.
  engine::Script Chore(int way) const;

  engine::Script FirstAid() const;  ///< all that a beginner knows: he eats when his heart is low; else nothing

  /// Where the rabbit's sword lies, or the pan: that he takes up only in peace, or when the sword is in it.
  std::optional<Guide::Spot> Missed(bool isCalm) const;
  engine::Script TakeBackSword(int way) const;  ///< by its name, when he sees it, and into his hand; else nothing

 private:
  using Item = game::ItemData;

  template <class Test>
  int Find(Test test) const;  ///< the first box with such a thing, or -1
  int Find(game::Gift gift) const;
  const Drop* FallenSword() const;
  const Item& Sword() const;
  bool IsAtTheEnd() const;
  bool IsPanHeavy() const;
  bool IsSwordInPan() const;
  engine::Script TakePan(int way) const;
  bool Betters(const Item& item) const;
  bool IsMeal(const Item& item) const;
  bool IsOre(const Item& item) const;  ///< a weapon that he fries for its gifts
  bool IsJunk(const Item& item) const;
  engine::Script Eat(int box) const;                     ///< nothing for no box, or when he is a slime
  engine::Script Take(const Drop& drop, int way) const;  ///< by its name
  engine::Script Gather(int way) const;
  engine::Script MakeRoom(int way) const;
  engine::Script Wash() const;
  engine::Script Forge(int way) const;

  Hands& hands_;
  const Player& player_;
  const int mostHearts_;  // gifts of HP on his sword: a person takes what comes, a good player seeks them
};

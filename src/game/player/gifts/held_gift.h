#pragma once

#include <string>

#include "engine/component.h"
#include "gift_row.h"

namespace game::player {

/// A gift of the weapon in the hand. Each copy that the weapon bears is a level.
class HeldGift : public engine::Component {
 public:
  HeldGift(Gifts& states, Gift id);

  virtual void FollowWeapon();  ///< reads its level anew

  Gift ID() const { return row_.ID; }
  int Level() const { return level_; }
  int Value() const { return row_.Value[static_cast<std::size_t>(level_)]; }  ///< what its level is worth
  virtual bool IsActive() const { return level_ > 0; }
  virtual int Percent() const { return IsActive() ? Value() : 0; }  ///< what it gives at this moment

  bool HidesFrom(Watcher watcher) const { return row_.HidesFrom == watcher && IsActive(); }

  const DataAsset_Enchant& Data() const;  ///< with its icon and its colour
  std::string Text() const;               ///< its name, or the bonus that it has gathered
  std::string Title(int level) const;
  std::string Content(int level) const;

 protected:
  virtual void OnWeapon() {}                  // the level has been read
  virtual int Gathered() const { return 0; }  // a bonus that is shown instead of the name
  void Notice() const;

  float Seconds() const { return row_.Seconds[static_cast<std::size_t>(level_)]; }
  const PlayerParts& Player() const;

 private:
  Gifts& gifts_;
  const GiftRow& row_;
  int level_ = 0;
};

}  // namespace game::player

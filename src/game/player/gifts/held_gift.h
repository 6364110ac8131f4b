#pragma once

#include <string>

#include "engine/component.h"
#include "gift_row.h"

namespace game::player {

constexpr int kMostPercent = 999;  ///< of a bonus that gathers

/// A gift of the weapon in the hand. Its level is how many copies of it the weapon has.
class HeldGift : public engine::Component {
 public:
  HeldGift(Gifts& gifts, Gift id);

  virtual void FollowWeapon();  ///< reads the level anew

  Gift ID() const { return row_.ID; }
  int Level() const { return level_; }
  int Value() const { return row_.Value[static_cast<std::size_t>(level_)]; }  ///< what its level is worth
  virtual bool IsActive() const { return level_ > 0; }
  virtual int Percent() const { return IsActive() ? Value() : 0; }  ///< what it gives at this moment

  bool HidesFrom(Watcher watcher) const { return row_.HidesFrom == watcher && IsActive(); }

  const DataAsset_Enchant& Data() const;  ///< with its icon and its colour
  std::string Text() const;               ///< its name, or the bonus that it has gathered

 protected:
  virtual void OnLevelRead() {}
  virtual int Gathered() const { return 0; }  ///< a bonus in percent that is shown instead of the name, or 0
  void ReportChange() const;

  void Level(int level) { level_ = level; }
  float Seconds() const { return row_.Seconds[static_cast<std::size_t>(level_)]; }

  Gifts& gifts_;

 private:
  const GiftRow& row_;
  int level_ = 0;
};

}  // namespace game::player

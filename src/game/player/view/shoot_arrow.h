#pragma once

#include <array>

#include "drawn_place.h"
#include "flight.h"
#include "game/core/item_data.h"
#include "game/names/hit_effect.h"
#include "game/player/logic/shoot_arrow.h"

namespace game::player::view {

/// The player's arrows, his thrown javelin and his fishing float, in flight.
class ShootArrow : public player::ShootArrow {
 public:
  ShootArrow(const Grid& grid, const Action& action, const DrawnPlace& drawn)
      : grid_(grid), action_(action), drawn_(drawn) {}

  bool Play(const Bullet& bullet, const ItemData* item) override;

  int FindIndex(ShootEffect effect, float viewX, float viewY) const override;
  float ViewX(ShootEffect effect, int index) const override;
  bool IsFalling(ShootEffect effect, int index) const override;
  const ItemData* FindItemData(ShootEffect effect, int index) const override;
  std::vector<ItemData> Items() const override;
  std::vector<ItemData> TakeBack() override;
  bool Hide(ShootEffect effect, int index) override;

 private:
  static constexpr int kLimit = 8;

  /// All projectiles of one kind, with the items that they carry.
  struct Kind {
    Kind(ShootEffect effect, std::string_view picture, int fallPhase)
        : Effect(effect), Way(picture), Pool(picture, kLimit), FallPhase(fallPhase) {}

    ShootEffect Effect;
    Flight Way;
    effect::ProjectilePool Pool;
    std::array<ItemData, kLimit> Items;  // of those in flight; what an ended one has left counts for nothing
    int FallPhase;                       // the part of its way in which it begins to come down
  };

  Kind* Find(ShootEffect effect);
  const Kind* Find(ShootEffect effect) const { return const_cast<ShootArrow*>(this)->Find(effect); }

  std::vector<Target> ShotsOf(const Bullet& bullet) const;
  Flight::Legs WayOf(const Kind& kind, std::span<const Target> shots) const;

  const Grid& grid_;
  const Action& action_;
  const DrawnPlace& drawn_;
  Kind kinds_[6] = {{ShootEffect::STRAIGHT_ARROW, "StraightArrow", 2}, {ShootEffect::ARC_ARROW, "ArcArrow", 1},
                    {ShootEffect::STRAIGHT_JABELIN, "ArcJabelin", 1},  {ShootEffect::FALL_ARROW, "FallArrow", 2},
                    {ShootEffect::STORM_ARROW, "StormArrow", 0},       {ShootEffect::FISHING_FLOAT, "FishingFloat", 0}};
};

}  // namespace game::player::view

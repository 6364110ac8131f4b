#pragma once

#include <array>

#include "flight.h"
#include "game/core/item_data.h"
#include "game/player/model/shoot_arrow.h"
#include "tween.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

/// The player's arrows, his thrown javelin and his fishing float, in flight.
class ShootArrow : public Model::ShootArrow {
 public:
  ShootArrow(Model::PlayerParts& player, const Tween& drawn) : player_(player), drawn_(drawn) {}

  bool Play(const ComponentLogic::Bullet& bullet, const GenericUtility::ItemData* item) override;

  int FindMoldIndex(ENUM::ShootEffect effect, float viewX, float viewY) const override;
  float ViewX(ENUM::ShootEffect effect, int index) const override;
  bool IsFall(ENUM::ShootEffect effect, int index) const override;
  const GenericUtility::ItemData* FindItemData(ENUM::ShootEffect effect, int index) const override;
  std::vector<GenericUtility::ItemData> Items() const override;
  std::vector<GenericUtility::ItemData> TakeBack() override;
  bool Hide(ENUM::ShootEffect effect, int index) override;

 private:
  static constexpr int kLimit = 8;

  /// All projectiles of one kind, with the items that they carry.
  struct Kind {
    Kind(ENUM::ShootEffect effect, std::string_view picture, int fallPhase)
        : Effect(effect), Way(picture), Pool(picture, kLimit), FallPhase(fallPhase) {}

    ENUM::ShootEffect Effect;
    Flight Way;
    Effect::ProjectilePool Pool;
    std::array<GenericUtility::ItemData, kLimit> Items;
    int FallPhase;  // from there on it comes down
  };

  Kind* Find(ENUM::ShootEffect effect);
  const Kind* Find(ENUM::ShootEffect effect) const { return const_cast<ShootArrow*>(this)->Find(effect); }

  std::vector<Target> ShotsOf(const ComponentLogic::Bullet& bullet) const;
  Flight::Legs WayOf(const Kind& kind, std::span<const Target> shots) const;

  Model::PlayerParts& player_;
  const Tween& drawn_;
  Kind kinds_[6] = {
      {ENUM::ShootEffect::STRAIGHT_ARROW, "StraightArrow", 2}, {ENUM::ShootEffect::ARC_ARROW, "ArcArrow", 1},
      {ENUM::ShootEffect::STRAIGHT_JABELIN, "ArcJabelin", 1},  {ENUM::ShootEffect::FALL_ARROW, "FallArrow", 2},
      {ENUM::ShootEffect::STORM_ARROW, "StormArrow", 0},       {ENUM::ShootEffect::FISHING_FLOAT, "FishingFloat", 0}};
};

}  // namespace GameSystem::World2D::PhantomObject::Player::View

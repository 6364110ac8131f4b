#include "shoot_arrow.h"

#include <algorithm>

#include "game/player/logic/action.h"
#include "game/player/logic/grid.h"

namespace game::player::view {

ShootArrow::Kind* ShootArrow::Find(ShootEffect effect) {
  const auto found = std::ranges::find(kinds_, effect, &Kind::Effect);
  return found == std::end(kinds_) ? nullptr : found;
}

bool ShootArrow::Play(const Bullet& bullet, const ItemData* item) {
  Kind& kind = *Find(bullet.Effect.ShootEffect);
  const int index = kind.Pool.FindFree();
  if (index < 0) return false;
  kind.Pool[index].Fly(WayOf(kind, ShotsOf(bullet)));
  if (item) kind.Items[static_cast<std::size_t>(index)] = *item;  // only a fishing float has none
  return true;
}

/// The shots that one projectile serves: all of the attack. A storm has several arrows; each serves its own shot and
/// the next ones, up to that of the next arrow.
std::vector<Target> ShootArrow::ShotsOf(const Bullet& bullet) const {
  const bool storm = bullet.Effect.ShootEffect == ShootEffect::STORM_ARROW;
  std::vector<Target> shots;
  for (int gun = bullet.GunIndex; bullet.LinkedGuns >> gun; ++gun) {
    if (!(bullet.LinkedGuns >> gun & 1)) continue;
    const Target& shot = action_.Guns[gun].Bullet.Target;
    if (storm && !shots.empty() && shot.RangeY == 0) break;  // another arrow: it begins in his row
    shots.push_back(shot);
  }
  return shots;
}

Flight::Legs ShootArrow::WayOf(const Kind& kind, std::span<const Target> shots) const {
  const Shooter from{grid_.X(), grid_.Y(), {drawn_.ViewX(), drawn_.ViewY()}};
  switch (kind.Effect) {
    case ShootEffect::ARC_ARROW: return kind.Way.Arc(from, shots, 4, 18, -270);  // it noses down fast, but only to -90
    case ShootEffect::STRAIGHT_JABELIN: return kind.Way.Arc(from, shots, 6, 22, -90);
    case ShootEffect::FALL_ARROW: return kind.Way.Fall(from, shots);
    case ShootEffect::STORM_ARROW: return kind.Way.Storm(from, shots);
    case ShootEffect::FISHING_FLOAT: return kind.Way.Float(from, shots);
    default: return kind.Way.Straight(from, shots);
  }
}

int ShootArrow::FindIndex(ShootEffect effect, float viewX, float viewY) const {
  const Kind* const kind = Find(effect);
  return kind ? kind->Pool.FindIndex(viewX, viewY) : -1;
}

/// Asked, like the next two, only for what `FindIndex` has found.
float ShootArrow::ViewX(ShootEffect effect, int index) const { return Find(effect)->Pool[index].ViewX(); }

bool ShootArrow::IsFalling(ShootEffect effect, int index) const {
  const Kind& kind = *Find(effect);
  return kind.Pool[index].LegNumber() >= kind.FallPhase;
}

const ItemData* ShootArrow::FindItemData(ShootEffect effect, int index) const {
  if (effect == ShootEffect::FISHING_FLOAT) return nullptr;  // a float is no item
  return &Find(effect)->Items[static_cast<std::size_t>(index)];
}

std::vector<ItemData> ShootArrow::Items() const {
  std::vector<ItemData> items;
  for (const Kind& kind : kinds_) {
    for (int index = 0; index < kLimit; ++index) {
      const ItemData& item = kind.Items[static_cast<std::size_t>(index)];
      if (item.Exists() && kind.Pool[index].IsActive()) items.push_back(item);
    }
  }
  return items;
}

std::vector<ItemData> ShootArrow::TakeBack() {
  std::vector<ItemData> items = Items();
  for (const Kind& kind : kinds_) {
    for (int index = 0; index < kLimit; ++index) {
      if (kind.Items[static_cast<std::size_t>(index)].Exists()) Hide(kind.Effect, index);
    }
  }
  return items;
}

bool ShootArrow::Hide(ShootEffect effect, int index) {
  Kind& kind = *Find(effect);
  if (!kind.Pool.Hide(index)) return false;
  kind.Items[static_cast<std::size_t>(index)].Remove();
  return true;
}

}  // namespace game::player::view

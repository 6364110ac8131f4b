#include "shoot_arrow.h"

#include <algorithm>
#include <bit>

#include "engine/log.h"
#include "game/core/data_asset_root.h"
#include "game/player/model/player_model.h"
#include "game/sound/se.h"
#include "game/ui/ui_root.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

using ComponentLogic::Bullet;
using ENUM::ItemName;
using ENUM::ShootEffect;

namespace {

constexpr float kCatchTime = 3;

/// The first of an attack's shots lets the projectile fly; it then serves them all. Only a storm sends one more
/// whenever a shot goes straight ahead.
bool Launches(const Bullet& bullet) {
  if (bullet.Effect.ShootEffect == ShootEffect::STORM_ARROW) return bullet.Target.RangeY == 0;
  return bullet.GUN_AllocateIndex == std::countr_zero(bullet.LinkedAllocateIndexList);
}

}  // namespace

ShootArrow::Kind* ShootArrow::Find(ShootEffect effect) {
  const auto found = std::ranges::find(kinds_, effect, &Kind::Effect);
  return found == std::end(kinds_) ? nullptr : found;
}

bool ShootArrow::Animation(const Bullet& bullet) {
  Kind* const kind = Find(bullet.Effect.ShootEffect);
  if (!kind || !Launches(bullet)) return false;
  const std::vector<Target> shots = ShotsOf(bullet);
  switch (kind->Effect) {
    case ShootEffect::STRAIGHT_JABELIN: return ThrowJavelin(*kind, shots);
    case ShootEffect::FISHING_FLOAT: return Launch(*kind, shots, nullptr);
    default: return ShootArrowItem(*kind, shots);
  }
}

/// Where all shots of the attack go. A storm has several arrows: each flies from its own shot to the next arrow's.
std::vector<Target> ShootArrow::ShotsOf(const Bullet& bullet) const {
  const bool storm = bullet.Effect.ShootEffect == ShootEffect::STORM_ARROW;
  std::vector<Target> shots;
  for (int gun = storm ? bullet.GUN_AllocateIndex : 0; gun < 32; ++gun) {
    if (!(bullet.LinkedAllocateIndexList >> gun & 1)) continue;
    const Target& shot = player_.Action.Guns[gun].Bullet.Target;
    if (storm && !shots.empty() && shot.RangeY == 0) break;
    shots.push_back(shot);
  }
  return shots;
}

Flight::Legs ShootArrow::WayOf(const Kind& kind, std::span<const Target> shots) const {
  const Shooter from{player_.Grid.X(), player_.Grid.Y(), {drawn_.ViewX(), drawn_.ViewY()}};
  switch (kind.Effect) {
    case ShootEffect::ARC_ARROW: return kind.Way.Arc(from, shots, 4, 18, -270);
    case ShootEffect::STRAIGHT_JABELIN: return kind.Way.Arc(from, shots, 6, 22, -90);
    case ShootEffect::FALL_ARROW: return kind.Way.Fall(from, shots);
    case ShootEffect::STORM_ARROW: return kind.Way.Storm(from, shots);
    case ShootEffect::FISHING_FLOAT: return kind.Way.Float(from, shots);
    default: return kind.Way.Straight(from, shots);
  }
}

bool ShootArrow::Launch(Kind& kind, std::span<const Target> shots, const GenericUtility::ItemData* item) {
  const int index = shots.empty() ? -1 : kind.Pool.FindFree();
  if (index < 0) return false;
  kind.Pool[index].Fly(WayOf(kind, shots));
  if (item) kind.Items[static_cast<std::size_t>(index)].Load(*item);
  return true;
}

bool ShootArrow::ShootArrowItem(Kind& kind, std::span<const Target> shots) {
  const int arrow = player_.Inventory.ItemBox_FindIndex(ItemName::ARROW);
  if (arrow < 0) {
    SoundSystem::SE::Get().ToPlay(SoundSystem::EnumSE::SE142_BOW_SHOOT);
    UIRoot::Get().AbilityName.DisplayPlayerAbilityName(player_.Data.GetTextTag(ENUM::TextID::MSG_ARROW_EMPTY));
    return false;
  }
  auto& box = player_.Inventory.ItemBox[static_cast<std::size_t>(arrow)];
  if (!Launch(kind, shots, &box.ItemData)) return false;
  box.ToRemove();
  UIRoot::Get().Button_Bag.SetSync_Inventory_UpdateContent();
  return true;
}

bool ShootArrow::ThrowJavelin(Kind& kind, std::span<const Target> shots) {
  const GenericUtility::ItemData& weapon = player_.Inventory.ItemBox_MAIN().ItemData;
  engine::LogInformation("RangeShootJabelinA");
  engine::LogInformation("EquipName = ", weapon.ItemName());
  if (weapon.ItemName() != ItemName::JAVELIN || player_.Inventory.ItemBox_Index_SUB() < 0) return false;
  engine::LogInformation("RangeShootJabelinB");
  if (!Launch(kind, shots, &weapon)) return false;
  player_.Inventory.SetItemBox_BunNageForceRemove();
  player_.BunNageCatchTimer.SetTimer(ItemName::JAVELIN, kCatchTime);
  UIRoot::Get().Button_Bag.SetSync_Inventory_UpdateContent();
  engine::LogInformation("RangeShootJabelinC");
  return true;
}

int ShootArrow::FindMoldIndex(ShootEffect effect, float viewX, float viewY) const {
  const Kind* const kind = Find(effect);
  return kind ? kind->Pool.FindIndex(viewX, viewY) : -1;
}

float ShootArrow::ViewX(ShootEffect effect, int index) const { return Find(effect)->Pool[index].ViewX(); }

bool ShootArrow::IsFall(ShootEffect effect, int index) const {
  const Kind& kind = *Find(effect);
  return kind.Pool[index].Phase() >= kind.FallPhase;
}

const GenericUtility::ItemData* ShootArrow::FindItemData(ShootEffect effect, int index) const {
  const Kind* const kind = Find(effect);
  if (!kind || effect == ShootEffect::FISHING_FLOAT) return nullptr;
  return &kind->Items[static_cast<std::size_t>(index)];
}

bool ShootArrow::Unvisible(ShootEffect effect, int index) {
  Kind* const kind = Find(effect);
  if (!kind || !kind->Pool.Unvisible(index)) return false;
  kind->Items[static_cast<std::size_t>(index)].ToRemove();
  return true;
}

}  // namespace GameSystem::World2D::PhantomObject::Player::View

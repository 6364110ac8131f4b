#include "projectile.h"

#include <algorithm>

#include "engine/number.h"
#include "engine/screen.h"
#include "game/core/measures.h"

namespace game::effect {

using engine::Point;

Projectile::Projectile(std::string_view effect) : picture_(engine::Screen::Get().World, effect, {}, kEffectDepth) {}

void Projectile::Fly(std::span<const Leg> legs, bool toTheLeft) {
  legs_.assign(legs.begin(), legs.end());
  falls_ = false;
  leg_ = 0;
  time_ = 0;
  picture_.Scale({toTheLeft ? -1.f : 1.f, 1});
  picture_.Play("FLY");
  Place();
  Enable();
}

void Projectile::Fall(Point place, float seconds, float busyTime) {
  legs_ = {{.Seconds = busyTime}};
  leg_ = 0;
  time_ = 0;
  falls_ = true;
  picture_.Place(place);
  picture_.PlayOver("MOTION", seconds);  // what falls never flies, so it is neither turned nor mirrored
  Enable();
}

void Projectile::Hide() {
  picture_.Stop();
  Disable();
}

void Projectile::OnFrame(float seconds) {
  time_ += seconds;
  while (time_ + engine::kSlack >= CurrentLeg().Seconds) {
    // Where two shots land in the same frame, the leg between them has no time, or even less: it is passed at once.
    time_ = std::max(0.f, time_ - std::max(0.f, CurrentLeg().Seconds));
    if (++leg_ < static_cast<int>(legs_.size())) continue;
    Disable();
    if (!legs_.back().Stays) picture_.Stop();
    return;
  }
  if (!falls_) Place();
}

void Projectile::Place() {
  const Leg& leg = CurrentLeg();
  const float share = leg.Seconds > 0 ? time_ / leg.Seconds : 1;
  const auto at = [share](const engine::Curve* curve) { return curve ? (*curve)(share) : share; };
  const Point way = leg.To - leg.From;
  Point place = leg.From + Point{way.x * at(leg.Along), way.y * at(leg.Height)};
  if (leg.Top) {
    const float start = share < 0.25f ? leg.From.y : leg.To.y;
    place.y = start + (*leg.Top - start) * at(leg.Height);  // after half the time, a curve may lead on below the end
  }
  picture_.Place(place);
  const float nose = leg.NoseFrom + (leg.NoseTo - leg.NoseFrom) * share;
  picture_.Rotation(std::clamp(nose, -leg.NoseLimit, leg.NoseLimit));
  picture_.Visible(!leg.Hidden);
}

int ProjectilePool::FindFree() {
  const auto free = std::ranges::find_if(projectiles_, [](const auto& one) { return !one || !one->IsActive(); });
  if (free == projectiles_.end()) return -1;
  if (!*free) free->Make(effect_);
  return static_cast<int>(free - projectiles_.begin());
}

int ProjectilePool::FindIndex(float x, float y) const {
  int found = -1;
  float nearest = 0;
  for (std::size_t i = 0; i < projectiles_.size() && projectiles_[i]; ++i) {  // made in this order
    if (!projectiles_[i]->IsActive()) continue;
    const float distance = Length(Point{projectiles_[i]->ViewX(), projectiles_[i]->ViewY()} - Point{x, y});
    if (found >= 0 && distance >= nearest) continue;
    found = static_cast<int>(i);
    nearest = distance;
  }
  return found;
}

bool ProjectilePool::Hide(int index) {
  if (index < 0 || index >= static_cast<int>(projectiles_.size())) return false;
  auto& one = projectiles_[static_cast<std::size_t>(index)];
  if (one) one->Hide();
  return static_cast<bool>(one);
}

void ProjectilePool::HideAll() {
  for (auto& one : projectiles_) {
    if (one) one->Hide();
  }
}

}  // namespace game::effect

#include "shoot_arrow.h"

#include <algorithm>

#include "drawn_place.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/grid.h"
#include "game/names/hit_effect.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"

namespace game::enemy::view {

using engine::Point;
using engine::Seconds;

namespace {

constexpr float kHandY = 9;  // of whoever shoots, above his feet

/// The place of a cell that lies so many columns ahead and rows below; enemies look to the left.
Point Cell(const EnemyLogic& enemy, int rangeX, int rangeY) {
  return {ToViewX(enemy.Grid.X() - rangeX), ToViewY(enemy.Grid.Y() + rangeY)};
}

}  // namespace

ShootArrow::ShootArrow(const EnemyLogic& logic, const DrawnPlace& drawn)
    : logic_(logic),
      drawn_(drawn),
      lob_(paper::Kit::Get().Effects()["EnemyArcArrow"].Curve("AnimationY")),
      kinds_{{{ShootEffect::STRAIGHT_ARROW, {"EnemyStraightArrow", 8}},
              {ShootEffect::FALL_ARROW, {"EnemyFallArrow", 8}},
              {ShootEffect::ARC_ARROW, {"EnemyArcArrow", 8}},
              {ShootEffect::MAGRO_METEO, {"MagroMeteo", 16}},
              {ShootEffect::MAGMA_BALL, {"MagmaBall", 16}},
              {ShootEffect::BIG_ROCK_METEO, {"BigRockMeteo", 4}},
              {ShootEffect::BIG_MAGRO_METEO, {"BigMagroMeteo", 4}},
              {ShootEffect::COCONUTS_BOMB, {"CoconutBomb", 1}},
              {ShootEffect::BLADE_METEO, {"BladeMeteo", 16}}}} {}

ShootArrow::Kind* ShootArrow::Find(ShootEffect effect) {
  const auto found = std::ranges::find(kinds_, effect, &Kind::Effect);
  return found == kinds_.end() ? nullptr : found;
}

/// One attack may fire several shots in the same frame, of which only one picture flies. This gives all of them for the
/// first one, and none for the others.
std::vector<ShootArrow::Target> ShootArrow::FiredWith(const Bullet& bullet) const {
  std::vector<Target> shots{bullet.Target};
  for (int gun = 0; bullet.LinkedGuns >> gun; ++gun) {
    if (!(bullet.LinkedGuns >> gun & 1) || gun == bullet.GunIndex) continue;
    const Target& other = logic_.Action.BulletOf(gun).Target;
    if (other.TriggerFrame != bullet.Target.TriggerFrame) continue;
    if (gun < bullet.GunIndex) return {};
    shots.push_back(other);
  }
  return shots;
}

void ShootArrow::Play(const Bullet& bullet) {
  constexpr float kBusy = 1.34f, kBusyRock = 1.6f;  // the picture lasts so many times as long as the fall
  Kind* const kind = Find(bullet.Effect.ShootEffect);
  if (!kind) return;
  switch (kind->Effect) {
    case ShootEffect::STRAIGHT_ARROW: return Straight(*kind, FiredWith(bullet));
    case ShootEffect::FALL_ARROW: return Fall(*kind, bullet.Target);
    case ShootEffect::ARC_ARROW: return Arc(*kind, bullet.Target);
    case ShootEffect::COCONUTS_BOMB: return FallFromTree(*kind, bullet.Target);
    case ShootEffect::BIG_ROCK_METEO:
      if (!FiredWith(bullet).empty()) Drop(*kind, bullet.Target, kBusyRock);  // one rock for all its shots
      break;
    default: Drop(*kind, bullet.Target, kBusy);
  }
}

void ShootArrow::Shoot(Kind& kind, const effect::Leg& way) {
  const int index = kind.Pool.FindFree();
  if (index >= 0) kind.Pool[index].Fly({&way, 1}, true);
}

// Arrows are drawn twice as far as to where they land, in twice the time: they fly on past a player whom they miss.
// What `To` takes off lets those that come down do so a little beyond the middle of their cell.

/// The way has a leg for each shot of the attack, so that the arrow is over a cell just when it can hit there.
/// As it can hit all along, it never comes down: it even climbs a little, and only its nose sinks.
void ShootArrow::Straight(Kind& kind, std::vector<Target> shots) {
  const int index = shots.empty() ? -1 : kind.Pool.FindFree();
  if (index < 0) return;
  std::ranges::sort(shots, {}, &Target::RangeX);
  const int start = shots.back().TriggerFrame, length = std::max(1, 2 * (shots.back().LandingFrame - start));
  shots.push_back({.RangeX = 2 * shots.back().RangeX, .LandingFrame = start + length});
  const Point hand{drawn_.ViewX(), drawn_.ViewY() + kHandY};
  std::vector<effect::Leg> way;
  effect::Leg leg{.To = hand, .NoseTo = -16};
  int flown = 0;
  for (const Target& shot : shots) {
    const int frames = shot.LandingFrame - start;
    const float share = static_cast<float>(frames) / static_cast<float>(length);
    leg = {.Seconds = Seconds(frames - flown),
           .From = leg.To,
           .To = {Cell(logic_, shot.RangeX, 0).x, hand.y + 7 * share},
           .NoseFrom = leg.NoseTo,
           .NoseTo = -16 + 64 * share};
    way.push_back(leg);
    flown = frames;
  }
  kind.Pool[index].Fly(way, true);
}

void ShootArrow::Fall(Kind& kind, const Target& shot) {
  const Point hand = drawn_.EffectPlace();  // the last keeper shoots such arrows, too, and his body is higher up
  Shoot(kind, {.Seconds = Seconds(2 * (shot.LandingFrame - shot.TriggerFrame)),
               .From = hand + Point{0, kHandY},
               .To = Cell(logic_, 2 * shot.RangeX, shot.RangeY) - Point{4, 0},
               .Height = &lob_,
               .Top = hand.y + 150,
               .NoseFrom = -82,
               .NoseTo = 240,
               .NoseLimit = 88});
}

void ShootArrow::Arc(Kind& kind, const Target& shot) {
  Shoot(kind, {.Seconds = Seconds(2 * (shot.LandingFrame - shot.TriggerFrame)),
               .From = {drawn_.ViewX(), drawn_.ViewY() + kHandY},
               .To = Cell(logic_, 2 * shot.RangeX, shot.RangeY) - Point{16, 0},
               .Height = &lob_,
               .Top = drawn_.ViewY() + 24 + 3 * static_cast<float>(shot.RangeX),
               .NoseFrom = -45,
               .NoseTo = 135});
}

void ShootArrow::FallFromTree(Kind& kind, const Target& shot) {
  static const engine::Curve kGetsFaster("fast 1:1");
  const Point crown{drawn_.ViewX() - 9 * static_cast<float>(shot.RangeX), drawn_.ViewY() + 34};
  Shoot(kind, {.Seconds = Seconds(shot.LandingFrame - shot.TriggerFrame),
               .From = crown,
               .To = Cell(logic_, shot.RangeX, shot.RangeY) + Point{0, 7},
               .Height = &kGetsFaster});
}

/// For whatever falls from above onto its cell.
void ShootArrow::Drop(Kind& kind, const Target& shot, float busy) {
  const int index = kind.Pool.FindFree();
  if (index < 0) return;
  const float fall = Seconds(shot.LandingFrame - shot.TriggerFrame);
  kind.Pool[index].Fall(Cell(logic_, shot.RangeX, shot.RangeY), fall, busy * fall);
}

int ShootArrow::FindIndex(ShootEffect effect, float viewX, float viewY) const {
  const Kind* const kind = const_cast<ShootArrow*>(this)->Find(effect);
  return kind ? kind->Pool.FindIndex(viewX, viewY) : -1;
}

bool ShootArrow::Hide(ShootEffect effect, int index) {
  Kind* const kind = Find(effect);
  return kind && kind->Pool.Hide(index);
}

void ShootArrow::HideAll() {
  for (Kind& kind : kinds_) kind.Pool.HideAll();
}

}  // namespace game::enemy::view

#include "shoot_arrow.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/number.h"
#include "game/core/bullet.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/logic_root.h"
#include "game/paper/kit.h"
#include "game/paper/recipe_book.h"
#include "tween.h"

namespace GameSystem::World2D::PhantomObject::Enemy::View {

using engine::Point;
using engine::Seconds;
using ENUM::ShootEffect;

namespace {

constexpr float kHandY = 9;

/// The middle of a cell so far ahead; enemies look to the left.
Point Cell(const Logic::LogicRoot& enemy, int rangeX, int rangeY) {
  return {STATIC::ToViewX(enemy.Grid.X() - rangeX), STATIC::ToViewY(enemy.Grid.Y() + rangeY)};
}

}  // namespace

ShootArrow::ShootArrow(const Logic::LogicRoot& logic, const View::Tween& tween)
    : logic_(logic),
      tween_(tween),
      lob_(paper::Kit::Get().Effects()["EnemyArcArrow"].Curve("AnimationY")),
      kinds_{{{ShootEffect::STRAIGHT_ARROW, {"EnemyStraightArrow", 8}},
              {ShootEffect::FALL_ARROW, {"EnemyFallArrow", 8}},
              {ShootEffect::ARC_ARROW, {"EnemyArcArrow", 8}},
              {ShootEffect::MAGRO_METEO, {"MagroMeteo", 16}},
              {ShootEffect::MAGMA_BALL, {"MagmaBall", 16}},
              {ShootEffect::BIG_ROCK_METEO, {"BigRockMeteo", 4}},
              {ShootEffect::BIG_MAGRO_METEO, {"BigMagroMeteo", 4}},
              {ShootEffect::BLADE_METEO, {"BladeMeteo", 16}}}} {}

ShootArrow::Kind* ShootArrow::Find(ShootEffect effect) {
  const auto found = std::ranges::find(kinds_, effect, &Kind::Effect);
  return found == kinds_.end() ? nullptr : found;
}

std::vector<ShootArrow::Shot> ShootArrow::ShotsOfAbility() const {
  std::vector<Shot> shots;
  for (const DataAsset_Shot& shot : logic_.Action.UseAbility()->SHOT) {
    shots.push_back({shot.RANGE_X, shot.RANGE_Y, Logic::Ability::CorrectedFrame(shot.TRIGGER_FRAME, logic_.Parameter),
                     Logic::Ability::CorrectedFrame(shot.LANDING_FRAME, logic_.Parameter)});
  }
  return shots;
}

bool ShootArrow::Animation(const ComponentLogic::Bullet& bullet) {
  constexpr float kBusy = 1.34f, kBusyRock = 1.6f;  // in times of the fall
  Kind* const kind = Find(bullet.Effect.ShootEffect);
  if (!kind) return false;
  const Shot shot{bullet.Target.RangeX, bullet.Target.RangeY, bullet.Target.TriggerFrame, bullet.Target.LandingFrame};
  switch (kind->Effect) {
    case ShootEffect::STRAIGHT_ARROW: return shot.RangeX == 1 && Straight(*kind);
    case ShootEffect::FALL_ARROW: return Fall(*kind, shot);
    case ShootEffect::ARC_ARROW: return Arc(*kind, shot);
    case ShootEffect::BIG_ROCK_METEO: return shot.RangeX == 2 && Drop(*kind, shot, kBusyRock);
    case ShootEffect::MAGRO_METEO:
      if (shot.RangeX != 1) return false;
      for (const Shot& one : ShotsOfAbility()) Drop(*kind, one, kBusy);
      return true;
    default: return Drop(*kind, shot, kBusy);
  }
}

bool ShootArrow::Shoot(Kind& kind, const Effect::Leg& way) {
  const int index = kind.Pool.FindFree();
  if (index >= 0) kind.Pool[index].Fly({&way, 1}, true);
  return true;
}

// All fly twice as far and as long as to where they land: who is not hit sees them pass.

/// One arrow for all shots of the ability.
bool ShootArrow::Straight(Kind& kind) {
  int range = 0, landing = 0;
  for (const Shot& shot : ShotsOfAbility()) {
    range = std::max(range, shot.RangeX);
    landing = std::max(landing, shot.LandingFrame);
  }
  return Shoot(kind, {.TimeLength = Seconds(2 * (landing - 1)),
                      .From = {tween_.ViewX(), tween_.ViewY() + kHandY},
                      .To = {Cell(logic_, 2 * range, 0).x, tween_.ViewY() + 16},
                      .NoseFrom = -16,
                      .NoseTo = 48});
}

bool ShootArrow::Fall(Kind& kind, const Shot& shot) {
  const auto& table = logic_.Parameter;
  const Point hand = Point{tween_.ViewX(), tween_.ViewY()} +
                     Point{static_cast<float>(table.ON_EFFECT_SHIFT_X), static_cast<float>(table.ON_EFFECT_SHIFT_Y)};
  return Shoot(kind, {.TimeLength = Seconds(2 * (shot.LandingFrame - shot.TriggerFrame)),
                      .From = hand + Point{0, kHandY},
                      .To = Cell(logic_, 2 * shot.RangeX, shot.RangeY) - Point{4, 0},
                      .Height = &lob_,
                      .Top = hand.y + 150,
                      .NoseFrom = -82,
                      .NoseTo = 240,
                      .NoseLimit = 88});
}

bool ShootArrow::Arc(Kind& kind, const Shot& shot) {
  return Shoot(kind, {.TimeLength = Seconds(2 * (shot.LandingFrame - shot.TriggerFrame)),
                      .From = {tween_.ViewX(), tween_.ViewY() + kHandY},
                      .To = Cell(logic_, 2 * shot.RangeX, shot.RangeY) - Point{16, 0},
                      .Height = &lob_,
                      .Top = tween_.ViewY() + 24 + 3 * static_cast<float>(shot.RangeX),
                      .NoseFrom = -45,
                      .NoseTo = 135});
}

/// Something comes down on the landing cell.
bool ShootArrow::Drop(Kind& kind, const Shot& shot, float busy) {
  const int index = kind.Pool.FindFree();
  if (index < 0) return true;
  const float delay = Seconds(shot.TriggerFrame), fall = Seconds(shot.LandingFrame - shot.TriggerFrame);
  kind.Pool[index].Fall(Cell(logic_, shot.RangeX, shot.RangeY), delay, fall, delay + busy * fall);
  return true;
}

int ShootArrow::FindMoldIndex(ShootEffect effect, float viewX, float viewY) const {
  const Kind* const kind = const_cast<ShootArrow*>(this)->Find(effect);
  return kind ? kind->Pool.FindIndex(viewX, viewY) : -1;
}

bool ShootArrow::Unvisible(ShootEffect effect, int index) {
  Kind* const kind = Find(effect);
  return kind && kind->Pool.Unvisible(index);
}

void ShootArrow::UnvisibleAll() {
  for (Kind& kind : kinds_) kind.Pool.UnvisibleAll();
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy::View

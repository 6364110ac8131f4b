#include "trap_list.h"

#include "engine/curve.h"
#include "engine/number.h"
#include "game/stage/logic/trap/trap.h"

namespace GameSystem::World2D::Stage::View {

using Logic::StageObject::Trap::TrapElement;

namespace {

constexpr float kNeedlesStand = 1.5f;
constexpr float kRockMiddle = 21;  // above the ground
constexpr float kMagmaDepth = STATIC::ZLAYER_STAGE_GROUND - 64;

const engine::Curve kFall("fast 1:1");

}  // namespace

Trap::Trap(engine::Node& world, int) : place_(world) {}

void Trap::Add(int part, std::string_view name, float depth) {
  parts_[static_cast<std::size_t>(part)].Make(place_, name, engine::Point{}, depth);
}

void Trap::PlayAll(std::string_view state, float speed) {
  for (auto& part : parts_) {
    if (part) part->Play(state, speed);
  }
}

void Trap::Create(const TrapElement& trap) {
  CancelAll();
  rollX_.Stop();
  rollY_.Stop();
  for (auto& part : parts_) part.Remove();
  if (!trap.Exist()) return;
  place_.Place({trap.ViewX(), trap.ViewY()});
  switch (trap.TrapName) {
    case ENUM::Trap::NEEDLE:
      Add(0, "NeedleBackA", STATIC::ZLAYER_STAGE_BACK_OBJECT);
      Add(1, "NeedleBackB", STATIC::ZLAYER_STAGE_BACK_OBJECT);
      Add(2, "NeedleFrontA", STATIC::ZLAYER_STAGE_FRONT_OBJECT);
      return PlayAll("VISUALIZE");
    case ENUM::Trap::BEAR_TRAP: Add(0, "BearTrap", STATIC::ZLAYER_STAGE_FRONT_OBJECT); return PlayAll("VISUALIZE");
    case ENUM::Trap::ROLLING_ROCK_LEFT:
    case ENUM::Trap::ROLLING_ROCK_RIGHT:
      place_.Y(trap.ViewY() + kRockMiddle);
      Add(0, "RollRock", STATIC::ZLAYER_STAGE_FRONT_OBJECT);
      return PlayAll("VISIBLE");
    default:
      Add(0, "MagmaGround", kMagmaDepth);
      return PlayAll(trap.TrapName == ENUM::Trap::MAGMA_FEVER ? "BURN" : "VISUALIZE");
  }
}

void Trap::Trigger(const TrapElement& trap) {
  const float postTime = engine::Seconds(trap.Bullet.Target.TriggerFrame);
  switch (trap.TrapName) {
    case ENUM::Trap::NEEDLE: After<&Trap::Spike>(postTime); return After<&Trap::Sink>(postTime + kNeedlesStand);
    case ENUM::Trap::BEAR_TRAP: return PlayAll("ON_START", 1 / postTime);
    case ENUM::Trap::ROLLING_ROCK_LEFT: return PlayAll("ROLL_UNCLOCK");
    case ENUM::Trap::ROLLING_ROCK_RIGHT: return PlayAll("ROLL_CLOCKWISE");
    default: return;
  }
}

void Trap::Roll(float timeLength, engine::Point from, engine::Point to) {
  rollX_.Start({.From = from.x, .To = to.x, .Length = timeLength});
  rollY_.Start({.From = from.y + kRockMiddle, .To = to.y + kRockMiddle, .Length = timeLength, .Along = &kFall});
}

void TrapList::FollowTrap(const TrapElement& trap) { traps_[trap.AllocateIndex()].Create(trap); }

void TrapList::OnTrigger(const TrapElement& trap) { traps_[trap.AllocateIndex()].Trigger(trap); }

void TrapList::MoveTo(const TrapElement& trap, float timeLength, int startX, int endX, int startY, int endY) {
  traps_[trap.AllocateIndex()].Roll(timeLength, {STATIC::ToViewX(startX), STATIC::ToViewY(startY)},
                                    {STATIC::ToViewX(endX), STATIC::ToViewY(endY)});
}

}  // namespace GameSystem::World2D::Stage::View

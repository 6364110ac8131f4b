#include "trap_list.h"

#include "engine/curve.h"
#include "engine/number.h"
#include "game/stage/logic/trap/trap.h"

namespace game::stage::view {

namespace {

constexpr float kNeedlesStand = 1.5f;
constexpr float kRockMiddle = 21;  // above the ground
constexpr float kMagmaDepth = ZLAYER_STAGE_GROUND - 64;

const engine::Curve kFall("fast 1:1");

}  // namespace

TrapView::TrapView(engine::Node& world, int) : place_(world) {}

void TrapView::Add(int part, std::string_view name, float depth) {
  parts_[static_cast<std::size_t>(part)].Make(place_, name, engine::Point{}, depth);
}

void TrapView::PlayAll(std::string_view state, float speed) {
  for (auto& part : parts_) {
    if (part) part->Play(state, speed);
  }
}

void TrapView::Create(const TrapElement& trap) {
  CancelAll();
  rollX_.Stop();
  rollY_.Stop();
  for (auto& part : parts_) part.Remove();
  if (!trap.Exist()) return;
  place_.Place({trap.ViewX(), trap.ViewY()});
  switch (trap.TrapName) {
    case Trap::NEEDLE:
      Add(0, "NeedleBackA", ZLAYER_STAGE_BACK_OBJECT);
      Add(1, "NeedleBackB", ZLAYER_STAGE_BACK_OBJECT);
      Add(2, "NeedleFrontA", ZLAYER_STAGE_FRONT_OBJECT);
      return PlayAll("VISUALIZE");
    case Trap::BEAR_TRAP: Add(0, "BearTrap", ZLAYER_STAGE_FRONT_OBJECT); return PlayAll("VISUALIZE");
    case Trap::ROLLING_ROCK_LEFT:
    case Trap::ROLLING_ROCK_RIGHT:
      place_.Y(trap.ViewY() + kRockMiddle);
      Add(0, "RollRock", ZLAYER_STAGE_FRONT_OBJECT);
      return PlayAll("VISIBLE");
    default:
      Add(0, "MagmaGround", kMagmaDepth);
      return PlayAll(trap.TrapName == Trap::MAGMA_FEVER ? "BURN" : "VISUALIZE");
  }
}

void TrapView::Trigger(const TrapElement& trap) {
  const float postTime = engine::Seconds(trap.Bullet.Target.TriggerFrame);
  switch (trap.TrapName) {
    case Trap::NEEDLE: After<&TrapView::Spike>(postTime); return After<&TrapView::Sink>(postTime + kNeedlesStand);
    case Trap::BEAR_TRAP: return PlayAll("ON_START", 1 / postTime);
    case Trap::ROLLING_ROCK_LEFT: return PlayAll("ROLL_UNCLOCK");
    case Trap::ROLLING_ROCK_RIGHT: return PlayAll("ROLL_CLOCKWISE");
    default: return;
  }
}

void TrapView::Roll(float timeLength, engine::Point from, engine::Point to) {
  rollX_.Start({.From = from.x, .To = to.x, .Length = timeLength});
  rollY_.Start({.From = from.y + kRockMiddle, .To = to.y + kRockMiddle, .Length = timeLength, .Along = &kFall});
}

void TrapList::FollowTrap(const TrapElement& trap) { traps_[trap.AllocateIndex()].Create(trap); }

void TrapList::OnTrigger(const TrapElement& trap) { traps_[trap.AllocateIndex()].Trigger(trap); }

void TrapList::MoveTo(const TrapElement& trap, float timeLength, int startX, int endX, int startY, int endY) {
  traps_[trap.AllocateIndex()].Roll(timeLength, {ToViewX(startX), ToViewY(startY)}, {ToViewX(endX), ToViewY(endY)});
}

}  // namespace game::stage::view

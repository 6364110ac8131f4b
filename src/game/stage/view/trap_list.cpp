#include "trap_list.h"

#include "engine/number.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/stage/logic/trap/trap.h"

namespace game::stage::view {

namespace {

constexpr float kStandingTime = 1.5f;  // seconds until the needles sink again; the trap goes soon after
const engine::Curve kFall("fast 1:1");

}  // namespace

TrapView::TrapView(engine::Node& world, int) : place_(world) {}

void TrapView::PlayAll(std::string_view state, float speed) {
  for (auto& part : parts_) {
    if (part && part->Plan().Find(state)) part->Play(state, speed);  // the others stay as they are
  }
}

/// A trap is shown by the effect of its name, just in front of the ground if that `lies` flat. It may name two others
/// that stand `behind` the characters on the cell.
void TrapView::Create(const TrapSlot& trap) {
  CancelAll();
  rollX_.Stop();
  rollY_.Stop();
  for (auto& part : parts_) part.Remove();
  if (!trap.Exists()) return;
  place_.Place({trap.ViewX(), trap.ViewY()});
  const std::string_view name = engine::NameOf(trap.TrapName);
  const paper::EffectPlan& plan = paper::Kit::Get().Effects()[name];
  auto part = parts_.begin();
  for (const paper::Word behind : paper::Word(plan.Setting("behind")).Split(',')) {
    part++->Make(place_, behind, engine::Point{}, kBackObjectDepth);
  }
  const bool isFlat = plan.Setting("lies") == "flat";
  part->Make(place_, name, engine::Point{}, isFlat ? kGroundDepth - 64 : kFrontObjectDepth);
  PlayAll("VISUALIZE");
}

void TrapView::Trigger(const TrapSlot& trap) {
  const float delay = engine::Seconds(trap.Bullet.Target.TriggerFrame);
  PlayAll("ROLL");
  PlayAll("ON_START", delay > 0 ? 1 / delay : 1);
  if (delay <= 0) return;
  After<&TrapView::Spike>(delay);
  After<&TrapView::Sink>(delay + kStandingTime);
}

void TrapView::Roll(float seconds, engine::Point from, engine::Point to) {
  rollX_.Start({.From = from.x, .To = to.x, .Length = seconds});
  rollY_.Start({.From = from.y, .To = to.y, .Length = seconds, .Along = &kFall});
}

void TrapList::FollowTrap(const TrapSlot& trap) { traps_[trap.Index()].Create(trap); }

void TrapList::OnTrigger(const TrapSlot& trap) { traps_[trap.Index()].Trigger(trap); }

void TrapList::MoveTo(const TrapSlot& trap, float seconds, int startX, int endX, int startY, int endY) {
  traps_[trap.Index()].Roll(seconds, {ToViewX(startX), ToViewY(startY)}, {ToViewX(endX), ToViewY(endY)});
}

}  // namespace game::stage::view

#include "trap_list.h"

#include "engine/number.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/stage/logic/trap/trap.h"

namespace game::stage::view {

namespace {

constexpr float kNeedlesStand = 1.5f;
constexpr float kFlat = kGroundDepth - 64;

const engine::Curve kFall("fast 1:1");

}  // namespace

TrapView::TrapView(engine::Node& world, int) : place_(world) {}

void TrapView::PlayAll(std::string_view state, float speed) {
  for (auto& part : parts_) {
    if (part && part->Recipe().Find(state)) part->Play(state, speed);  // the others stay as they are
  }
}

/// It looks like the effect of its name. What that has `behind` it stands behind whoever is there.
void TrapView::Create(const TrapSlot& trap) {
  CancelAll();
  rollX_.Stop();
  rollY_.Stop();
  for (auto& part : parts_) part.Remove();
  if (!trap.Exists()) return;
  place_.Place({trap.ViewX(), trap.ViewY()});
  const std::string_view name = engine::NameOf(trap.TrapName);
  const paper::EffectPlan& look = paper::Kit::Get().Effects()[name];
  auto part = parts_.begin();
  for (const paper::Word behind : paper::Word(look.Setting("behind")).Split(',')) {
    part++->Make(place_, behind, engine::Point{}, kBackObjectDepth);
  }
  part->Make(place_, name, engine::Point{}, look.Setting("lies") == "flat" ? kFlat : kFrontObjectDepth);
  PlayAll("VISUALIZE");
}

void TrapView::Trigger(const TrapSlot& trap) {
  const float postTime = engine::Seconds(trap.Bullet.Target.TriggerFrame);
  PlayAll("ROLL");
  PlayAll("ON_START", postTime > 0 ? 1 / postTime : 1);
  if (postTime <= 0) return;
  After<&TrapView::Spike>(postTime);
  After<&TrapView::Sink>(postTime + kNeedlesStand);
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

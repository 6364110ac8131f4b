#include "shot_marks.h"

#include <algorithm>
#include <bit>

#include "engine/screen.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "mark_look.h"

namespace game::enemy::view {

namespace {

constexpr float kBelowGround = -6.5f;  // so low the mark lies
constexpr float kStartTime = 0.06f;    // then it sets out to where the shot would land
constexpr float kMoveTime = 0.16f;

}  // namespace

ShootMarker::ShootMarker(const EnemyLogic& logic)
    : logic_(logic),
      place_(engine::Screen::Get().World, {}, kEffectDepth),
      mark_(place_, "ShootMarker"),
      tag_(place_, "ShootMarker") {}

void ShootMarker::OnChargeStart() {
  const DataAsset_EnemysAbility& ability = *logic_.Action.Ability();
  if (!ability.CHARGE_VISUALIZE_TARGET_MARK || !IsAimed(ability)) return;
  cellX_ = logic_.Grid.X();
  cellY_ = logic_.Grid.Y();
  x_.Stop();
  y_.Stop();
  place_.Place({ToViewX(cellX_), static_cast<float>(engine::Nearest(ToViewY(cellY_) + kBelowGround))});
  time_ = 0;
  Enable();
  Recolour();
  mark_.Play("VISUALIZE");
  const std::string_view tag = TagOf(ability, logic_.Enemies.Data);
  tag_.Text(tag);
  if (!tag.empty()) tag_.Show("TAG", 0);
}

void ShootMarker::Recolour() {
  if (!Enabled()) return;
  const DataAsset_EnemysAbility& ability = *logic_.Action.Ability();
  const int damage = BlowDamage(ability.SHOT.front(), logic_.Parameter);
  const engine::Colour colour = DamageColour(damage, &ability, logic_.Enemies.Player);
  mark_.Colour(colour);
  tag_.Colour(colour);
}

void ShootMarker::Hide() {
  if (!Enabled()) return;
  Disable();
  mark_.Play("HIDING");
  tag_.Stop();
}

void ShootMarker::Clear() {
  Disable();
  mark_.Stop();
  tag_.Stop();
}

void ShootMarker::OnFrame(float seconds) {
  time_ += seconds;
  if (time_ < kStartTime) return;
  const DataAsset_EnemysAbility& ability = *logic_.Action.Ability();
  const DataAsset_Shot& shot = *std::ranges::max_element(ability.SHOT, {}, &DataAsset_Shot::RANGE_X);
  const int x = logic_.Grid.X() - logic_.Grid.RangeOf(ability, shot.RANGE_X, shot.RANGE_Y);
  const int y = logic_.Grid.Y() + shot.RANGE_Y;
  if (x != std::exchange(cellX_, x)) {
    x_.Start({.From = place_.X(), .To = ToViewX(x), .Length = kMoveTime, .Whole = true});
  }
  if (y != std::exchange(cellY_, y)) {
    y_.Start({.From = place_.Y(), .To = ToViewY(y) + kBelowGround, .Length = kMoveTime, .Whole = true});
  }
}

/// Of several shots, only the farthest one has a clock; a single one may come down nearer, where the player stands. An
/// arrow that flies straight has none: it hits all along its way, not where that ends.
void LandingMarker::OnTrigger(const Bullet& bullet) {
  constexpr float kAboveGround = 8.5f;
  const auto& target = bullet.Target;
  const bool isFarthest = std::has_single_bit(bullet.LinkedGuns) || target.RangeX == target.MaxRangeX;
  const bool fliesStraight = bullet.Effect.ShootEffect == ShootEffect::STRAIGHT_ARROW;
  if (bullet.OnHit.AttackElement != AttackElement::RANGED || !isFarthest || fliesStraight) return;
  paper::Effect* const clock = clocks_.Free(ToViewX(target.LandingX), ToViewY(target.LandingY) + kAboveGround);
  if (clock) clock->PlayOver("CLOCK", engine::Seconds(target.LandingFrame - target.TriggerFrame));
}

PinArrow::Arrow::Arrow(engine::Node& enemy, std::string_view state) : Picture(enemy, "EnemyPinArrow") {
  Picture.Show(state, 0);
  Picture.Alpha(0);
}

PinArrow::PinArrow(engine::Node& enemy) {
  for (const char* state : {"ARROW_1", "ARROW_2", "ARROW_3", "ARROW_4"}) arrows_.emplace_back(enemy, state);
}

void PinArrow::Show() {
  constexpr float kDelay = 0.16f, kFade = 0.24f;
  if (count_ < arrows_.size()) arrows_[count_++].Alpha.Start({.From = 0, .To = 1, .Length = kFade, .Delay = kDelay});
}

void PinArrow::HideOne() {
  if (count_ > 0) arrows_[--count_].Hide();
}

void PinArrow::HideAll() {
  for (Arrow& arrow : arrows_) arrow.Hide();
  count_ = 0;
}

}  // namespace game::enemy::view

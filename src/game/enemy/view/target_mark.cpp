#include "target_mark.h"

#include <algorithm>
#include <tuple>

#include "engine/screen.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/ability.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/player/logic/grid.h"
#include "game/stage/logic/ground.h"
#include "mark_look.h"

namespace game::enemy::view {

namespace {

constexpr std::string_view kEffect = "EnemyTargetMark";

}  // namespace

Marker::Marker(const EnemyLogic& logic, int)
    : logic_(logic),
      mark_(engine::Screen::Get().World, kEffect, {}, kEffectDepth),
      tag_(engine::Screen::Get().World, kEffect, {}, kFrontObjectDepth - 50) {}

void Marker::Play(const Blow& blow) {
  blow_ = blow;
  if (!MoveToPlace()) return;  // there is no ground
  Enable();
  mark_.Play("VISUALIZE");
  // Behind the player, the buttons on the screen would cover the tag.
  const bool isBehindPlayer = logic_.Grid.X() - blow.RangeX < logic_.Enemies.Target.X();
  if (!blow.Tag.empty() && !isBehindPlayer) {
    tag_.Text(blow.Tag);
    tag_.Alpha(1);
    tag_.Play("TAG");
    Cancel<&Marker::DimTag>();
    After<&Marker::DimTag>(1);
  }
  Recolour();
}

void Marker::Hide(bool fades) {
  if (!fades) {
    mark_.Stop();
  } else if (IsShown()) {
    mark_.Play("HIDING");
  }
  tag_.Stop();
  Disable();
}

void Marker::Recolour() {
  if (!IsShown()) return;
  const engine::Colour colour = DamageColour(blow_.Damage, blow_.Ability, logic_.Enemies.Player);
  mark_.Colour(colour);
  tag_.Colour(colour);
}

void Marker::OnFrame(float) {
  if (!MoveToPlace()) Hide(true);
}

bool Marker::MoveToPlace() {
  const int x = logic_.Grid.X() - blow_.RangeX;
  const int y = logic_.Grid.Y() + blow_.RangeY;
  if (!logic_.Enemies.Stage.Ground.Exists(x, y)) return false;
  mark_.Place({ToViewX(x), ToViewY(y)});
  tag_.Place(mark_.Place());
  return true;
}

void TargetMark::Show(const Marker::Blow& blow) {
  const auto free = std::ranges::find_if(markers_, [](const Marker& marker) { return !marker.IsShown(); });
  if (free != markers_.end()) free->Play(blow);
}

void TargetMark::ShowCells() {
  const DataAsset_EnemysAbility& ability = *logic_.Action.Ability();
  if (ability.CHARGE_VISUALIZE_TARGET_MARK && !IsAimed(ability)) Show(ability);
}

void TargetMark::Foretell(EnemysAbility ability, float seconds) {
  Hide();
  Show(*logic_.FindAbility(ability));
  After<&TargetMark::Hide>(seconds);
}

void TargetMark::Show(const DataAsset_EnemysAbility& ability) {
  const std::string_view tag = TagOf(ability, logic_.Enemies.Data);
  int farthest = 0;
  for (auto one = ability.SHOT.begin(); one != ability.SHOT.end(); ++one) {
    const DataAsset_Shot& shot = *one;
    const int damage = BlowDamage(shot, logic_.Parameter);
    const bool isShown = std::any_of(ability.SHOT.begin(), one, [&](const DataAsset_Shot& before) {
      return std::tie(before.RANGE_X, before.RANGE_Y, before.VALUE) == std::tie(shot.RANGE_X, shot.RANGE_Y, shot.VALUE);
    });
    if (damage <= 0 || isShown) continue;  // without damage, a shot is only seen
    farthest = std::max(farthest, shot.RANGE_X);
    Show({.RangeX = shot.RANGE_X, .RangeY = shot.RANGE_Y, .Damage = damage, .Ability = &ability, .Tag = tag});
  }
  for (int step = 1; step <= ability.ATTACK_MOVE_AMOUNT; ++step) {
    Show({.RangeX = farthest + step,
          .Damage = BlowDamage(ability.SHOT.front(), logic_.Parameter),
          .Ability = &ability,
          .IsCrossed = true,
          .Tag = tag});
  }
}

void TargetMark::HideCrossedCells() {
  for (Marker& marker : markers_) {
    if (marker.IsCrossed()) marker.Hide(false);
  }
}

void TargetMark::ShowCell(float seconds, int columnsAhead, int damage) {
  Show({.RangeX = columnsAhead, .Damage = damage});
  CancelAll();  // else an earlier mark would take this one along when it goes
  After<&TargetMark::Hide>(seconds);
}

void TargetMark::Hide() {
  CancelAll();
  for (Marker& marker : markers_) marker.Hide(true);
}

void TargetMark::Clear() {
  CancelAll();
  for (Marker& marker : markers_) marker.Hide(false);
}

void TargetMark::Recolour() {
  for (Marker& marker : markers_) marker.Recolour();
}

}  // namespace game::enemy::view

#include "camera_work.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/screen.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/static.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/hit_effect.h"
#include "game/names/players_ability.h"
#include "game/player/model/ability.h"
#include "game/player/model/grid.h"
#include "game/player/model/player_parts.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/logic_root.h"

namespace game::world {

namespace {
constexpr float kShiftY = -39;                       // below the walking line
constexpr float kJump = 2.f * SCREEN_LAYOUT_HEIGHT;  // from stage to stage
constexpr float kGrid = ONE_GRID_DISTANCE;
constexpr float kPastLanding = 27;
constexpr int kCliff = 3;  // rows

bool IsAnyBroad(const enemy::EnemyManager& enemy) {
  return std::ranges::any_of(
      enemy.EnemyList, [](const auto& slot) { return slot.Logic.Parameter.IS_BROAD && slot.Logic.HP.Current() > 0; });
}

}  // namespace

CameraWork::CameraWork(const stage::LogicRoot& stage, const player::PlayerParts& player,
                       const enemy::EnemyManager& enemy)
    : stage_(stage), player_(player), enemy_(enemy), tracking_(stage) {
  Enable();
}

void CameraWork::OnFrame(float) {
  if (engine::Screen::Get().Changed()) FitScreen();
}

float CameraWork::AheadX(const Framing& framing) const {
  return player_.Grid.ViewX() + framing.FocusOffsetPercent * kGrid;
}

float CameraWork::PlayerY() const { return player_.Grid.ViewY() + kShiftY; }

void CameraWork::TrackPlayer(const Framing& framing, float timeLength, float shiftX, float shiftY, bool trackingLock) {
  tracking_.AnimationXY(timeLength, AheadX(framing) + shiftX, PlayerY() + shiftY, &framing.Curve, trackingLock);
}

void CameraWork::TrackDefault() { TrackDefault(framings_[FramingName::Default].TrackingTime); }

void CameraWork::TrackDefault(float timeLength) {
  const engine::Point shift = stage_.Field.FindCameraShiftViewXY(player_.Grid);
  TrackPlayer(framings_[FramingName::Default], timeLength, shift.x, shift.y);
}

void CameraWork::TrackCenter() {
  const Framing& framing = framings_[FramingName::Center];
  TrackPlayer(framing, framing.TrackingTime, 0, 0);
}

void CameraWork::TrackFieldForward(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY) {
  TrackFieldFall(timeLength, differenceHeight, shiftViewX + kGrid, shiftViewY);
}

void CameraWork::TrackFieldBackward(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY) {
  TrackFieldFall(timeLength, differenceHeight, shiftViewX - kGrid, shiftViewY);
}

void CameraWork::TrackFieldFall(float timeLength, int differenceHeight, float shiftViewX, float shiftViewY) {
  const float height = static_cast<float>(differenceHeight) * ONE_HEIGHT_DISTANCE;
  const FramingName framing = differenceHeight <= -kCliff ? FramingName::Falling : FramingName::Default;
  TrackPlayer(framings_[framing], timeLength, shiftViewX, shiftViewY + height, true);
}

/// The camera falls onto the player with him.
void CameraWork::TrackLanding(float timeLength, float shiftViewX, float shiftViewY) {
  const Framing& framing = framings_[FramingName::Landing];
  ViewXY(AheadX(framing), player_.Grid.ViewY() + kJump);
  TrackPlayer(framing, timeLength, shiftViewX, shiftViewY);
}

void CameraWork::TrackRecall(float timeLength) { TrackPlayer(framings_[FramingName::Recall], timeLength, 0, kJump); }

void CameraWork::TrackJump(float timeLength) {
  const float y = engine::Screen::Get().World.Camera().y;
  tracking_.AnimationY(timeLength, y - kJump + kShiftY, &framings_[FramingName::Jumping].Curve, false);
}

void CameraWork::TrackStageJoint(float timeLength, float shiftX, float shiftY) {
  const Framing& framing = framings_[FramingName::Default];
  const engine::Point ground = stage_.Field.FindCameraShiftViewXY(player_.Grid);
  const engine::Point shift = ground + engine::Point{shiftX, shiftY};
  engine::LogInformation("SeemlessCamTra = ", timeLength, ",", AheadX(framing) + shift.x, ",", PlayerY() + shift.y);
  TrackPlayer(framing, timeLength, shift.x, shift.y);
}

bool CameraWork::FoeAhead(int cells) const {
  return enemy_.FindEnemyToIndex(player_.Grid.X() + cells, player_.Grid.Y(), false) >= 0;
}

void CameraWork::FollowStep() {
  using enum FramingName;
  constexpr FramingName kBattle[] = {Battle_xxxo, Battle_xxo, Battle_xox, Battle_xoo,
                                     Battle_oxx,  Battle_oxo, Battle_oox, Battle_ooo};
  const int foes = 4 * FoeAhead(1) + 2 * FoeAhead(2) + FoeAhead(3);
  if (foes > 0 || FoeAhead(4)) {
    const FramingName broad = foes > 1 ? Right : Battle_xxxo;
    const Framing& framing = framings_[IsAnyBroad(enemy_) ? broad : kBattle[foes]];
    return TrackPlayer(framing, framing.TrackingTime, 0, 0);
  }
  const engine::Point shift = stage_.Field.FindCameraShiftViewXY(player_.Grid);
  engine::LogInformation("UpdateGridCameraShift = ", shift.x, ",", shift.y);
  TrackDefault();
}

void CameraWork::TrackLongShot(PlayersAbility abilityName) {
  using enum ShootEffect;
  if (abilityName == PlayersAbility::NONE) return;
  const DataAsset_PlayersAbility& ability = player_.Ability.AbilityOf(abilityName);
  if (ability.ONHIT_ATTACK_ELEMENT != AttackElement::RANGED || ability.SHOT.empty()) return;
  const ShootEffect shot = ability.SHOT.front().SHOOT_EFFECT_ID;
  if (shot != ARC_ARROW && shot != FALL_ARROW && shot != STRAIGHT_JABELIN) return;
  const Framing& framing = framings_[FramingName::RANGED_1];
  const float x = player_.Grid.ViewX() + kGrid + kPastLanding;
  if (tracking_.EndX() > x || engine::Screen::Get().World.Camera().x > x) return;  // never back
  tracking_.AnimationX(framing.TrackingTime, x, &framing.Curve, false);
}

void CameraWork::TrackTo(float timeLength, float newX, float newY, bool trackingLock) {
  tracking_.AnimationXY(timeLength, newX, newY, &framings_[FramingName::Manual].Curve, trackingLock);
}

void CameraWork::ZoomTo(float timeLength, float newX, float newY, float newSizePercent, bool trackingLock) {
  tracking_.AnimationXYS(timeLength, newX, newY, newSizePercent, &framings_[FramingName::Manual].Curve, trackingLock);
}

}  // namespace game::world

#include "camera_work.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/screen.h"
#include "game/core/data_asset_ability.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/hit_effect.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/ground.h"

namespace game::world {

namespace {
constexpr float kShiftY = -39;                // the camera looks so far below the player's feet
constexpr float kJump = 2.f * kLayoutHeight;  // so far up or down another stage is: out of sight
constexpr int kCliff = 3;                     // a fall of so many rows

/// Wherever it stands: only keepers are broad.
bool IsAnyBroad(const enemy::EnemyList& enemy) {
  return std::ranges::any_of(
      enemy.All, [](const auto& slot) { return slot.Logic.Parameter.IS_BROAD && slot.Logic.HP.Current() > 0; });
}

}  // namespace

CameraWork::CameraWork(const stage::StageLogic& stage, const player::PlayerParts& player, const enemy::EnemyList& enemy)
    : stage_(stage), player_(player), enemy_(enemy), tracking_(stage) {
  Enable();
}

void CameraWork::OnFrame(float) {
  if (engine::Screen::Get().Changed()) FitScreen();
}

float CameraWork::AheadX(const Framing& framing) const {
  return player_.Grid.ViewX() + framing.ColumnsAhead * kColumnWidth;
}

float CameraWork::PlayerY() const { return player_.Grid.ViewY() + kShiftY; }

void CameraWork::TrackPlayer(const Framing& framing, float seconds, float shiftX, float shiftY, bool trackingLock) {
  tracking_.SlideXY(seconds, AheadX(framing) + shiftX, PlayerY() + shiftY, &framing.Curve, trackingLock);
}

void CameraWork::TrackDefault() { TrackDefault(framings_[FramingName::Default].TrackingTime); }

void CameraWork::TrackDefault(float seconds) {
  const engine::Point shift = stage_.Ground.CameraShiftAt(player_.Grid);
  TrackPlayer(framings_[FramingName::Default], seconds, shift.x, shift.y);
}

void CameraWork::TrackCenter() {
  const Framing& framing = framings_[FramingName::Center];
  TrackPlayer(framing, framing.TrackingTime, 0, 0);  // the ground shifts nothing: he is in the middle
}

void CameraWork::TrackField(float seconds, int columns, int rows, engine::Point shift) {
  shift = shift + engine::Point{static_cast<float>(columns) * kColumnWidth, static_cast<float>(rows) * kRowHeight};
  const FramingName framing = rows <= -kCliff ? FramingName::Falling : FramingName::Default;
  TrackPlayer(framings_[framing], seconds, shift.x, shift.y, true);  // no step turns it aside
}

void CameraWork::TrackLanding(float seconds, float shiftViewX, float shiftViewY) {
  const Framing& framing = framings_[FramingName::Landing];
  ViewXY(AheadX(framing), player_.Grid.ViewY() + kJump);  // at once: from there it comes down
  TrackPlayer(framing, seconds, shiftViewX, shiftViewY);
}

void CameraWork::TrackRecall(float seconds) { TrackPlayer(framings_[FramingName::Recall], seconds, 0, kJump); }

void CameraWork::TrackJump(float seconds) {
  const float y = engine::Screen::Get().World.Camera().y;
  // `y` has the shift already: it goes a little farther than out of sight, which nobody sees.
  tracking_.SlideY(seconds, y - kJump + kShiftY, &framings_[FramingName::Jumping].Curve, false);
}

void CameraWork::TrackStageJoint(float seconds, float shiftX, float shiftY) {
  const Framing& framing = framings_[FramingName::Default];
  const engine::Point ground = stage_.Ground.CameraShiftAt(player_.Grid);
  const engine::Point shift = ground + engine::Point{shiftX, shiftY};
  engine::LogInformation("SeemlessCamTra = ", seconds, ",", AheadX(framing) + shift.x, ",", PlayerY() + shift.y);
  TrackPlayer(framing, seconds, shift.x, shift.y);  // not locked: his next step may turn it aside
}

bool CameraWork::FoeAhead(int cells) const {
  return enemy_.IndexAt(player_.Grid.X() + cells, player_.Grid.Y(), false) >= 0;
}

void CameraWork::FollowStep() {
  using enum FramingName;
  // An o stands for a cell ahead with a foe, an x for one without. The index has a bit for each of the first three.
  constexpr FramingName kBattle[] = {Battle_xxxo, Battle_xxo, Battle_xox, Battle_xoo,
                                     Battle_oxx,  Battle_oxo, Battle_oox, Battle_ooo};
  const int foes = 4 * FoeAhead(1) + 2 * FoeAhead(2) + FoeAhead(3);
  if (foes > 0 || FoeAhead(4)) {
    const FramingName broad = foes > 1 ? Right : Battle_xxxo;                        // above 1: one is within 2 cells
    const Framing& framing = framings_[IsAnyBroad(enemy_) ? broad : kBattle[foes]];  // broad foes need more room
    return TrackPlayer(framing, framing.TrackingTime, 0, 0);  // in a fight the ground shifts nothing
  }
  const engine::Point shift = stage_.Ground.CameraShiftAt(player_.Grid);
  engine::LogInformation("UpdateGridCameraShift = ", shift.x, ",", shift.y);
  TrackDefault();
}

void CameraWork::TrackLongShot(const DataAsset_PlayersAbility& ability) {
  using enum ShootEffect;
  constexpr float kAhead = kColumnWidth + 27;  // of the player
  if (ability.ONHIT_ATTACK_ELEMENT != AttackElement::RANGED) return;
  const ShootEffect shot = ability.SHOT.front().SHOOT_EFFECT_ID;  // the first one decides for all
  if (shot != ARC_ARROW && shot != FALL_ARROW && shot != STRAIGHT_JABELIN) return;
  const Framing& framing = framings_[FramingName::LongShot];
  const float x = player_.Grid.ViewX() + kAhead;
  if (tracking_.EndX() > x || engine::Screen::Get().World.Camera().x > x) return;  // never back
  tracking_.SlideX(framing.TrackingTime, x, &framing.Curve, false);
}

void CameraWork::TrackTo(float seconds, float x, float y, bool trackingLock) {
  tracking_.SlideXY(seconds, x, y, &framings_[FramingName::Manual].Curve, trackingLock);
}

void CameraWork::ZoomTo(float seconds, float x, float y, float sizeShare) {
  tracking_.SlideAndZoom(seconds, x, y, sizeShare, &framings_[FramingName::Manual].Curve);
}

}  // namespace game::world

#pragma once

#include "engine/current.h"
#include "engine/geometry.h"
#include "framing.h"
#include "tracking.h"

namespace game::world {

/// Where the world camera looks: how it frames the player, his fights and his journeys. Times are seconds; a view place
/// is one in the picture of the world.
class CameraWork : public engine::Current<CameraWork>, engine::Component {
 public:
  CameraWork(const stage::StageLogic& stage, const player::PlayerParts& player, const enemy::EnemyList& enemy);

  void FollowStep();    ///< after each step of the player: looks at the foes ahead, or else as `TrackDefault`
  void TrackDefault();  ///< looks at the player, and shifts that by what the ground under him says
  void TrackDefault(float seconds);
  void TrackCenter();
  /// Along with a player who leaps or falls to the next field, so many columns ahead and rows up.
  void TrackField(float seconds, int columns, int rows, engine::Point shift);
  void TrackLanding(float seconds, float shiftViewX, float shiftViewY);  ///< down to a player who comes from above
  void TrackRecall(float seconds);                                       ///< up, with a player who is carried away
  void TrackJump(float seconds);                                         ///< down, so that the stage goes out of sight
  void TrackStageJoint(float seconds, float shiftX, float shiftY);       ///< on a stage that joins the last one
  void TrackLongShot(const DataAsset_PlayersAbility& ability);           ///< pans ahead to see where a long shot lands

  /// To any place. A locked move is not broken off by an unlocked one.
  void TrackTo(float seconds, float x, float y, bool trackingLock);
  void ZoomTo(float seconds, float x, float y, float sizeShare);  ///< a small size is near
  void ViewXY(float viewX, float viewY) { tracking_.XY(viewX, viewY); }
  void Suspend() { tracking_.Suspend(); }                    ///< ends any move, even a zoom, which no other diverts
  void Freeze(float seconds) { tracking_.Freeze(seconds); }  ///< refuses new moves, but no zoom; 0 ends that
  void ShakeX(float distance, float interval, int times) { tracking_.ShakeX(distance, interval, times); }
  void ShakeY(float distance, float interval, int times) { tracking_.ShakeY(distance, interval, times); }
  void LimitX(float min, float max) { tracking_.LimitX(min, max); }
  void UnlimitX() { tracking_.UnlimitX(); }
  void FitScreen() { tracking_.FitScreen(); }  ///< fits the zoom to the screen

  // Where the last move ends or has ended.
  float EndX() const { return tracking_.EndX(); }
  float EndY() const { return tracking_.EndY(); }

 private:
  void OnFrame(float seconds) override;

  float AheadX(const Framing& framing) const;  ///< as far ahead of the player as the framing says
  float PlayerY() const;
  void TrackPlayer(const Framing& framing, float seconds, float shiftX, float shiftY, bool trackingLock = false);
  bool FoeAhead(int cells) const;

  const stage::StageLogic& stage_;
  const player::PlayerParts& player_;
  const enemy::EnemyList& enemy_;
  const Framings framings_;
  Tracking tracking_;
};

}  // namespace game::world

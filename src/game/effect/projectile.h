#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/curve.h"
#include "engine/instance.h"
#include "game/paper/effect.h"

namespace game::effect {

/// A part of a way through the air.
struct Leg {
  float Seconds = 0;
  engine::Point From, To;
  const engine::Curve* Along = nullptr;   ///< how x goes from 0 to 1 of the way; evenly without
  const engine::Curve* Height = nullptr;  ///< the same of y; of a lob, 1 is its top
  std::optional<float> Top;               ///< a lob: at this y after a quarter of the time, at that of `To` after half
  float NoseFrom = 0, NoseTo = 0;         ///< where it points: degrees
  float NoseLimit = 360;                  ///< the nose turns no farther than this to either side
  bool Hidden = false;                    ///< it still counts as flying
  bool Stays = false;  ///< it can still be seen when its flight ends with this leg, until it flies again
};

/// Something that flies, leg after leg. What it does is decided by the rules; this only shows it.
class Projectile : engine::Component {
 public:
  explicit Projectile(std::string_view effect);

  void Fly(std::span<const Leg> legs, bool toTheLeft = false);
  /// Stays at a place, while its picture shows how something comes down there. It counts as flying for `busyTime`, and
  /// is gone after that.
  void Fall(engine::Point place, float seconds, float busyTime);
  void Hide();

  bool IsActive() const { return Enabled(); }
  int LegNumber() const { return leg_; }  ///< of the leg that it flies now, from 0; after the last, their count
  float ViewX() const { return picture_.X(); }
  float ViewY() const { return picture_.Y(); }

 private:
  void OnFrame(float seconds) override;
  const Leg& CurrentLeg() const { return legs_[static_cast<std::size_t>(leg_)]; }
  void Place();

  paper::Effect picture_;
  std::vector<Leg> legs_;
  bool falls_ = false;
  int leg_ = 0;
  float time_ = 0;  // since this leg began
};

/// The projectiles of one kind. More are made while they are needed, up to a limit.
class ProjectilePool {
 public:
  ProjectilePool(std::string_view effect, std::size_t limit) : effect_(effect), projectiles_(limit) {}

  int FindFree();                         ///< one that does not fly; -1 when all do
  int FindIndex(float x, float y) const;  ///< the nearest one that flies, or -1
  bool Hide(int index);                   ///< false when `FindFree` never gave it
  void HideAll();

  Projectile& operator[](int index) { return *projectiles_[static_cast<std::size_t>(index)]; }
  const Projectile& operator[](int index) const { return *projectiles_[static_cast<std::size_t>(index)]; }

 private:
  std::string_view effect_;
  std::vector<engine::Instance<Projectile>> projectiles_;
};

}  // namespace game::effect

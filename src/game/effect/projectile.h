#pragma once

#include <array>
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
  const engine::Curve* Along = nullptr;   ///< of x; straight without
  const engine::Curve* Height = nullptr;  ///< of y
  std::optional<float> Top;               ///< a lob: up to there in a quarter of the time, then down past the end
  float NoseFrom = 0, NoseTo = 0;         ///< degrees
  float NoseLimit = 360;                  ///< to either side
  bool Hidden = false;
  bool Stays = false;  ///< is still seen when the flight has ended there
};

/// Something that flies, leg after leg. What it does is decided by the rules; this only shows it.
class Projectile : engine::Component {
 public:
  explicit Projectile(std::string_view effect);

  void Fly(std::span<const Leg> legs, bool toTheLeft = false);
  /// Stays at a place, while its picture shows how something comes down there over so many seconds.
  void Fall(engine::Point place, float seconds, float busyTime);
  void Hide();

  bool IsActive() const { return Enabled(); }
  int Phase() const { return leg_; }  ///< the leg that it is on
  float ViewX() const { return picture_.X(); }
  float ViewY() const { return picture_.Y(); }

 private:
  void OnFrame(float seconds) override;
  void Place();

  paper::Effect picture_;
  std::vector<Leg> legs_;
  bool falls_ = false;
  int leg_ = 0;
  float timer_ = 0;
};

/// The projectiles of one kind. More are made while they are needed, up to a limit.
class ProjectilePool {
 public:
  ProjectilePool(std::string_view effect, std::size_t limit) : effect_(effect), projectiles_(limit) {}

  int FindFree();                                 ///< one that does not fly; -1 when all do
  int FindIndex(float viewX, float viewY) const;  ///< the nearest one that flies, or -1
  bool Hide(int index);
  void HideAll();

  Projectile& operator[](int index) { return *projectiles_[static_cast<std::size_t>(index)]; }
  const Projectile& operator[](int index) const { return *projectiles_[static_cast<std::size_t>(index)]; }

 private:
  std::string_view effect_;
  std::vector<engine::Instance<Projectile>> projectiles_;
};

}  // namespace game::effect

#pragma once

#include <array>
#include <optional>
#include <vector>

#include "game/core/measures.h"
#include "nerves.h"

/// What an attentive player makes of wind-ups, marks and bars: where blows will fall, when, and how long a foe is
/// harmless. His nerves say how late he sees that a blow begins.
///
/// Times are frames of the game from now; they stretch in slow motion.
class Lookout {
 public:
  using Enemy = game::enemy::EnemyLogic;
  using World = game::ActorRoot;

  struct Blow {
    const Enemy* Foe;
    const game::DataAsset_EnemysAbility* Attack;
    int Harm;
    float In;
  };

  Lookout(const World& world, const game::player::Action& hero, Nerves& nerves)
      : world_(world), hero_(hero), nerves_(nerves) {}

  void Step();
  /// A bar that has filled tells him that this comes now, without a wind-up.
  void Expect(const Enemy& foe, const game::DataAsset_EnemysAbility& attack, float in);

  std::optional<Blow> NextOn(int x) const;  ///< on this column of his row
  float Calm(const Enemy& foe) const;       ///< before a blow can land that it has not begun yet
  float Idle(const Enemy& foe) const;       ///< how long it could have acted, and did not
  bool IsBusy(float in) const;              ///< whether his own blow still goes on then

 private:
  struct Shot {
    const Enemy* Foe;
    const game::DataAsset_EnemysAbility* Attack;
    const game::DataAsset_Shot* Data;
    int NoticedAt;                      // a step
    float StrikesAt, FiredAt, LandsAt;  // on `now_`
    std::optional<int> Column;          // once it is fired
  };
  struct Watched {
    const game::DataAsset_EnemysAbility* Charges = nullptr;
    bool IsStaggering = false;
    bool IsStunned = false;
    bool GoesOn = false;   // no rest follows what it does
    bool Follows = false;  // no rest came before it
    int NoticedAt = 0;
    float FreeAt = 0;
  };

  void Watch(const Enemy& foe);
  void Begin(const Enemy& foe, const game::DataAsset_EnemysAbility& attack, float charge, int reaction);
  void Follow();
  int ColumnOf(const Shot& shot, int x) const;
  const Watched& Of(const Enemy& foe) const;

  const World& world_;
  const game::player::Action& hero_;
  Nerves& nerves_;
  std::array<Watched, game::kMostEnemies> watched_;
  std::vector<Shot> shots_;
  int step_ = 0;
  float now_ = 0;
  float pace_ = 1;        // of the step that now follows
  float readyAt_ = 0;     // when his own blow is over
  bool strikes_ = false;  // he has begun one
};

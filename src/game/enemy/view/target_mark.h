#pragma once

#include <string_view>

#include "engine/slots.h"
#include "game/core/data_asset_ability.h"
#include "game/paper/effect.h"

namespace game::enemy::view {

/// A mark on a cell that a blow will hit. It goes with the enemy.
class Marker : public engine::Component {
 public:
  struct Blow {
    int RangeX = 0;  ///< columns ahead
    int RangeY = 0;  ///< rows below
    int Damage = 0;
    bool IgnoreGuard = false;
    bool IsCrossed = false;  ///< the enemy will cross this cell
    std::string_view Tag;
  };

  Marker(const EnemyLogic& logic, int index);

  void Play(const Blow& blow);
  void Hide(bool hidingAnimation);
  void Recolour();
  bool IsShown() const { return Enabled(); }
  bool IsCrossed() const { return blow_.IsCrossed; }

 private:
  void OnFrame(float seconds) override;
  bool MoveToPlace();
  void DimTag() { tag_.Alpha(0.5f); }

  const EnemyLogic& logic_;
  Blow blow_;
  paper::Effect mark_;
  paper::Effect tag_;
};

/// Shows on the ground where an enemy's blow will fall.
class TargetMark : public engine::Component {
 public:
  explicit TargetMark(const EnemyLogic& logic) : logic_(logic), markers_(logic) {}

  void ShowCells();
  void HideCrossedCells();                              ///< the cells that the enemy crosses are shown no more
  void Foretell(EnemysAbility ability, float seconds);  ///< a blow too sudden for a warning of its own
  void ShowCell(float seconds, int relativeRangeX, int relativeRangeY, int bulletDamage, bool ignoreGuard);
  void Hide();
  void Clear();     ///< at once
  void Recolour();  ///< the player's HP or guard has changed

 private:
  void Show(const Marker::Blow& blow);
  void Show(const DataAsset_EnemysAbility& ability);

  const EnemyLogic& logic_;
  engine::Slots<Marker, 8> markers_;
};

}  // namespace game::enemy::view

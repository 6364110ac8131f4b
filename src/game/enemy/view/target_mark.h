#pragma once

#include <string_view>

#include "engine/slots.h"
#include "game/core/data_asset_ability.h"
#include "game/paper/effect.h"

namespace game::enemy::view {

/// A mark on a cell that a blow will hit. When the enemy moves, the mark moves with it.
class Marker : public engine::Component {
 public:
  struct Blow {
    int RangeX = 0;  ///< columns ahead
    int RangeY = 0;  ///< rows below
    int Damage = 0;
    const DataAsset_EnemysAbility* Ability = nullptr;  ///< null: no guard stops it
    bool IsCrossed = false;                            ///< the blow hits there because the enemy will step forward
    std::string_view Tag;
  };

  Marker(const EnemyLogic& logic, int slot);

  void Play(const Blow& blow);
  void Hide(bool fades);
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

/// Marks the cells on the ground that an enemy's blow will hit.
class TargetMark : public engine::Component {
 public:
  explicit TargetMark(const EnemyLogic& logic) : logic_(logic), markers_(logic) {}

  void ShowCells();                                            ///< of the ability for which the enemy charges
  void HideCrossedCells();                                     ///< when the enemy has stepped forward
  void Foretell(EnemysAbility ability, float seconds);         ///< for a blow that comes without a charge of its own
  void ShowCell(float seconds, int columnsAhead, int damage);  ///< coloured as if no guard stopped it
  void Hide();
  void Clear();     ///< at once
  void Recolour();  ///< the player's HP or guard has changed

 private:
  void Show(const Marker::Blow& blow);
  void Show(const DataAsset_EnemysAbility& ability);

  const EnemyLogic& logic_;
  engine::Slots<Marker, 8> markers_;  // a blow that hits more cells marks the first ones
};

}  // namespace game::enemy::view

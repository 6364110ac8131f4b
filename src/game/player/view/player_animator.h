#pragma once

#include <string>
#include <string_view>

#include "engine/curve.h"
#include "engine/tween.h"
#include "game/forward.h"
#include "game/paper/figure.h"

namespace game::player::view {

/// A colour that comes over a figure for a while. It replaces one of the same or a lower priority.
struct ColourPass {
  int Priority;
  engine::Colour Colour;
  engine::Curve Share;  ///< how much of the colour
  engine::Curve Alpha;  ///< how solid the figure is meanwhile
};

/// One copy of the player's figure, with the weapon in his hand. It plays clips by their names.
class PlayerAnimator {
 public:
  PlayerAnimator(engine::Node& place, float depth);

  void Load(std::string_view object);
  /// From now on he is seen in this form of his figure, like "BATTO_", if it has that; else in the usual one.
  void Prefix(std::string_view prefix);

  /// A clip that he has with every weapon.
  void Play(std::string_view clip, float speed = 1, bool hasWeapon = true, float from = 0);
  /// The same for a clip that may be missing: false, and no warning.
  bool PlayNamed(std::string_view clip, float speed, bool hasWeapon = true, float from = 0);
  void Strike(const DataAsset_PlayersAbility& ability, float speed);

  void Colours(float seconds, const ColourPass& pass);
  void ColoursToDefault();

  void Hide() { Figure.Visible(false); }

  paper::Figure Figure;

 private:
  void Appear(float speed, bool hasWeapon);
  void Show(float share);

  std::string prefix_;
  bool isWeaponVisible_ = true;
  engine::Tween weapon_{Figure, &paper::Figure::WeaponAlpha};
  const ColourPass* pass_ = nullptr;
  engine::Tween colours_{*this, &PlayerAnimator::Show};
};

}  // namespace game::player::view

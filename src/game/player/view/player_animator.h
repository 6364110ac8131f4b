#pragma once

#include <string>
#include <string_view>

#include "engine/curve.h"
#include "engine/tween.h"
#include "game/forward.h"
#include "game/paper/figure.h"

namespace game::player::view {

/// A colour that passes over a figure: how much of it, and how solid the figure is meanwhile.
struct ColourPass {
  engine::Colour Colour;
  engine::Curve Share;
  engine::Curve Alpha;
};

/// One copy of the player's figure, with the thing in his hand. It plays clips by their names.
class PlayerAnimator {
 public:
  PlayerAnimator(engine::Node& place, float depth);

  void Load(std::string_view object);
  void Prefix(std::string_view header);  ///< another set of the clips of his own: "BATTO_"; "" is the first one

  /// A clip that he has with every weapon. Some look different in the set that is on.
  void Play(std::string_view clip, float speed = 1, bool weapon = true, float from = 0);
  /// A clip as it is named; false when there is none.
  bool PlayNamed(std::string_view clip, float speed, bool weapon = true, float from = 0);
  void Strike(const DataAsset_PlayersAbility& ability, float speed);

  void Colours(int priority, float seconds, const ColourPass& pass);
  void ColoursToDefault();

  void Hide() { Figure.Visible(false); }

  paper::Figure Figure;

 private:
  void Appear(float speed, bool weapon);
  void Show(float share);

  std::string header_;
  bool isWeaponVisible_ = true;
  engine::Tween weapon_{Figure, &paper::Figure::WeaponAlpha};
  const ColourPass* pass_ = nullptr;
  int passPriority_ = 0;
  engine::Tween colours_{*this, &PlayerAnimator::Show};
};

}  // namespace game::player::view

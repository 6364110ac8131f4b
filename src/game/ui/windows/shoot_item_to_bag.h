#pragma once

#include <string_view>

#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// An item that the hero takes flies in an arc into the button of the bag, and turns over meanwhile.
class ShootItemToBag : public Feature, public engine::Component {
 public:
  explicit ShootItemToBag(UIRoot& ui) : Feature(ui) { Hide(); }

  void OnTakeItem(float viewX, float viewY, std::string_view icon);  ///< from that place of the world
  void Hide();

 private:
  void OnFrame(float seconds) override;
  void Show(float share);

  View view_{layer_, "ShootItemToBag"};
  Pic& icon_ = view_.Get<Pic>("UI_Icon");
  const engine::Curve x_ = view_.Design.Curve("AnimationCurve_X");
  const engine::Curve rise_ = view_.Design.Curve("AnimationCurve_Rise");
  const engine::Curve fall_ = view_.Design.Curve("AnimationCurve_Fall");
  engine::Point start_, end_;
  float time_ = 0;
};

}  // namespace game::ui

#pragma once

#include "engine/count_timer.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// The heart, the number and the bar of the player's HP.
class HP : public Feature {
 public:
  HP(UIRoot& ui, const player::HP& hp);

  void OnStage() override;
  void FollowWeapon();  ///< after the maximum changed
  void FollowHP();
  void Visible(bool visible) { layer_.Visible(visible); }
  using Feature::DragTo;
  engine::Node& Sign() const { return view_.Get("HeartIcon"); }

 private:
  void ShowNumber(int number);
  void Blink(bool danger);
  void OnBlink();

  const player::HP& hp_;
  View view_{layer_, "HP"};
  Gauge& bar_ = view_.Get<Gauge>("HPBar");
  Digits& number_ = view_.Get<Digits>("Number");
  engine::Node& danger_ = view_.Get("DangerIcon");
  engine::Node& soot_ = view_.Get("SootyTimer");  // a black heart that fades when the hero dies
  const engine::Curve accel_ = view_.Design.Curve("AccelCurve"), brake_ = view_.Design.Curve("BrakeCurve");
  engine::Tween value_{bar_, &Gauge::Value};
  engine::Tween trail_{bar_, &Gauge::Trail};
  engine::Tween sootFade_{soot_, &engine::Node::Alpha};
  engine::CountTimer blink_;
};

}  // namespace game::ui

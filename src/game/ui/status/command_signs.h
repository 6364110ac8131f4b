#pragma once

#include <string>
#include <string_view>

#include "engine/count_timer.h"
#include "game/ui/feature.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// What flick and hold will do, with a ring that shows how much of it is left.
class CommandSigns : public Feature {
 public:
  explicit CommandSigns(UIRoot& ui) : Feature(ui) { view_.Visible(false); }

  void OnStep() override { busy_.Start(kRest); }  ///< also while he runs
  void FollowWeapon() { FollowWeapon(true, true); }
  void FollowWeapon(bool flick, bool hold);
  void ShowFlickParry(float percent) { flick_.Fill(percent); }
  void StartHeldParry(float seconds, float startFill) { hold_.Run(seconds, startFill, 0); }
  void EndHeldParry(float percent) { hold_.Fill(percent); }
  void HealHeldParry() { hold_.Heal(); }
  void ShowHoldGuard(float percent) { hold_.Fill(percent); }
  void ShowFlickGuard(float percent) { flick_.Fill(percent); }
  void ShowPassiveGuard(float percent) { flick_.Fill(percent); }
  using Feature::DragTo;
  std::string MeaningAt(engine::Point place) const override;  ///< of the ring there, and of its move
  /// Whoever has rested may tap a ring on a pad to read it: then he takes no step.
  bool Explains(engine::Point place);

 private:
  /// A ring, and below it what the finger will do.
  class Command {
   public:
    Command(View& view, std::string_view name);

    void Name(std::string_view text);  ///< without one there is only an empty ring
    const std::string& Name() const { return text_.Label::Text(); }
    void Fill(float percent) { Run(0, percent, percent); }
    void Run(float seconds, float startFill, float endFill);
    void Recharge(float timeLeft, float startFill);  ///< its name is faint until it can be done again
    void Heal() { Run(0.16f, ring_.Value(), 1); }
    void Bump();

   private:
    void Show(float share);

    engine::Node& place_;
    RingGauge& ring_;
    Text& text_;
    const float x_ = place_.X();
    const engine::Curve curve_;
    bool recharges_ = false;
    engine::Tween fill_{*this, &Command::Show};
    engine::Tween bump_{place_, &engine::Node::X};
  };

  void Follow(Command& command, PlayersAbility ability);
  void FollowRecast(Command& command, PlayersAbility ability);

  static constexpr float kRest = 0.5f;  // who walks or strikes by taps is quicker

  View view_{layer_, "Command"};
  Command flick_{view_, "Command_FLICK"};
  Command hold_{view_, "Command_HOLD"};
  engine::CountTimer busy_;  // his thumbs play
};

}  // namespace game::ui

#pragma once

#include <string>
#include <string_view>

#include "engine/count_timer.h"
#include "game/ui/feature.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// Shows below the fight what a flick and a hold will do. A ring around each tells how much of that is left, or how
/// soon it can be done again.
class CommandSigns : public Feature {
 public:
  explicit CommandSigns(UIRoot& ui) : Feature(ui) { view_.Visible(false); }

  void OnStep() override { busy_.Start(kRest); }
  void FollowWeapon(bool flick = true, bool hold = true);  ///< which of the two may have changed
  void FillFlick(float share) { flick_.Fill(share); }
  void Dim(bool flick, bool hold) { flick_.Dim(flick), hold_.Dim(hold); }  ///< the blow that it would be strikes nobody
  void FillHold(float share) { hold_.Fill(share); }
  void DrainHold(float seconds, float from) { hold_.Run(seconds, from, 0); }
  void RefillHold() { hold_.Refill(); }
  using Feature::DragTo;
  std::string MeaningAt(engine::Point place) const override;

  /// The rings lie on the pads, where taps are steps. In peace, a tap on a ring explains it instead: then this is true.
  bool Explains(engine::Point place);

 private:
  /// A ring, and below it the name of what the finger will do.
  class Command {
   public:
    Command(View& view, std::string_view name);

    void Name(std::string_view text);  ///< "": the finger does nothing there, and the ring is faint and empty
    const std::string& Name() const { return text_.Label::Text(); }
    void Fill(float share) { Run(0, share, share); }
    void Run(float seconds, float from, float to);
    void Recharge(float seconds, float from);  ///< the name is faint until the ring is full
    void Dim(bool isShort);
    void Refill() { Run(0.16f, ring_.Value(), 1); }
    void Bump();  ///< moves it a little, so that the player sees that it has changed

   private:
    void ShowText();

    engine::Node& place_;
    RingGauge& ring_;
    Text& text_;
    const float x_ = place_.X();
    bool recharges_ = false;
    bool isShort_ = false;
    const engine::Curve curve_;
    engine::Tween fill_{ring_, &RingGauge::Value};
    engine::Tween bump_{place_, &engine::Node::X};
  };

  void Follow(Command& command, PlayersAbility ability);
  void FollowRecast(Command& command, PlayersAbility ability);

  static constexpr float kRest = 0.5f;  // seconds between two taps: whoever walks or strikes by taps is quicker

  View view_{layer_, "Command"};
  Command flick_{view_, "Command_FLICK"};
  Command hold_{view_, "Command_HOLD"};
  engine::CountTimer busy_;  // runs while the player's taps are meant for the hero
};

}  // namespace game::ui

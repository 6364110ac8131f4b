#pragma once

#include <string>
#include <string_view>

#include "engine/count_timer.h"
#include "engine/tween.h"
#include "game/core/names.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

/// What flick and hold will do, with a ring that shows how much of it is left.
class CommandManager : public Feature {
 public:
  explicit CommandManager(UIRoot& ui) : Feature(ui) { view_.Visible(false); }

  void OnStep() override;
  void SetSync_UpdateEquip() { SetSync_UpdateEquip(true, true); }
  void SetSync_UpdateEquip(bool flick, bool hold);
  void SetSync_FlickParry_Start(float percent) { flick_.Fill(percent); }
  void SetSync_PassiveParry_UpdateState_Activate(float timeLength, float startFill) {
    hold_.Run(timeLength, startFill, 0);
  }
  void SetSync_PassiveParry_UpdateState_Deactivate(float percent) { hold_.Fill(percent); }
  void SetSync_PassiveParry_Healing() { hold_.Heal(); }
  void SetSync_HoldGuard_UpdateValue(float percent) { hold_.Fill(percent); }
  void SetSync_FlickGuard_UpdateValue(float percent) { flick_.Fill(percent); }
  void SetSync_PassiveGuard_UpdateValue(float percent) { flick_.Fill(percent); }
  using Feature::SetDragPositionXY;
  /// A thumb has done its work there. Whoever taps a ring after a rest may have meant to ask, and is told in peace.
  void OnThumbUp(engine::Point place, bool isTap);
  bool IsAskedAt(engine::Point place);  ///< a tap there only asks, and should do nothing else
  engine::Node& HoldSign() { return view_.Get("Command_HOLD"); }

 private:
  /// A ring, and below it what the finger will do.
  class Command {
   public:
    Command(View& view, std::string_view name);

    void Name(std::string_view text);  ///< without one there is only an empty ring
    const std::string& Name() const { return text_.Label::Text(); }
    void Fill(float percent) { Run(0, percent, percent); }
    void Run(float timeLength, float startFill, float endFill);
    void Recharge(float restTime, float startFill);  ///< its name is faint until it can be done again
    void Heal() { Run(0.16f, ring_.Value(), 1); }
    void Bump();
    bool Holds(engine::Point place) const;
    bool IsNearer(engine::Point place, const Command& other) const;  ///< than the other ring

   private:
    void Show(float share);

    engine::Node& place_;
    Ring& ring_;
    Text& text_;
    const float x_ = place_.X();
    const engine::Curve curve_;
    bool recharges_ = false;
    engine::Tween fill_{*this, &Command::Show};
    engine::Tween bump_{place_, &engine::Node::X};
  };

  void Teach();
  bool IsFree() const;
  Command* AskedAt(engine::Point place);  ///< the ring that a tap there would explain
  std::string MeaningOf(const Command& ring) const;
  void SetSync(Command& command, ENUM::PlayersAbility ability);
  void SetSync_Recast(Command& command, ENUM::PlayersAbility ability);

  View view_{layer_, "Command"};
  Command flick_{view_, "Command_FLICK"};
  Command hold_{view_, "Command_HOLD"};
  engine::CountTimer busy_;  // his thumbs play
  int steps_ = 0;
  ENUM::ItemName struckOn_{};      // the weapon with which a flick could have gone on with his blows
  const Command* last_ = nullptr;  // over the pad that he touched last: he does not ask there as he goes on
};

}  // namespace GameSystem::UI

#pragma once

#include "engine/slots.h"
#include "game/ui/feature.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"
#include "state_look.h"

namespace game::ui {

/// A row of small bars below the hero's HP: for states of his body and gifts of his weapon.
class StateBars : public Feature, public engine::Component {
 public:
  explicit StateBars(UIRoot& ui) : Feature(ui) { shade_.Visible(false); }

  void Follow(player::StateKind type);  ///< brings the bar of one state up to date; it comes, changes or goes
  void Follow(Gift gift) { Follow(TypeOf(gift)); }
  void FollowWeapon();  ///< another weapon brings other gifts: the row begins anew
  void Hide();
  void ShowTitle();  ///< the game's name, for a while
  using Feature::DragTo;

  std::string MeaningAt(engine::Point place) const override;

 private:
  /// A box with an icon, filled with a colour as far as `StateFill` tells, and the state's name if there is room.
  class Bar {
   public:
    Bar(View& view, int index);

    player::StateKind Type() const { return type_; }
    void Show(player::StateKind type, const StateLook& look);
    void Update(const StateLook& look);
    void Hide();
    void SlideTo(float x, int length);         ///< `length` of the row, for the log
    void Room(float room);                     ///< that the name has before the next box begins
    float NameX() const { return text_.X(); }  ///< from the bar's place
    bool Holds(engine::Point place) const;

   private:
    void Fill(float share);
    void Slide(float x);

    const int index_;
    engine::Node& place_;
    const Parts& parts_;
    Tank& colour_ = parts_.Get<Tank>("FillBar");
    engine::Node& rim_ = parts_.Get("FillIcon");
    Text& text_ = parts_.Get<Text>("UI_GlyphText");
    const float mostRoom_ = text_.Room();
    const engine::Curve curve_;
    engine::Tween fill_{*this, &Bar::Fill};
    engine::Tween slide_{*this, &Bar::Slide};
    float to_ = 0;  // where it slides, or lies
    player::StateKind type_{};
  };

  Bar* Find(player::StateKind type);
  void Sort();
  void HideTitle() { view_.State("titled", false); }

  View view_{layer_, "VariantStatesV2"};
  engine::Node& shade_ = view_.Get("Shade");  // a dark ground behind the names
  engine::Slots<Bar, 20> bars_{view_};
};

}  // namespace game::ui

#include "message_box.h"

#include <algorithm>
#include <utility>

#include "engine/screen.h"
#include "game/actor_root.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/chest_window.h"
#include "game/ui/windows/fountain_window.h"
#include "game/ui/windows/option_window.h"
#include "game/ui/windows/skillet_window.h"

namespace game::ui {

constexpr float kRise = 0.16f;     // seconds
constexpr float kOverName = 7.6f;  // from the upper edge of the screen, where it hides the land's name
constexpr float kAside = -5;       // sideways, so that it leaves free the button of the options

class Notice : public View {
 public:
  Notice(UIRoot& ui, engine::Node& layer) : View(layer, "MessageBox"), ui_(ui) {}

  void Show(std::string_view text, float seconds, bool explains) {
    explains_ = explains;
    danger_ = Danger();
    lines_ = 1 + std::ranges::count(text, '\n');
    FindPlace();
    CancelAll();
    Visible(true);
    State("tall", lines_ == 2);
    State("taller", lines_ > 2);
    Get<Text>("UI_GlyphText").Write(text);
    fade_.Start({.From = 0, .To = 1, .Length = kRise});
    rise_.Start({.From = -4, .To = 0, .Length = kRise, .Whole = true});
    After<&Notice::Hide>(seconds);
  }

  bool OnlyExplains() const { return explains_; }

 private:
  void Hide() {
    Visible(false);
    ui_.EnemyHP.FadeBarsBelow(0, 0);  // they are seen again
  }

  void FindPlace() {
    Shift({});  // what follows is measured from its usual place
    const bool besideOptions = ui_.OptionWindow.IsOpen();
    isAtTop_ = !besideOptions && HidesFight();
    shift_ = besideOptions ? engine::Point{0, BesideOptions()} : isAtTop_ ? AtTop() : OverKeeper();
    Shift(shift_);
  }

  void OnFrame(float seconds) override {
    View::OnFrame(seconds);
    if (!Visible()) return;
    if (engine::Screen::Get().Changed()) FindPlace();
    const int before = std::exchange(danger_, Danger());
    if (!isAtTop_ && !ui_.OptionWindow.IsOpen() && HidesFight()) MoveToTop();
    ui_.EnemyHP.FadeBarsBelow(Y() + Design.Number("Top"), isAtTop_ ? 0 : Alpha());
    const bool keeperStrikes = before < danger_ && ui_.EnemyHP.IsKeeperBarShown();
    if (explains_ && keeperStrikes) ui_.MessageBox.StopExplaining();
  }

  void MoveToTop() {
    const float from = std::exchange(shift_, {}).y;
    Shift({});
    isAtTop_ = true;
    shift_ = AtTop();
    rise_.Start({.From = from - shift_.y, .To = 0, .Length = kRise, .Whole = true});
  }

  /// One for a blow that is coming, and one for a keeper who is awake: it rises when either begins.
  int Danger() const {
    const bool blow = enemy::FindThreat(ui_.Actors.Enemies);
    return blow + ui_.EnemyHP.IsKeeperBarShown();
  }

  void Rise(float y) { Shift(shift_ + engine::Point{0, y}); }

  /// In its usual place it would hide the bars of foes, the ring over a foe who strikes, or the window of chest or pan.
  /// Then it lies at the top, over the map.
  bool HidesFight() const {
    constexpr float kHalfBar = 2.5f;
    const bool hidesBars = ui_.EnemyHP.LowestBar() - kHalfBar < Y() + Design.Number("Top");
    return (hidesBars || danger_ > 0 || IsWindowBelow()) && !ui_.EnemyHP.IsKeeperBarShown();
  }

  engine::Point AtTop() const {
    constexpr float kBelowName = 18;  // from the upper edge of the screen
    return {kAside, SafeTop() - (IsWindowBelow() ? kOverName : kBelowName) - Y()};
  }

  bool IsWindowBelow() const { return ui_.ChestWindow.IsShown() || ui_.SkilletWindow.IsShown(); }

  /// A tall screen has room above a keeper's head. On others it hides his name, and not the ring that closes over him.
  engine::Point OverKeeper() const {
    constexpr float kBelowGauges = 39;  // from the upper edge of the screen
    constexpr float kOverHead = 119;    // from the middle of the screen
    if (!ui_.EnemyHP.IsKeeperBarShown()) return {};
    const float room = SafeTop() - kBelowGauges;
    return room >= kOverHead ? engine::Point{0, room - Y()} : engine::Point{kAside, SafeTop() - kOverName - Y()};
  }

  /// Above the options, or below them on a screen that has no room above. Further lines only carry its lower edge
  /// farther down: the upper one is always `kOneLine` above the notice's place.
  float BesideOptions() const {
    constexpr float kUpperEdge = 104, kLowerEdge = 33;            // of the options
    constexpr float kRoom = 32;                                   // that the notice needs
    constexpr float kOneLine = 7, kTwoLines = 11, kMore = 18.4f;  // from the notice's place to its lower edge
    const float below = lines_ > 2 ? kMore : lines_ == 2 ? kTwoLines : kOneLine;
    const bool fits = SafeTop() - kUpperEdge >= kRoom;
    return (fits ? kUpperEdge + below : kLowerEdge - kOneLine) - Y();
  }

  UIRoot& ui_;
  bool explains_ = false;  // it only tells what something is: the player can ask again after a fight
  int danger_ = 0;
  std::ptrdiff_t lines_ = 1;
  bool isAtTop_ = false;
  engine::Point shift_;  // from its usual place

  engine::Tween fade_{*this, &engine::Node::Alpha};
  engine::Tween rise_{*this, &Notice::Rise};
};

void MessageBox::Close() {
  PassingFeature::Close();
  ui_.EnemyHP.FadeBarsBelow(0, 0);  // they are seen again
}

bool MessageBox::IsShown() const { return window_ && window_->Visible(); }

/// Before a text may stand the name of what it explains.
bool MessageBox::Tells(TextID text) const {
  return IsShown() && window_->Get<Text>("UI_GlyphText").Label::Text().ends_with(Data().TextOf(text));
}

bool MessageBox::Explains() const { return IsShown() && window_->OnlyExplains(); }

void MessageBox::StopExplaining() {
  if (Explains()) Close();
}

void MessageBox::Show(std::string_view text, float seconds) { Tell(text, seconds, false); }

void MessageBox::Explain(std::string_view text) { Tell(text, kRead, true); }

/// The fountain's window hangs in the same place. It shows the text itself, unless the options hide it.
void MessageBox::Tell(std::string_view text, float seconds, bool explains) {
  seconds *= static_cast<float>(1 + std::ranges::count(text, '\n'));
  if (ui_.OptionWindow.IsOpen() || !ui_.FountainWindow.Tell(text, seconds)) Made().Show(text, seconds, explains);
}

void MessageBox::GiveWay() {
  StopExplaining();
  if (!IsShown()) return;
  const std::string notice = window_->Get<Text>("UI_GlyphText").Label::Text();
  Close();
  Show(notice);
}

void MessageBox::Show(TextID text, float seconds) { Show(Data().TextOf(text), seconds); }

void MessageBox::Explain(TextID text) { Explain(Data().TextOf(text)); }

}  // namespace game::ui

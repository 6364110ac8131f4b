#include "message_box.h"

#include <algorithm>
#include <utility>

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

constexpr float kRise = 0.16f;
constexpr float kOverName = 7.6f, kAside = -5;  // along the upper edge, beside the options' button

class Notice : public View {
 public:
  Notice(UIRoot& ui, engine::Node& layer) : View(layer, "MessageBox"), ui_(ui) {}

  void Show(std::string_view text, float seconds, bool explains) {
    explains_ = explains;
    danger_ = Danger();
    const auto lines = 1 + std::ranges::count(text, '\n');
    Shift({});
    const bool beside = ui_.OptionWindow.IsShown();
    isAbove_ = !beside && WouldHideMore();
    shift_ = beside ? engine::Point{0, BesideOptions(lines)} : isAbove_ ? AboveAll() : OverKeeper();
    CancelAll();
    Visible(true);
    State("tall", lines == 2);
    State("taller", lines > 2);
    Get<Text>("UI_GlyphText").Write(text);
    fade_.Start({.From = 0, .To = 1, .Length = kRise});
    rise_.Start({.From = -4, .To = 0, .Length = kRise, .Whole = true});
    After<&Notice::Hide>(seconds);
  }

  bool OnlyExplains() const { return explains_; }

  void Hide() {
    CancelAll();
    Visible(false);
    ui_.EnemyHP.FadeBarsBelow(0, 0);
  }

 private:
  void OnFrame(float seconds) override {
    View::OnFrame(seconds);
    if (!Visible()) return;
    const int before = std::exchange(danger_, Danger());
    if (!isAbove_ && !ui_.OptionWindow.IsShown() && WouldHideMore()) MakeRoom();
    ui_.EnemyHP.FadeBarsBelow(Y() + Design.Number("Top"),
                              isAbove_ ? 0 : Alpha());  // the last notice may have hidden them
    if (explains_ && before < danger_ && ui_.EnemyHP.IsKeeperBarShown()) ui_.MessageBox.StopExplaining();
  }
  /// A fight has begun below it.
  void MakeRoom() {
    const float from = std::exchange(shift_, {}).y;
    Shift({});
    isAbove_ = true;
    shift_ = AboveAll();
    rise_.Start({.From = from - shift_.y, .To = 0, .Length = kRise, .Whole = true});
  }
  /// A blow is coming, a keeper is awake, or both.
  int Danger() const {
    const bool blow = enemy::FindThreat(ui_.Actors.Enemies);
    return blow + ui_.EnemyHP.IsKeeperBarShown();
  }
  void Rise(float y) { Shift(shift_ + engine::Point{0, y}); }
  /// How a fight stands is to be seen, the sign over who strikes, and what lies in chest and pan: then it hides the map
  /// for so long, and leaves the options' button free.
  bool WouldHideMore() const {
    constexpr float kHalfBar = 2.5f;
    const bool hidesBars = ui_.EnemyHP.LowestBar() - kHalfBar < Y() + Design.Number("Top");
    return (hidesBars || danger_ > 0 || HasWords()) && !ui_.EnemyHP.IsKeeperBarShown();
  }
  /// Below the land's name; over it while other words lie there.
  engine::Point AboveAll() const {
    constexpr float kBelowName = 18;
    return {kAside, SafeTop() - (HasWords() ? kOverName : kBelowName) - Y()};
  }
  /// Of the chest, or of the pan.
  bool HasWords() const { return ui_.ChestWindow.IsShown() || ui_.SkilletWindow.IsShown(); }
  /// A tall screen has room above a keeper's head. On others it hides his name, and not the ring that closes over him.
  engine::Point OverKeeper() const {
    constexpr float kBelowGauges = 39, kOverHead = 119;
    if (!ui_.EnemyHP.IsKeeperBarShown()) return {};
    const float room = SafeTop() - kBelowGauges;
    return room >= kOverHead ? engine::Point{0, room - Y()} : engine::Point{kAside, SafeTop() - kOverName - Y()};
  }
  /// Above them, or below on a screen that has no room there.
  float BesideOptions(std::ptrdiff_t lines) {
    constexpr float kHalf = 7, kTall = 11, kTaller = 18.4f, kUpperEdge = 104, kLowerEdge = 33, kRoom = 32;
    const float below = lines > 2 ? kTaller : lines == 2 ? kTall : kHalf;
    const bool fits = SafeTop() - kUpperEdge >= kRoom;
    return (fits ? kUpperEdge + below : kLowerEdge - kHalf) - Y();
  }

  UIRoot& ui_;
  bool explains_ = false;  // until a keeper strikes: it can be read again
  int danger_ = 0;
  bool isAbove_ = false;  // all that must be seen
  engine::Point shift_;

  engine::Tween fade_{*this, &engine::Node::Alpha};
  engine::Tween rise_{*this, &Notice::Rise};
};

void MessageBox::Close() {
  PassingFeature::Close();
  ui_.EnemyHP.FadeBarsBelow(0, 0);
}

bool MessageBox::IsShown() const { return window_ && window_->Visible(); }

bool MessageBox::Tells(std::string_view text) const {
  return IsShown() && window_->Get<Text>("UI_GlyphText").Label::Text().ends_with(text);
}

bool MessageBox::Tells(TextID text) const { return IsShown() && Tells(Data().TextOf(text)); }

void MessageBox::StopExplaining() {
  if (IsShown() && window_->OnlyExplains()) Close();
}

void MessageBox::Show(std::string_view text, float seconds) { Tell(text, seconds, false); }

void MessageBox::Explain(std::string_view text) { Tell(text, kRead, true); }

/// The fountain's board hangs where notices lie. It tells them itself, unless the options hide it.
void MessageBox::Tell(std::string_view text, float seconds, bool explains) {
  seconds *= static_cast<float>(1 + std::ranges::count(text, '\n'));
  if (ui_.OptionWindow.IsShown() || !ui_.FountainWindow.Tell(text, seconds)) Made().Show(text, seconds, explains);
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

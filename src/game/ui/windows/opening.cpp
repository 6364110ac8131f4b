#include "opening.h"

#include <cmath>

#include "game/sound/se.h"
#include "game/ui/widgets/key_button.h"
#include "game/ui/widgets/tap_hint.h"

namespace game::ui {

// All in seconds.
constexpr float kDusk = 5;      // until it is night, and the carrot comes
constexpr float kEager = 2.5f;  // so long before the carrot comes, a finger may already wait for it
constexpr float kHoldTime = 4.88f;
constexpr float kSprings = 0.23f;  // in which the carrot comes up or goes down
constexpr float kTaken = 6.2f;     // in which the rabbit takes the carrot away

class CarrotWindow : public View {
 public:
  CarrotWindow(UIRoot&, engine::Node& layer) : View(layer, "Opening") {
    for (engine::TouchArea* const area : {&area_, &eager_}) {
      area->OnPress.To<&CarrotWindow::OnFingerDown>(*this);
      area->OnRelease.To<&CarrotWindow::OnFingerUp>(*this);
      area->OnEnd.To<&CarrotWindow::OnFingerEnd>(*this);
    }
    eager_.OneFinger = true;
    constexpr float kFloor = -67;
    Get("Burrow").Mask(engine::Box{-80, kFloor, 80, 0});
    bar_.Visible(false);
    fade_.Start({.From = 0, .To = 1, .Length = kDusk, .Along = &dusk_});
    eager_.On(false);  // at first, the player may still be tapping at the name in the sky
    After<&CarrotWindow::Listen>(kDusk - kEager);
    After<&CarrotWindow::ShowCarrot>(kDusk);
  }

  void FadeOut(float seconds) {
    light_.Start({.From = 1, .To = 0, .Length = kSprings});
    fade_.Start({.From = 1, .To = 0, .Length = seconds, .Along = &curve_});
  }

  bool IsCompleted() const { return isCompleted_; }

 private:
  void Listen() { eager_.On(true); }

  void ShowCarrot() {
    eager_.On(isTouched_);  // if a finger is there, it keeps all others away
    isThere_ = true;
    carrot_.Show(false, kSprings);
    light_.Start({.From = 0, .To = 1, .Length = kSprings});
    holdHint_.Stay();
    if (isTouched_) Grip();
  }

  void Grip() {
    holdHint_.Hide();
    State("held", true);
    bar_.Visible(true);
    hold_.Start({.From = 0, .To = 1, .Length = kHoldTime});
    carrot_.Press(kSprings);
    After<&CarrotWindow::Tug>(2 * kSprings);
    sound::SE::Get().Play(EnumSE::SE060_GRIP_ASH_SWORD);
  }

  /// The carrot goes down behind a lip of earth, which rises, and gets darker in its shade.
  void Sink(int depth) {
    constexpr engine::Colour kShade{200, 184, 196, 255};
    constexpr float kDeepest = 4, kRise = 0.07f;
    const float down = static_cast<float>(depth - 1);
    icon_.Tint(engine::Mix(engine::kWhite, kShade, down / kDeepest));
    icon_.Y(Design.Find("ICON")->Spot(0).y - down);
    const float size = lip_.Scale().x;
    lip_.Scale({size, size * (1 + kRise * down)});
  }

  /// Fades carrot, mound and rabbit. The rabbit is gone first: through the mound the player would see its feet.
  void Light(float alpha) {
    button_.Alpha(alpha);
    Get("Rabbit").Alpha(std::pow(alpha, 6.f));
  }

  /// The rabbit below pulls at the carrot while the finger holds it.
  void Tug() {
    constexpr float kTug = 0.9f;
    Play("TUG", kTug);
    After<&CarrotWindow::Tug>(kTug);
  }

  /// A finger that was there before the carrot counts from when that comes.
  void OnFingerDown(const engine::Touch&) {
    isTouched_ = true;
    if (isThere_) Grip();
  }

  void Fill(float share) {
    bar_.Value(share);
    if (share < 1) return;
    bar_.Visible(false);
    State("full", true);  // the finger only has to let go
    sound::SE::Get().Play(EnumSE::SE034_PULL_SWORD_CHARGE_COMPLATE);
  }

  void OnFingerUp(const engine::Touch&) { isCompleted_ = isThere_ && !hold_.Enabled(); }

  void OnFingerEnd(const engine::Touch&) {
    isTouched_ = false;
    if (!isThere_) return;
    eager_.On(false);
    hold_.Stop();
    Cancel<&CarrotWindow::Tug>();
    bar_.Visible(false);
    State("full", false);
    if (isCompleted_) {
      carrot_.RestAt(4);  // it does not come all the way up again
      area_.On(false);
      State("TAKEN", true);
      Play("TAKEN", kTaken);
      sound::SE::Get().Play(EnumSE::SE004_RESPAWN_LEAF, 0.38f * kTaken);  // as the carrot vanishes
      sound::SE::Get().Play(EnumSE::SE115_TRAP_ONSTAND);
    }
    carrot_.Release(kSprings);
    if (!isCompleted_) holdHint_.Stay();
  }

  engine::Node& back_ = Get("BlackBack");
  engine::Node& button_ = Get("Carrot");
  Gauge& bar_ = Get<Gauge>("Bar");
  Pic& icon_ = Get<Pic>("ICON");
  Pic& lip_ = Get<Pic>("Lip");
  engine::TouchArea& area_ = Get<engine::TouchArea>("CollisionButton");
  engine::TouchArea eager_{*this, {160, 400}};  // feels a finger that comes before the carrot
  KeyButton carrot_{button_, [this](int depth) { Sink(depth); }};
  const engine::Curve curve_ = Design.Curve("AnimationCurve"), dusk_ = Design.Curve("DuskCurve");
  engine::Tween fade_{back_, &engine::Node::Alpha};
  engine::Tween light_{*this, &CarrotWindow::Light};
  engine::Tween hold_{*this, &CarrotWindow::Fill};
  HoldHint holdHint_{Get("Hand")};
  bool isThere_ = false;      // the carrot has come
  bool isTouched_ = false;    // a finger is on the carrot, or waits for it
  bool isCompleted_ = false;  // it was held long enough, and let go
};

void Opening::Show() { Made(); }

bool Opening::IsCompleted() const { return window_ && window_->IsCompleted(); }

void Opening::FadeOut(float seconds) {
  if (window_) window_->FadeOut(seconds);
}

}  // namespace game::ui

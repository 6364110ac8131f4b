#include "play_pad.h"

#include <algorithm>
#include <cmath>

#include "engine/screen.h"
#include "game/ui/status/command_signs.h"
#include "game/ui/windows/message_box.h"
#include "input.h"

namespace game::player {

using engine::Point;
using save::Property_BinaryData;

namespace {

// Lengths are in units of the interface, of which a screen is 160 or more wide.
constexpr int kSmallest = 36;
constexpr int kBelowMiddle = 10;  // a pad stays so far below the middle of the screen
constexpr Point kHandleSize{14, 14};
constexpr float kHandleInset = 7.5f;  // from the edge of the pad to the middle of a handle
constexpr float kLeastDrag = 2;
constexpr float kTapTime = 0.2f;  // seconds
constexpr float kFlickRatioRange = kMostFlickRatio - kLeastFlickRatio;

/// Only with an even size are the edges of a pad whole units from its middle.
int Even(int value) { return value / 2 * 2; }

Point ToUI(Point pixel) { return engine::Screen::Get().Interface.FromScreen(pixel); }

/// The size of the screen, in the interface's units.
struct ScreenSize {
  const Point Corner = ToUI(engine::Screen::Get().Size());
  int Width = engine::Nearest(2 * Corner.x);
  int Height = engine::Nearest(2 * Corner.y);

  int HighestPad() const { return Even(Height / 2 - kBelowMiddle); }
  /// Thumbs lie at the sides of any screen, so a wider one stretches the pads.
  float Stretch() const { return static_cast<float>(Width) / kLayoutWidth; }
};

}  // namespace

PadHandle::PadHandle(PlayPad& pad, int sideX, int sideY)
    : pad_(pad), sideX_(sideX), sideY_(sideY), area_(pad, kHandleSize) {
  area_.OnPress.To<&PadHandle::OnFingerDown>(*this);
  area_.OnDrag.To<&PadHandle::OnDrag>(*this);
  area_.OnClick.To<&PadHandle::OnTap>(*this);
  area_.On(false);
}

void PadHandle::Place(float width, float height) {
  area_.Place({static_cast<float>(sideX_) * (width / 2 - kHandleInset),
               static_cast<float>(sideY_) * (height / 2 - kHandleInset)});
}

void PadHandle::OnFingerDown(const engine::Touch& touch) {
  finger_ = ToUI(touch.Now);
  isMoved_ = false;
  pad_.BringToFront();
}

void PadHandle::OnDrag(const engine::Touch& touch) {
  const Point now = ToUI(touch.Now);
  const float x = now.x - finger_.x;
  const float y = now.y - finger_.y;
  if (std::abs(x) < kLeastDrag && std::abs(y) < kLeastDrag) return;
  finger_ = now;
  isMoved_ = true;
  if (sideX_ == 0) {
    pad_.MoveTo(pad_.X() + x, pad_.Y() + y);
  } else {
    pad_.Resize(pad_.Width() + static_cast<float>(sideX_) * x, pad_.Height() + static_cast<float>(sideY_) * y);
  }
}

void PadHandle::OnTap(const engine::Touch&) {
  if (isMoved_) return;
  ui::UIRoot::Get().MessageBox.Explain(
      ui::Layout::Get()["Button_PlayPad"].Tells(sideX_ == 0 ? "RepositionButton" : "ResizeButton"));
}

PlayPad::PlayPad(engine::Node& parent, bool isLeft) : Node(parent), Gesture(isLeft), area_(*this, {}) {
  area_.OnPress.To<&PlayPad::OnFingerDown>(*this);
  area_.OnDrag.To<&PlayPad::OnDrag>(*this);
  area_.OnRelease.To<&PlayPad::OnFingerUp>(*this);
  area_.OnEnd.To<&PlayPad::OnFingerEnd>(*this);
  Visible(false);
  Enable();
}

void PlayPad::OnFrame(float) {
  if (engine::Screen::Get().Changed()) Choose(chosen_);
}

void PlayPad::Choose(Area place) {
  const float stretch = ScreenSize().Stretch();
  Resize(place.Width * stretch, place.Height);
  MoveTo(place.X * stretch, place.Y);
  chosen_ = place;  // not what this screen has made of it
}

void PlayPad::Resize(float width, float height) {
  const ScreenSize screen;
  const int w = std::clamp(Even(engine::Nearest(width)), kSmallest, screen.Width);
  const int h = std::clamp(Even(engine::Nearest(height)), kSmallest, screen.HighestPad());
  area_.Size({static_cast<float>(w), static_cast<float>(h)});
  for (PadHandle& handle : resize_) handle.Place(Width(), Height());
  MoveTo(X(), Y());
}

void PlayPad::MoveTo(float x, float y) {
  const ScreenSize screen;
  const float side = (static_cast<float>(screen.Width) - Width()) / 2;
  const float lowest = -(static_cast<float>(screen.Height) - Height()) / 2;
  const float highest = -Height() / 2 - kBelowMiddle;
  Place({std::clamp(std::nearbyint(x), -side, side), std::clamp(std::nearbyint(y), lowest, highest)});
  chosen_ = {X() / screen.Stretch(), Y(), Width() / screen.Stretch(), Height()};
}

void PlayPad::Customize(bool on) {
  move_.On(on);
  for (PadHandle& handle : resize_) handle.On(on);
}

void PlayPad::OnFingerDown(const engine::Touch& touch) {
  if (finger_) {
    otherFinger_ = touch.Pressed;
    otherTap_.Start(kTapTime);
  } else {
    finger_ = touch.Pressed;
    Gesture.OnPointerDown(ToUI(touch.Pressed));
  }
}

void PlayPad::OnDrag(const engine::Touch& touch) {
  if (touch.Pressed == finger_) Gesture.OnDrag(ToUI(touch.Now));
}

void PlayPad::OnFingerUp(const engine::Touch& touch) {
  if (touch.Pressed == finger_) {
    const auto& pads = PlayPads::Get();
    const bool plays = pads.LEFT.IsTouched() && pads.RIGHT.IsTouched();  // a tap meanwhile asks about no sign
    const Point place = ToUI(touch.Now);
    if (Gesture.OnPointerUp(place) && (plays || !ui::UIRoot::Get().Command.Explains(place))) Gesture.Tap();
  } else if (touch.Pressed == otherFinger_ && otherTap_.Enabled()) {
    otherTap_.Disable();
    Gesture.OnTapBeside();
  }
}

void PlayPad::OnFingerEnd(const engine::Touch& touch) {
  if (touch.Pressed != finger_) return;
  finger_.reset();
  Gesture.LetGo();
}

void PlayPads::Arrange(const Place& left, const Place& right, bool isLeftInFront) {
  LEFT.Choose(left);
  RIGHT.Choose(right);
  (isLeftInFront ? LEFT : RIGHT).BringToFront();
}

void PlayPads::Load(const Property_BinaryData& property) {
  Arrange({property.LeftPad_X, property.LeftPad_Y, property.LeftPad_W, property.LeftPad_H},
          {property.RightPad_X, property.RightPad_Y, property.RightPad_W, property.RightPad_H},
          property.LeftPad_L == 1);  // 1: it lies over the other
  FlickRatio(kLeastFlickRatio + static_cast<float>(property.FlickRatioVolume) / 100 * kFlickRatioRange);
}

void PlayPads::Save(Property_BinaryData& property) const {
  property.FlickRatioVolume = engine::Nearest((FlickRatio() - kLeastFlickRatio) / kFlickRatioRange * 100);
  property.LeftPad_X = LEFT.Chosen().X;
  property.LeftPad_Y = LEFT.Chosen().Y;
  property.LeftPad_W = LEFT.Chosen().Width;
  property.LeftPad_H = LEFT.Chosen().Height;
  property.LeftPad_L = IsLeftInFront() ? 1 : 0;
  property.RightPad_X = RIGHT.Chosen().X;
  property.RightPad_Y = RIGHT.Chosen().Y;
  property.RightPad_W = RIGHT.Chosen().Width;
  property.RightPad_H = RIGHT.Chosen().Height;
  property.RightPad_L = 1 - property.LeftPad_L;
}

/// Once, when the game begins: the player's input, which is built later than the pads, is there by then.
void PlayPads::Show() {
  LEFT.Visible(true);
  RIGHT.Visible(true);
  Input::Get().OnStopAutoClick.To<&PlayPads::StopAutoClick>(*this);
  Input::Get().OnBagOpen.To<&PlayPads::Forget>(*this);  // an early tap, offered again, would shut it
}

void PlayPads::Customize(bool on) {
  LEFT.Customize(on);
  RIGHT.Customize(on);
}

void PlayPads::FlickRatio(float ratio) {
  LEFT.Gesture.FlickRatio(ratio);
  RIGHT.Gesture.FlickRatio(ratio);
}

}  // namespace game::player

#include "kirie_fade.h"

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

class Curtain : public View {
 public:
  Curtain(UIRoot&, engine::Node& layer) : View(layer, "KirieFade") {
    Button.On(false);
    Button.OnClick.To<&Curtain::Event_Touch>(*this);
    Caption.Write("");
  }

  engine::TouchArea& Button = Get<engine::TouchArea>("Button");
  Text& Caption = Get<Text>("UI_GlyphText");
  bool IsTouched = false;
  float Length = 1;

 private:
  void Event_Touch(const engine::Touch&) { IsTouched = true; }
};

void KirieFade::Play(const char* way, float timeLength) {
  Curtain& curtain = Made();
  if (timeLength > 0) curtain.Length = timeLength;
  curtain.Play(way, curtain.Length);
}

void KirieFade::FadeColor(engine::Colour colour) {
  for (const char* side : {"Left", "Right", "Night"}) Made().Get(side).Tint(colour);
}

void KirieFade::Text(std::string_view text) {
  if (!window_) return;
  window_->Caption.Write(text);
  window_->State("ended", !text.empty());
}

void KirieFade::ActivateButton(bool active) {
  if (window_) window_->Button.On(active);
}

bool KirieFade::IsTouched() const { return window_ && window_->IsTouched; }

void KirieFade::ResetTouchFlag() {
  if (window_) window_->IsTouched = false;
}

}  // namespace GameSystem::UI

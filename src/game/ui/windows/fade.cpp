#include "fade.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/screen.h"

namespace game::ui {

void Fade::Hide() {
  fade_.Stop();
  Darken(0);
}

void Fade::Play(float seconds, float from, float to) {
  engine::LogInformation("Alpha : ", from, "=>", to);
  fade_.Start({.From = from, .To = to, .Length = seconds});
}

void Fade::HideInterface(float seconds) { interface_.Start({.From = 1, .To = 0, .Length = seconds}); }
void Fade::ShowInterface() { interface_.Start({.From = 1, .To = 1}); }  // at once, and no fade goes on

void Fade::FadeInterface(float alpha) {
  for (engine::Node* node = engine::Screen::Get().Interface.First(); node != &layer_; node = node->Next()) {
    const bool fades = interface_.Enabled();  // meanwhile, what was hidden stays so
    if (!fades) node->Visible(alpha > 0);
    node->Alpha(fades ? std::min(alpha, node->Alpha()) : alpha);
  }
}

void Fade::Darken(float alpha) {
  view_.Visible(alpha > 0);
  view_.Alpha(alpha);
}

class Curtain : public View {
 public:
  Curtain(UIRoot&, engine::Node& layer) : View(layer, "KirieFade") {
    for (const char* part : {"Left", "Right", "Night"}) Get(part).Tint({0, 0, 0, 255});
    button_.OnClick.To<&Curtain::OnTouch>(*this);
    Say("");
  }

  void Say(std::string_view text) {
    Get<Text>("UI_GlyphText").Write(text);
    State("ended", !text.empty());
    button_.On(!text.empty());
  }

  bool IsTouched = false;
  float Length = 1;

 private:
  void OnTouch(const engine::Touch&) { IsTouched = true; }

  engine::TouchArea& button_ = Get<engine::TouchArea>("Button");
};

void SwordCurtain::Play(const char* move, float seconds) {
  Curtain& curtain = Made();
  if (seconds > 0) curtain.Length = seconds;
  curtain.Play(move, curtain.Length);
}

void SwordCurtain::Say(std::string_view text) { Made().Say(text); }

bool SwordCurtain::IsTouched() const { return window_->IsTouched; }

}  // namespace game::ui

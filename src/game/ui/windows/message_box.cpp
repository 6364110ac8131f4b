#include "message_box.h"

#include "engine/tween.h"
#include "game/core/data_asset_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

constexpr float DISPLAY_TIME = 2.24f, kRise = 0.16f;

class Notice : public View {
 public:
  Notice(UIRoot&, engine::Node& layer) : View(layer, "MessageBox") {}

  void Display(std::string_view text) {
    CancelAll();
    Visible(true);
    Get<Text>("UI_GlyphText").Write(text);
    fade_.Start({.From = 0, .To = 1, .Length = kRise});
    rise_.Start({.From = -4, .To = 0, .Length = kRise, .Whole = true});
    After<&Notice::Hide>(DISPLAY_TIME);
  }

  void Hide() {
    CancelAll();
    Visible(false);
  }

 private:
  void Rise(float y) { Shift({0, y}); }

  engine::Tween fade_{*this, &engine::Node::Alpha};
  engine::Tween rise_{*this, &Notice::Rise};
};

/// The fountain's board hangs where notices lie. It tells them itself.
void MessageBox::Display(std::string_view text) {
  if (!ui_.FountainWindow.Tell(text)) Made().Display(text);
}

void MessageBox::Display(ENUM::TextID text) { Display(Data().GetTextTag(text)); }

void MessageBox::Hide() {
  if (window_) window_->Hide();
}

}  // namespace GameSystem::UI

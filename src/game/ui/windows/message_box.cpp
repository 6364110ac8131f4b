#include "message_box.h"

#include <algorithm>

#include "engine/tween.h"
#include "game/core/data_asset_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

constexpr float kRise = 0.16f;

class Notice : public View {
 public:
  Notice(UIRoot&, engine::Node& layer) : View(layer, "MessageBox") {}

  void Display(std::string_view text, float seconds) {
    CancelAll();
    Visible(true);
    const auto breaks = std::ranges::count(text, '\n');
    State("tall", breaks > 0);
    Get<Text>("UI_GlyphText").Write(text);
    fade_.Start({.From = 0, .To = 1, .Length = kRise});
    rise_.Start({.From = -4, .To = 0, .Length = kRise, .Whole = true});
    After<&Notice::Hide>(seconds * static_cast<float>(breaks + 1));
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

bool MessageBox::IsShown() const { return window_ && window_->Visible(); }

/// The fountain's board hangs where notices lie. It tells them itself.
void MessageBox::Display(std::string_view text, float seconds) {
  if (!ui_.FountainWindow.Tell(text)) Made().Display(text, seconds);
}

void MessageBox::Display(ENUM::TextID text, float seconds) { Display(Data().GetTextTag(text), seconds); }

}  // namespace GameSystem::UI

#include "first_ash_in_window.h"

#include "game/ui/widgets/landscape.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

class EmberPicture : public engine::Node {
 public:
  EmberPicture(UIRoot&, engine::Node& layer) : Node(layer) {}

 private:
  Landscape land_{*this, "embers"};
  View view_{land_.Line, "FirstAshInWindow"};
};

void FirstAshInWindow::Play(float seconds, float startAlpha, float endAlpha) {
  Made().Visible(true);
  fade_.Start({.From = startAlpha, .To = endAlpha, .Length = seconds});
}

void FirstAshInWindow::Hide() {
  fade_.Stop();
  if (window_) window_->Visible(false);
}

void FirstAshInWindow::Alpha(float alpha) {
  if (window_) window_->Alpha(alpha);
}

}  // namespace game::ui

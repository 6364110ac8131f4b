#include "guitar_window.h"

#include "game/phantom_object_root.h"
#include "game/player/view/player_view.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

void GuitarWindow::Display(std::string_view title, std::string_view count, engine::Colour noteColour) {
  View& view = Shown();
  view.Get<Text>("TITLE").Write(count);
  view.Get<Text>("CONTENT").Write(title);
  view.Get<Pic>("OnpuImage").Tone("steel", noteColour);
  Enable();
  OnFrame(0);
}

void GuitarWindow::Hide() {
  PassingView::Hide();
  Disable();
}

void GuitarWindow::OnStage() {
  Destroy();
  Disable();
}

void GuitarWindow::OnFrame(float) {
  const auto& hero = ui_.PhantomObject.View.Tween;
  view_->Follow(engine::Point{hero.ViewX(), hero.ViewY()});
}

}  // namespace game::ui

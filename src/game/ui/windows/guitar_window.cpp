#include "guitar_window.h"

#include "game/actor_root.h"
#include "game/player/view/player_view.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

void GuitarWindow::Show(std::string_view tune, std::string_view number, engine::Colour noteColour) {
  View& view = Shown();
  view.Get<Text>("TITLE").Write(number);
  view.Get<Text>("CONTENT").Write(tune);
  view.Get<Pic>("Note").Tone("steel", noteColour);
  Enable();
  OnFrame(0);
}

void GuitarWindow::Hide() {
  PassingView::Hide();
  Disable();
}

void GuitarWindow::OnStage() {
  Close();
  Disable();
}

void GuitarWindow::OnFrame(float) {
  const auto& hero = ui_.Actors.View.DrawnPlace;
  view_->Follow(engine::Point{hero.ViewX(), hero.ViewY()});
}

}  // namespace game::ui

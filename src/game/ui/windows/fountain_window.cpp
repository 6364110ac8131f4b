#include "fountain_window.h"

#include "game/names/text_id.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/widgets/view.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

void FountainWindow::OnStep() {
  const auto& fountain = Stage().Things.Fountain.Location;
  if (!fountain.IsAt(Player())) return Hide();
  sound::SE::Get().Play(EnumSE::SE003_OPEN_WINDOW);
  Shown().Follow(engine::Point{fountain.ViewX(), fountain.ViewY()});
  ui_.MessageBox.GiveWay();
}

bool FountainWindow::Tell(std::string_view notice, float seconds) {
  if (!IsShown()) return false;
  view_->Get<Text>("CONTENT").Write(notice);
  Cancel<&FountainWindow::TellOwnText>();
  After<&FountainWindow::TellOwnText>(seconds);
  return true;
}

void FountainWindow::TellOwnText() {
  if (view_) view_->Get<Text>("CONTENT").Write(TextID::TIP_CONTENT_FOUNTAIN);
}

}  // namespace game::ui

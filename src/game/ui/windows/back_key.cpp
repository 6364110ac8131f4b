#include "back_key.h"

#include "engine/application.h"
#include "engine/screen.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/names/text_id.h"
#include "game/player/input/input.h"
#include "game/sound/se.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/click_button.h"
#include "game/ui/widgets/view.h"
#include "game/ui/windows/delete_save_data.h"
#include "game/ui/windows/item_collection_detail.h"
#include "game/ui/windows/item_collection_menu.h"
#include "game/ui/windows/option_language.h"
#include "game/ui/windows/option_window.h"

namespace game::ui {

class QuitWindow : public View {
 public:
  QuitWindow(UIRoot& ui, engine::Node& layer) : View(layer, "AndroidBackButtonQuit"), ui_(ui) {
    yes_.OnClick.To<&QuitWindow::OnYes>(*this);
    cancel_.OnClick.To<&QuitWindow::OnCancel>(*this);
    sound::SE::Get().Play(EnumSE::SE003_OPEN_WINDOW);
    const bool isSaved = ui.Shared.SaveData.Scribe.Now() != engine::Scribe::State::Failed;
    if (!isSaved) Get<Text>("Text_MSG").Write(TextID::OPTION_QUIT_MSG_UNSAVED);
    State("unsaved", !isSaved);
  }

 private:
  void OnYes() { engine::Quit(); }

  void OnCancel() {
    sound::SE::Get().Play(EnumSE::SE033_TAP);
    ui_.BackKey.Close();
  }

  UIRoot& ui_;
  ClickButton yes_{Get<Button>("YES")};
  ClickButton cancel_{Get<Button>("CANCEL")};
};

bool BackKey::CloseFront() {
  if (IsOpen()) {
    Close();  // the question whether to quit
  } else if (ui_.DeleteSaveData.IsOpen()) {
    ui_.DeleteSaveData.Close();
  } else if (ui_.ItemCollectionMenu.IsOpen()) {
    ui_.ItemCollectionDetail.Close();
    ui_.ItemCollectionMenu.Close();
  } else if (ui_.OptionLanguage.IsOpen()) {
    ui_.OptionLanguage.Close();
  } else if (ui_.OptionWindow.IsOpen()) {
    ui_.OptionWindow.Close();
  } else {
    return player::Input::Get().CloseBag();
  }
  sound::SE::Get().Play(EnumSE::SE132_OPTION_WINDOW_CLOSE);
  return true;
}

void BackKey::OnFrame(float) {
  if (engine::Screen::Get().BackPressed() && !CloseFront()) Made();
}

}  // namespace game::ui

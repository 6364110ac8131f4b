#include "android_back_button_quit.h"

#include "engine/application.h"
#include "engine/screen.h"
#include "game/core/save/binary_save_data.h"
#include "game/core/singleton_root.h"
#include "game/names/enum_se.h"
#include "game/names/text_id.h"
#include "game/phantom_object_root.h"
#include "game/player/input/input_convert_manager.h"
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
    const bool isSaved = ui.Singleton.BinarySaveData.Scribe.Now() != engine::Scribe::State::Failed;
    if (!isSaved) Get<Text>("Text_MSG").Write(TextID::OPTION_QUIT_MSG_UNSAVED);
    State("unsaved", !isSaved);
  }

 private:
  void OnYes() { engine::Quit(); }

  void OnCancel() {
    sound::SE::Get().Play(EnumSE::SE033_TAP);
    ui_.AndroidBackButtonQuit.Destroy();
  }

  UIRoot& ui_;
  ClickButton yes_{Get<Button>("YES")};
  ClickButton cancel_{Get<Button>("CANCEL")};
};

bool AndroidBackButtonQuit::CloseFront() {
  if (IsCreated()) {
    Destroy();  // he stays
  } else if (ui_.DeleteSaveData.IsCreated()) {
    ui_.DeleteSaveData.Destroy();
  } else if (ui_.ItemCollectionMenu.IsCreated()) {
    ui_.ItemCollectionDetail.Clear();
    ui_.ItemCollectionMenu.Clear();
  } else if (ui_.OptionLanguage.IsShown()) {
    ui_.OptionLanguage.Clear();
  } else if (ui_.OptionWindow.IsShown()) {
    ui_.OptionWindow.Clear();
  } else {
    return ui_.PhantomObject.InputConvert.CloseInventory();
  }
  sound::SE::Get().Play(EnumSE::SE132_OPTION_WINDOW_CLOSE);
  return true;
}

void AndroidBackButtonQuit::OnFrame(float) {
  if (engine::Screen::Get().BackPressed() && !CloseFront()) Made();
}

}  // namespace game::ui

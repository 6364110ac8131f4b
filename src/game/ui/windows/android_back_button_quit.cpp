#include "android_back_button_quit.h"

#include "engine/application.h"
#include "engine/screen.h"
#include "game/core/singleton_root.h"
#include "game/phantom_object_root.h"
#include "game/sound/se.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/click_button.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

using SoundSystem::EnumSE;

class QuitWindow : public View {
 public:
  QuitWindow(UIRoot& ui, engine::Node& layer) : View(layer, "AndroidBackButtonQuit"), ui_(ui) {
    yes_.OnClick.To<&QuitWindow::Event_Yes>(*this);
    cancel_.OnClick.To<&QuitWindow::Event_Cancel>(*this);
    SoundSystem::SE::Get().ToPlay(EnumSE::SE003_OPEN_WINDOW);
    const bool isSaved = ui.Singleton.BinarySaveData.Scribe.Now() != engine::Scribe::State::Failed;
    if (!isSaved) Get<Text>("Text_MSG").Write(ENUM::TextID::OPTION_QUIT_MSG_UNSAVED);
    State("unsaved", !isSaved);
  }

 private:
  void Event_Yes() { engine::Quit(); }

  void Event_Cancel() {
    SoundSystem::SE::Get().ToPlay(EnumSE::SE033_TAP);
    ui_.AndroidBackButtonQuit.DestroyMold();
  }

  UIRoot& ui_;
  ClickButton yes_{Get<Button>("YES")};
  ClickButton cancel_{Get<Button>("CANCEL")};
};

bool AndroidBackButtonQuit::CloseFront() {
  if (IsCreated()) {
    DestroyMold();  // he stays
  } else if (ui_.DeleteSaveData.IsCreated()) {
    ui_.DeleteSaveData.DestroyMold();
  } else if (ui_.ItemCollectionMenu.IsCreated()) {
    ui_.ItemCollectionDetail.SetDestroy();
    ui_.ItemCollectionMenu.SetDestroy();
  } else if (ui_.OptionLanguage.IsVisualized()) {
    ui_.OptionLanguage.SetDestroy();
  } else if (ui_.OptionWindow.IsVisualized()) {
    ui_.OptionWindow.SetDestroy();
  } else {
    return ui_.PhantomObject.InputConvert.CloseInventory();
  }
  SoundSystem::SE::Get().ToPlay(EnumSE::SE132_OPTION_WINDOW_CLOSE);
  return true;
}

void AndroidBackButtonQuit::OnFrame(float) {
  if (engine::Screen::Get().BackPressed() && !CloseFront()) Made();
}

}  // namespace GameSystem::UI

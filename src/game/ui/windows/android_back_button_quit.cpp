#include "android_back_button_quit.h"

#include "engine/application.h"
#include "engine/screen.h"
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

void AndroidBackButtonQuit::OnFrame(float) {
  if (engine::Screen::Get().BackPressed()) Made();
}

}  // namespace GameSystem::UI

#include "delete_save_data.h"

#include "engine/application.h"
#include "engine/learnt_names.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/names/text_id.h"
#include "game/sound/se.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/click_button.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

constexpr float kHold = 5;  // seconds

class DeleteWindow : public View {
 public:
  DeleteWindow(UIRoot& ui, engine::Node& layer) : View(layer, "DeleteSaveData"), ui_(ui) {
    auto& yes = Get<Button>("YES").Touch;
    yes.OnPress.To<&DeleteWindow::OnFingerDown>(*this);
    yes.OnRelease.To<&DeleteWindow::OnFingerUp>(*this);
    yes.OnEnd.To<&DeleteWindow::OnFingerEnd>(*this);
    cancel_.OnClick.To<&DeleteWindow::OnCancel>(*this);
    Fill(0);
    sound::SE::Get().Play(EnumSE::SE003_OPEN_WINDOW);
  }

 private:
  void OnFingerDown(const engine::Touch&) { hold_.Start({.From = 0, .To = 1, .Length = kHold}); }

  void OnFingerUp(const engine::Touch&) {
    if (!hold_.Enabled() && ui_.Shared.SaveData.Erase()) engine::Quit();  // otherwise the window stays
  }

  void OnFingerEnd(const engine::Touch&) {
    Say("OPTION_QUIT_YES");
    hold_.Stop();
    Fill(0);
  }

  void OnCancel() {
    sound::SE::Get().Play(EnumSE::SE033_TAP);
    ui_.DeleteSaveData.Close();
  }

  void Say(std::string_view text) { word_.Write(engine::Named<TextID>(text)); }

  /// Uncovers the red face from left to right.
  void Fill(float share) {
    const engine::Point half = fill_.Size() * 0.5f;
    fill_.Mask(engine::Box{-half.x, -half.y, half.x * (2 * share - 1), half.y});
    if (share == 1) Say("MSG_LET_GO");
  }

  UIRoot& ui_;
  Paper& fill_ = Get<Paper>("FillImage");
  Text& word_ = Get<Text>("Text_YES");
  ClickButton cancel_{Get<Button>("CANCEL")};
  engine::Tween hold_{*this, &DeleteWindow::Fill};
};

void DeleteSaveData::Show() { Made(); }

}  // namespace game::ui

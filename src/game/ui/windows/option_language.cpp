#include "option_language.h"

#include <deque>

#include "game/core/data_asset_root.h"
#include "game/core/language.h"
#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/names/text_id.h"
#include "game/sound/se.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/push_button.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

static std::string InBrackets(SystemLanguage language) { return "[" + std::string(CodeOf(language)) + "]"; }

class LanguageWindow : public View {
 public:
  LanguageWindow(UIRoot& ui, engine::Node& layer) : View(layer, "OptionLanguage"), ui_(ui) {
    int index = 0;
    for (const Language& language : Languages()) buttons_.emplace_back(*this, language, index++);
    close_.OnClick.To<&LanguageWindow::OnClose>(*this);
    close_.Show();
    ShowChoice();
  }

  void Choose(SystemLanguage language) {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    ChosenLanguage(language);
    ShowChoice();
    ui_.Shared.SaveData.RequestSave();
  }

 private:
  class LanguageButton {
   public:
    LanguageButton(LanguageWindow& window, const Language& language, int index)
        : window_(window), language_(language.ID), button_(window.Get<Button>("LanguageButton", index)) {
      window.Get<Text>("Label", index).Write(language.Name + " " + InBrackets(language_));
      window.Get("LanguageButton", index).Visible(true);
      button_.OnClick.To<&LanguageButton::OnTap>(*this);
      button_.Show();
    }

    void ShowChoice() { button_.Chosen(language_ == ChosenLanguage()); }

   private:
    void OnTap() { window_.Choose(language_); }

    LanguageWindow& window_;
    SystemLanguage language_;
    PushButton button_;
  };

  void ShowChoice() {
    Get<Text>("TextTitle").Write(Layout::Get().Data.TextOf(TextID::LANG_OPTION_TITLE) + InBrackets(ChosenLanguage()));
    for (LanguageButton& button : buttons_) button.ShowChoice();
  }

  void OnClose() {
    sound::SE::Get().Play(EnumSE::SE062_OPTION_SELECT);
    ui_.OptionLanguage.Close();
  }

  UIRoot& ui_;
  std::deque<LanguageButton> buttons_;
  PushButton close_{Get<Button>("Close")};
};

void OptionLanguage::Show() { Made(); }

}  // namespace game::ui

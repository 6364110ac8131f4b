#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/push_button.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// Opens the options, and tells when the game was saved, and as long as it can't be.
class OptionToggle : public Feature, public engine::Component {
 public:
  explicit OptionToggle(UIRoot& ui);

  void Show();
  void SaveGame();  ///< a save point; the notice comes when it is written, and not at all when that fails

 private:
  void OnFrame(float seconds) override;
  void OnTap();
  void ShowIcon();
  void HideNotice() { view_.Get("TextSave").Visible(false); }
  void TryAgain();

  View view_{layer_, "OptionToggle"};
  PushButton button_{view_.Get<Button>("UI_PushButton")};
  bool isAsked_ = false;  // whether the game is saved
  bool isTrying_ = false;
};

}  // namespace game::ui

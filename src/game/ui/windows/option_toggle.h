#pragma once

#include "game/ui/feature.h"
#include "game/ui/widgets/push_button.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// The button of the options. Beside it stands for a moment that the game was saved, or, as long as that is so, that it
/// can't be saved.
class OptionToggle : public Feature, public engine::Component {
 public:
  explicit OptionToggle(UIRoot& ui);

  void Show();
  void SaveGame();  ///< the notice comes when all is written

 private:
  void OnFrame(float seconds) override;
  void OnTap();
  void ShowIcon();
  void HideNotice() { view_.Get("TextSave").Visible(false); }
  void TryAgain();

  View view_{layer_, "OptionToggle"};
  PushButton button_{view_.Get<Button>("UI_PushButton")};
  bool hasNews_ = false;   // the notice is still to come
  bool isTrying_ = false;  // after a failure it will try again
};

}  // namespace game::ui

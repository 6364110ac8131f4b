#pragma once

#include "game/ui/widgets/click_button.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// Takes the place of the game when it can't begin, and says why. A tap ends the program.
class StartFailure : public engine::Component {
 public:
  StartFailure(const DataRoot& data, TextID why);

  void EndAfter(float seconds) { After<&StartFailure::OnEnd>(seconds); }

 private:
  void OnEnd();

  Layout layout_;
  View view_;
  ClickButton sheet_{view_.Get<Button>("UI_Image")};
};

}  // namespace game::ui

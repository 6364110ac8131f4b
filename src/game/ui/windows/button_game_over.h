#pragma once

#include "game/forward.h"
#include "game/ui/feature.h"

namespace game::ui {

class GameOverButton;

/// One of the two ways on after a death: once more, or home.
class Button_GameOver : public PassingFeature<GameOverButton> {
 public:
  void Display();
  void Hide();
  void OnStage() override { Destroy(); }

 protected:
  Button_GameOver(UIRoot& ui, const char* name, ActionKey key) : PassingFeature(ui), name_(name), key_(key) {}

 private:
  const char* name_;
  ActionKey key_;
};

struct Button_GameOver_Retry : Button_GameOver {
  explicit Button_GameOver_Retry(UIRoot& ui);
};
struct Button_GameOver_Recall : Button_GameOver {
  explicit Button_GameOver_Recall(UIRoot& ui);
};

}  // namespace game::ui

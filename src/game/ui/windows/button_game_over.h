#pragma once

#include "game/forward.h"
#include "game/ui/feature.h"

namespace game::ui {

class GameOverButton;

/// One of the two ways on after a death: once more, or home.
class Button_GameOver : public PassingFeature<GameOverButton> {
 public:
  Button_GameOver(UIRoot& ui, const char* name, ActionKey key) : PassingFeature(ui), name_(name), key_(key) {}

  void Display();
  void Hide();
  void OnStage() override { Destroy(); }

 private:
  const char* name_;
  ActionKey key_;
};

}  // namespace game::ui

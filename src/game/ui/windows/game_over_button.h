#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// One of two buttons after the hero's death: to try again, or to go home.
class GameOverButton : public PassingFeature<class GameOverKey> {
 public:
  void Show();
  void Hide();
  void OnStage() override { Close(); }

 protected:
  GameOverButton(UIRoot& ui, const char* name, ActionKey key) : PassingFeature(ui), name_(name), key_(key) {}

 private:
  const char* name_;
  ActionKey key_;
};

struct RetryButton : GameOverButton {
  explicit RetryButton(UIRoot& ui);
};
struct HomeButton : GameOverButton {
  explicit HomeButton(UIRoot& ui);
};

}  // namespace game::ui

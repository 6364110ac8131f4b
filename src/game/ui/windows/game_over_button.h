#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// One of two buttons after the hero's death: to try again, or to go home. It counts wherever the finger is lifted.
class GameOverButton : public PassingFeature<class GameOverKey> {
 public:
  void Show();
  void Hide();
  void OnStage() override { Close(); }

 protected:
  GameOverButton(UIRoot& ui, const player::Inventory& bag, const char* name, ActionKey key)
      : PassingFeature(ui), bag_(bag), name_(name), key_(key) {}

 private:
  const player::Inventory& bag_;
  const char* name_;
  ActionKey key_;
};

struct RetryButton : GameOverButton {
  RetryButton(UIRoot& ui, const player::Inventory& bag);
};
struct HomeButton : GameOverButton {
  HomeButton(UIRoot& ui, const player::Inventory& bag);
};

}  // namespace game::ui

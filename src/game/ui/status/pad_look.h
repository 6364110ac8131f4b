#pragma once

#include "game/player/input/play_pad.h"
#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

/// How a play pad is seen: a quiet frame for the thumb, with handles while the options are open.
class PadLook : public View {
 public:
  using PlayPad = World2D::PhantomObject::Player::Input::PlayPad;

  explicit PadLook(PlayPad& pad);

 private:
  void OnFrame(float seconds) override;
  void Fit();

  const PlayPad& pad_;
  Paper& frame_ = Get<Paper>("UI_Window");
};

}  // namespace GameSystem::UI

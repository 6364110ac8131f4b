#pragma once

#include "command_signs.h"
#include "game/player/input/play_pad.h"

namespace game::ui {

/// How a play pad is seen: a quiet frame for the thumb, with handles while the options are open.
class PadLook : public View {
 public:
  using PlayPad = player::PlayPad;

  PadLook(PlayPad& pad, float way);  ///< where a tap leads: 1 ahead, -1 back

  bool IsTouched() const { return pad_.IsTouched(); }

 private:
  void OnFrame(float seconds) override;
  void Fit();

  const PlayPad& pad_;
  Paper& frame_ = Get<Paper>("UI_Window");
};

/// While a scene goes on in which he can only watch, what his thumbs could do fades. An hourglass answers them.
class ThumbRest : private engine::Component {
 public:
  ThumbRest(const player::PlayerParts& player, PadLook& left, PadLook& right, CommandSigns& command)
      : player_(player), left_(left), right_(right), command_(command) {
    Enable();
  }

 private:
  class Answer : public View {
   public:
    explicit Answer(PadLook& look) : View(*look.Parent(), "WaitHint"), look_(look) { Visible(false); }

    void Look(bool watches);

   private:
    const PadLook& look_;
    bool isTouched_ = false;
  };

  void OnFrame(float seconds) override;

  const player::PlayerParts& player_;
  PadLook& left_;
  PadLook& right_;
  CommandSigns& command_;
  Answer leftAnswer_{left_}, rightAnswer_{right_};
  float watched_ = 0;  // seconds
  float seen_ = 1;
};

}  // namespace game::ui

#pragma once

#include "command_signs.h"
#include "game/player/input/play_pad.h"

namespace game::ui {

/// What is seen of a play pad, on which a thumb steers the hero: a faint frame, with handles while the options are
/// open.
class PadLook : public View {
 public:
  using PlayPad = player::PlayPad;

  PadLook(PlayPad& pad, float way);  ///< where its arrow points: 1 to the right, -1 to the left

  bool IsTouched() const { return pad_.IsTouched(); }

 private:
  void OnFrame(float seconds) override;
  void Fit();

  const PlayPad& pad_;
  Paper& frame_ = Get<Paper>("UI_Window");
};

/// Fades out both pads and the command signs while the player can only watch. If he touches a pad then, an hourglass
/// shows there that he has to wait.
class ThumbRest : private engine::Component {
 public:
  ThumbRest(const player::PlayerParts& player, PadLook& left, PadLook& right, CommandSigns& command)
      : player_(player), left_(left), right_(right), command_(command) {
    Enable();
  }

 private:
  class Hourglass : public View {  // not part of the pad, which has faded out by then
   public:
    explicit Hourglass(PadLook& pad) : View(*pad.Parent(), "WaitHint"), pad_(pad) { Visible(false); }

    void Follow(bool hasToWait);

   private:
    const PadLook& pad_;
    bool isTouched_ = false;
  };

  void OnFrame(float seconds) override;

  const player::PlayerParts& player_;
  PadLook& left_;
  PadLook& right_;
  CommandSigns& command_;
  Hourglass leftGlass_{left_}, rightGlass_{right_};
  float watched_ = 0;  // for so many seconds the player can only watch
  float alpha_ = 1;
};

}  // namespace game::ui

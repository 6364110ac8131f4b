#pragma once

#include "engine/screen.h"
#include "game/core/save/binary_save_data.h"
#include "game/flow/adverts.h"
#include "game/flow/facilitator_manager.h"
#include "game/player/input/play_pad.h"
#include "game/ui/status/command_manager.h"
#include "game/ui/status/first_steps.h"
#include "game/ui/status/pad_look.h"
#include "game/ui/ui_root.h"
#include "game/world/world_2d_root.h"
#include "singleton_root.h"

namespace game {

/// The whole game: what outlives a stage, the world, what lies over it, and the flow that leads through it.
class ComponentRoot {
 public:
  explicit ComponentRoot(const DataRoot& data);

  SingletonRoot Singleton;
  world::World2DRoot World2D;
  ui::Voice Voice{engine::Screen::Get().Interface, Singleton.BinarySaveData.Scribe, UI, [this] { return IsPlaying(); }};
  /// Under all that lies over the world.
  player::Button_PlayPad PlayPad{engine::Screen::Get().Interface};
  ui::UIRoot UI;
  ui::PadLook LeftPad{PlayPad.LEFT, -1};
  ui::PadLook RightPad{PlayPad.RIGHT, 1};
  ui::ThumbRest ThumbRest{World2D.PhantomObject.Player, LeftPad, RightPad, UI.Command};
  ui::FirstSteps FirstSteps{UI, PlayPad, Voice};
  flow::Interstitial AdvertService;
  flow::AdsView Adverts{AdvertService};
  flow::FacilitatorManager Flow{*this};

 private:
  void ConnectProperty();
  bool IsPlaying() const;
};

}  // namespace game

#pragma once

#include "engine/screen.h"
#include "game/core/save/save_data.h"
#include "game/flow/adverts.h"
#include "game/flow/flow_root.h"
#include "game/ui/status/first_steps.h"
#include "game/ui/status/pad_look.h"
#include "game/world/world_root.h"
#include "shared_root.h"

namespace game {

/// The whole game: what outlives a stage, the world, what lies over it, and the flow that leads through it.
class GameRoot {
 public:
  explicit GameRoot(const DataRoot& data);

  SharedRoot Shared;
  world::WorldRoot World;
  ui::Voice Voice{engine::Screen::Get().Interface, Shared.SaveData.Scribe, UI, [this] { return IsPlaying(); }};
  /// Under all that lies over the world.
  player::PlayPads PlayPads{engine::Screen::Get().Interface};
  ui::UIRoot UI;
  ui::PadLook LeftPad{PlayPads.LEFT, -1};
  ui::PadLook RightPad{PlayPads.RIGHT, 1};
  ui::ThumbRest ThumbRest{World.Actors.Player, LeftPad, RightPad, UI.Command};
  ui::FirstSteps FirstSteps{UI, PlayPads, Voice};
  flow::Interstitial AdvertService;
  flow::AdsView Adverts{AdvertService};
  flow::FlowRoot Flow{*this};

 private:
  void ConnectSettings();
  bool IsPlaying() const;
};

}  // namespace game

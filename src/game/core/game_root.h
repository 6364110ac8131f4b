#pragma once

#include <memory>

#include "engine/screen.h"
#include "game/core/save/save_data.h"
#include "game/flow/adverts.h"
#include "game/flow/flow_root.h"
#include "game/player/input/play_pad.h"
#include "game/ui/status/voice.h"
#include "game/ui/ui_root.h"
#include "game/world/world_root.h"
#include "shared_root.h"

namespace game {

/// The whole game: the world, the interface over it, and the flow that leads through the game.
class GameRoot {
 public:
  explicit GameRoot(const DataRoot& data);

  SharedRoot Shared;
  world::WorldRoot World;
  /// Built before the pads and the interface, it lies behind them, and gets only the taps that they leave.
  ui::Voice Voice{engine::Screen::Get().Interface, Shared.SaveData.Scribe, UI, [this] { return IsPlaying(); }};
  player::PlayPads PlayPads{engine::Screen::Get().Interface};  ///< built before the interface, which lies over it
  ui::UIRoot UI;

 private:
  struct Pads;
  const std::shared_ptr<Pads> pads_;

 public:
  flow::Interstitial AdvertService;
  flow::AdsView Adverts{AdvertService};
  flow::FlowRoot Flow{*this};

 private:
  void ConnectSettings();
  bool IsPlaying() const;
};

}  // namespace game

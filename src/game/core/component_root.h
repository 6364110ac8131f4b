#pragma once

#include "engine/screen.h"
#include "game/flow/adverts.h"
#include "game/flow/facilitator_manager.h"
#include "game/player/input/play_pad.h"
#include "game/ui/status/first_steps.h"
#include "game/ui/status/pad_look.h"
#include "game/ui/ui_root.h"
#include "game/world/world_2d_root.h"
#include "singleton_root.h"

namespace GameSystem {

/// The whole game: what outlives a stage, the world, what lies over it, and the flow that leads through it.
class ComponentRoot {
 public:
  explicit ComponentRoot(const DataAsset::Root& data);

  Singleton::SingletonRoot Singleton;
  World2D::World2DRoot World2D;
  UI::Voice Voice{engine::Screen::Get().Interface, Singleton.BinarySaveData.Scribe, UI, [this] { return IsPlaying(); }};
  /// Under all that lies over the world.
  World2D::PhantomObject::Player::Input::Button_PlayPad PlayPad{engine::Screen::Get().Interface};
  UIRoot UI;
  UI::PadLook LeftPad{PlayPad.LEFT, -1};
  UI::PadLook RightPad{PlayPad.RIGHT, 1};
  UI::ThumbRest ThumbRest{World2D.PhantomObject.Player, LeftPad, RightPad, UI.Command};
  UI::FirstSteps FirstSteps{UI, PlayPad, Voice};
  AdsView::Interstitial AdvertService;
  AdsView::AdsView Adverts{AdvertService};
  Facilitator::FacilitatorManager Flow{*this};

 private:
  void ConnectProperty();
  bool IsPlaying() const;
};

}  // namespace GameSystem

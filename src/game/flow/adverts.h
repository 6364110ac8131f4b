#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::flow {

/// A service that shows adverts over the whole screen. This one has none, and stands in until a real one is derived.
class Interstitial {
 public:
  enum class State { Loading, Loaded, Failed };

  virtual ~Interstitial() = default;
  virtual bool IsReady() const { return false; }  ///< it has started
  virtual void Initialize() {}  ///< starts it, which may take a while; asked again, it goes on with that
  virtual void Load() {}
  virtual State LoadState() const { return State::Failed; }
  virtual void Show() {}
};

/// Shows an advert now and then as the player goes through a door to another stage. A warp has none.
class AdsView : engine::Component {
 public:
  explicit AdsView(Interstitial& service);

  /// Whether it is time for an advert before this stage. If so, the next one comes only after a while, even if
  /// this one can't be shown.
  bool Offer(const DataAsset_Stage& next);
  void ShowAdvert();
  bool IsShowing() const { return Enabled(); }

 private:
  enum class Step { LOAD, WAIT, SHOW };

  void OnFrame(float seconds) override;

  Interstitial& service_;
  engine::CountTimer rest_;  // no advert comes while it runs
  int offers_ = 0;
  Step step_ = Step::LOAD;
  int waitedFrames_ = 0;
};

}  // namespace game::flow

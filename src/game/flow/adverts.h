#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::flow {

/// A service that shows adverts over the whole screen. There is none on a computer: it is never ready.
class Interstitial {
 public:
  enum class State { Loading, Loaded, Failed };

  virtual ~Interstitial() = default;
  virtual bool IsReady() const { return false; }
  virtual void Initialize() {}
  virtual void Load() {}
  virtual State LoadState() const { return State::Failed; }
  virtual void Show() {}
};

/// Offers an advert now and then between two stages, and never keeps anybody waiting for long.
class AdsView : engine::Component {
 public:
  explicit AdsView(Interstitial& service);

  /// Whether an advert comes before this stage. From then on there is none for a while.
  bool Offer(const DataAsset_Stage& next);

  bool IsResting() const { return rest_.Enabled(); }
  void LengthenRest();
  void ShowAdvert();
  bool IsShowing() const { return Enabled(); }

 private:
  enum class Step { LOAD, WAIT, SHOW };

  void OnFrame(float seconds) override;

  Interstitial& service_;
  engine::CountTimer rest_;
  int showCount_ = 0;
  Step step_ = Step::LOAD;
  int waited_ = 0;  // frames
};

}  // namespace game::flow

#include "adverts.h"

#include "game/core/data_asset_stage.h"

namespace game::flow {

namespace {

constexpr float kRest[] = {150, 360, 480};  // seconds before the first, the second, and each later advert
constexpr int kMostWaitedFrames = 600;      // for the service

}  // namespace

AdsView::AdsView(Interstitial& service) : service_(service) {
  rest_.Start(kRest[0]);
  service_.Initialize();
}

bool AdsView::Offer(const DataAsset_Stage& next) {
  if (rest_.Enabled() || next.IGNORE_AD_FIELD) return false;
  offers_ = std::min(offers_ + 1, 2);
  rest_.Start(kRest[offers_]);
  return true;
}

void AdsView::ShowAdvert() {
  if (!service_.IsReady()) return service_.Initialize();
  step_ = Step::LOAD;
  waitedFrames_ = 0;
  Enable();
}

void AdsView::OnFrame(float) {
  switch (step_) {
    case Step::LOAD:
      service_.Load();
      step_ = Step::WAIT;
      break;
    case Step::WAIT:
      if (service_.LoadState() == Interstitial::State::Loaded) {
        step_ = Step::SHOW;
      } else if (service_.LoadState() == Interstitial::State::Failed || ++waitedFrames_ == kMostWaitedFrames) {
        Disable();
      }
      break;
    case Step::SHOW:
      service_.Show();  // it covers the game until it is closed: nobody waits for that
      Disable();
      break;
  }
}

}  // namespace game::flow

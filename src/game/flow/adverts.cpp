#include "adverts.h"

#include "game/core/data_asset_stage.h"

namespace game::flow {

namespace {

constexpr float kCoolDown[] = {150, 360, 480};  // seconds: from the start, after the first advert, after all others
constexpr int kMostWaiting = 600;               // frames

}  // namespace

AdsView::AdsView(Interstitial& service) : service_(service) {
  rest_.Start(kCoolDown[0]);
  service_.Initialize();
}

bool AdsView::Offer(const DataAsset_Stage& next) {
  if (IsResting() || next.IGNORE_AD_FIELD) return false;
  LengthenRest();
  return true;
}

void AdsView::LengthenRest() {
  showCount_ = std::min(showCount_ + 1, 2);
  rest_.Start(kCoolDown[showCount_]);
}

void AdsView::ShowAdvert() {
  if (!service_.IsReady()) return service_.Initialize();
  step_ = Step::LOAD;
  waited_ = 0;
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
      } else if (service_.LoadState() == Interstitial::State::Failed || ++waited_ == kMostWaiting) {
        Disable();
      }
      break;
    case Step::SHOW:
      service_.Show();
      Disable();
      break;
  }
}

}  // namespace game::flow

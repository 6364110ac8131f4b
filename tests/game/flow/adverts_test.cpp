#include "game/flow/adverts.h"

#include <gtest/gtest.h>

#include "game/core/data_asset_stage.h"

using namespace game;

namespace {

using flow::AdsView;

struct Service : flow::Interstitial {
  bool IsReady() const override { return true; }
  State LoadState() const override { return Answer; }
  void Show() override { ++Shown; }

  State Answer = State::Loading;
  int Shown = 0;
};

TEST(AdvertsTest, OneIsOfferedNowAndThenAndKeepsNobodyWaiting) {
  engine::Loop loop;
  Service service;
  AdsView adverts(service);
  const DataAsset_Stage stage;
  const DataAsset_Stage quiet{.IGNORE_AD_FIELD = true};
  const auto waitFor = [&](float seconds) { loop.Frame(seconds); };

  waitFor(149);
  EXPECT_FALSE(adverts.Offer(stage));
  waitFor(2);
  EXPECT_FALSE(adverts.Offer(quiet));
  EXPECT_TRUE(adverts.Offer(stage));
  waitFor(359);
  EXPECT_FALSE(adverts.Offer(stage));
  waitFor(2);
  EXPECT_TRUE(adverts.Offer(stage));
  waitFor(470);
  EXPECT_FALSE(adverts.Offer(stage)) << "from the third on they are rarer";

  adverts.ShowAdvert();
  for (int frame = 0; frame < 601; ++frame) loop.Frame(1 / 60.f);
  EXPECT_FALSE(adverts.IsShowing()) << "no answer for ten seconds";
  EXPECT_EQ(service.Shown, 0);

  service.Answer = Service::State::Loaded;
  adverts.ShowAdvert();
  for (int frame = 0; frame < 3; ++frame) loop.Frame(1 / 60.f);
  EXPECT_EQ(service.Shown, 1);
}

}  // namespace

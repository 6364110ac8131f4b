#include "meal.h"

#include "engine/random.h"
#include "game/core/measures.h"
#include "game/paper/effect_plan.h"
#include "game/paper/kit.h"
#include "game/sound/se.h"

namespace game::player::view {

namespace {

constexpr float kBetween = 0.16f;  // seconds between two hops, or two flakes
constexpr float kHands = 8;        // so far ahead of the player

}  // namespace

ItemInHands::ItemInHands(engine::Node& player)
    : hop_(player, {kHands, 0}), item_(hop_, "OverViewItem", {}, kPlayerDepth - 100) {}

void ItemInHands::Show(std::string_view icon, float shiftX, float shiftY, float angle) {
  Rest();
  item_.Place({shiftX, shiftY});
  item_.Rotation(angle);
  item_.Item(paper::Kit::Get().Icon("item", icon));
  item_.Show("SHOW", 0);
}

void ItemInHands::Chew(float seconds) {
  constexpr int kChews = 7;
  Enable();
  // The last one comes just before the end.
  for (int i = 0; i < kChews; ++i) After<&ItemInHands::SoundChew>(static_cast<float>(i) * seconds / (kChews - 0.5f));
}

void ItemInHands::SoundChew() { sound::SE::Get().Play(EnumSE::SE096_EAT_CHEW); }

void ItemInHands::Rest() {
  timer_ = 0;
  Disable();
  CancelAll();
}

void ItemInHands::OnFrame(float seconds) {
  timer_ += seconds;
  if (timer_ < kBetween) return;
  timer_ = 0;
  hop_.Y(hop_.Y() > 0 ? 0.f : 1.f);
}

void ItemInHands::Hide() {
  Rest();
  item_.Stop();
}

SootFlakes::Flake::Flake(engine::Node& player)
    : Place(player, {}, kEffectDepth),
      Picture(Place, "MogMogPerticle"),
      CurveX(Picture.Plan().Curve("CurveX")),
      CurveY(Picture.Plan().Curve("CurveY")) {
  Place.Alpha(0);
  Picture.Show("FLAKE", 0);
}

void SootFlakes::Flake::Fly() {
  constexpr float kTime = 0.32f;
  constexpr engine::Point kTargets[] = {{-16, 3}, {0, 16}, {16, 3},  {-10, 6}, {10, 6},
                                        {-7, 9},  {7, 13}, {-4, 12}, {4, 12}};
  const engine::Point target = kTargets[engine::Random(std::size(kTargets))];
  X.Start({.To = target.x, .Length = kTime, .Along = &CurveX, .Whole = true});
  Y.Start({.To = target.y, .Length = kTime, .Along = &CurveY, .Whole = true});
  Alpha.Start({.From = 1, .To = 0, .Length = kTime});
}

SootFlakes::SootFlakes(engine::Node& player) {
  constexpr int kFlakes = 4;
  for (int i = 0; i < kFlakes; ++i) flakes_.emplace_back(player);
}

void SootFlakes::Toggle(bool on) {
  if (on) {
    Enable();
  } else {
    Disable();
  }
}

void SootFlakes::OnFrame(float seconds) {
  timer_ += seconds;
  if (timer_ < kBetween) return;
  timer_ = 0;
  flakes_[next_].Fly();
  next_ = (next_ + 1) % flakes_.size();
}

}  // namespace game::player::view

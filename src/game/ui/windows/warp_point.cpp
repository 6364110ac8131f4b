#include "warp_point.h"

#include <cmath>

#include "game/names/stage.h"
#include "game/sound/se.h"

namespace game::ui {

using engine::Point;

constexpr engine::Colour kUnknown{74, 70, 88, 255}, kPaper{247, 235, 218, 255};

void Road::Fill(float share) {
  if (share == share_) return;
  share_ = share;
  ForgetCut();
}

void Road::Cut(engine::Mesh& mesh, float soft) const {
  constexpr float kHalf = 0.8f;
  float whole = 0;
  for (std::size_t i = 1; i < way_.size(); ++i) whole += engine::Length(way_[i] - way_[i - 1]);
  const auto draw = [&](float length, engine::Colour colour) {
    for (std::size_t i = 1; i < way_.size() && length > 0; ++i) {
      const Point from = way_[i - 1], way = way_[i] - from;
      const float far = engine::Length(way);
      const Point along = way * (kHalf / far), across{-along.y, along.x};
      const Point to = from + way * std::min(1.f, length / far);
      engine::Cut(mesh, {{from - along + across, to + along + across, to + along - across, from - along - across}},
                  colour, soft);
      length -= far;
    }
  };
  draw(whole, kUnknown);
  draw(whole * share_, kPaper);
}

static LayoutPart PictureOf(std::string_view sprite, float size) {
  return {.Kind = "pic", .Numbers = {size}, .Words = {std::string(sprite)}, .Options = {{"line", "0"}}};
}

WarpPoint::WarpPoint(engine::Node& roads, engine::Node& points, const LayoutPart& told)
    : stage_(engine::MemberOf<game::Stage>(told.Name).value()),
      road_(roads, told),
      off_(points, PictureOf("warp-off", 1.2f), told.Spot(0)),
      on_(points, PictureOf("warp-on", 1), told.Spot(0)),
      sign_(points, PictureOf(told.Words.at(0), 0.9f), told.Spot(0)),
      area_(points, {15, 15}, told.Spot(0)) {
  area_.OnClick.To<&WarpPoint::OnTap>(*this);
  link_.OnEnd.To<&WarpPoint::OnLinked>(*this);
}

void WarpPoint::Show(bool remembered, bool isHere) {
  if (!link_.Enabled()) {  // a road that grows goes on
    ShowIcon(remembered);
    road_.Fill(remembered ? 1 : 0);
  }
  const Layout& layout = Layout::Get();
  on_.Tone("thing", layout.ColourOf(isHere ? "ember" : "paper"));
  sign_.Tone("ink", layout.ColourOf(isHere ? "paper" : "night"));
}

void WarpPoint::ShowIcon(bool remembered) {
  off_.Visible(!remembered);
  on_.Visible(remembered);
  sign_.Visible(remembered);
}

void WarpPoint::GrowRoad(float seconds) {
  ShowIcon(false);
  road_.Fill(0);
  link_.Start(seconds);
  Enable();
}

void WarpPoint::OnFrame(float seconds) {
  constexpr float kChew = 0.1f;  // seconds from one sound to the next
  road_.Fill(link_.Share());
  sound_ += seconds;
  if (sound_ < kChew) return;
  sound_ = 0;
  sound::SE::Get().Play(EnumSE::SE096_EAT_CHEW);
}

void WarpPoint::OnLinked() {
  Disable();
  road_.Fill(1);
  ShowIcon(true);
  sound::SE::Get().Play(EnumSE::SE048_INJECTION_POPUP_EAR);
}

}  // namespace game::ui

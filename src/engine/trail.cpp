#include "trail.h"

#include "canvas.h"

namespace engine {

void Trail::OnFrame(float seconds) {
  for (Mark& mark : marks_) mark.age += seconds;
  std::erase_if(marks_, [this](const Mark& mark) { return mark.age > seconds_; });
  const Point place = WorldPlace();
  if (marks_.empty() || marks_.back().place != place) marks_.push_back({place, 0});
}

void Trail::Draw(Canvas& canvas, const Matrix& /*place*/, Colour tint) const {
  ribbon_.clear();
  std::array<Point, 4> before;  // the last cut across the ribbon: soft edge, face, soft edge
  bool begun = false;
  for (std::size_t i = 0; i < marks_.size(); ++i) {
    const Mark& mark = marks_[i];
    const Point way = marks_[std::min(i + 1, marks_.size() - 1)].place - marks_[i == 0 ? 0 : i - 1].place;
    const float length = Length(way);
    if (length == 0) continue;
    const Point side = Point{-way.y, way.x} * (1 / length);
    const float half = width_ / 2 * (1 - mark.age / seconds_);
    const float soft = canvas.Pixel() / 2;
    const std::array<Point, 4> across{mark.place + side * (half + soft), mark.place + side * std::max(0.f, half - soft),
                                      mark.place - side * std::max(0.f, half - soft),
                                      mark.place - side * (half + soft)};
    for (std::size_t strip = 0; begun && strip < 3; ++strip) {
      const Colour one = Fade(kWhite, strip == 0 ? 0.f : 1.f), other = Fade(kWhite, strip == 2 ? 0.f : 1.f);
      const Corner a{before[strip], one}, b{across[strip], one}, c{across[strip + 1], other},
          d{before[strip + 1], other};
      ribbon_.insert(ribbon_.end(), {a, b, c, a, c, d});
    }
    before = across;
    begun = true;
  }
  canvas.Draw(ribbon_, {}, tint);
}

}  // namespace engine

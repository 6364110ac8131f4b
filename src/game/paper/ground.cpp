#include "ground.h"

#include "engine/canvas.h"
#include "ground_cutter.h"
#include "kit.h"

namespace paper {

void Ground::Build(std::string_view land, std::span<const Cell> cells) {
  land_ = Kit::Get().Scenery().Find(land);
  cells_.assign(cells.begin(), cells.end());
  pixel_ = 0;  // the next picture cuts it
}

void Ground::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const {
  if (!land_) return;
  if (pixel_ != canvas.Pixel()) {
    pixel_ = canvas.Pixel();
    GroundCutter(*land_, Terrain(cells_), pixel_, picture_).Cut();
    glow_.clear();
    engine::Glow(glow_, {}, 120, Fade((*land_->Colours)[Hue::accent], 0.2f));
  }
  picture_.Draw(canvas, place, tint);
  const engine::Box seen = canvas.Seen(place);  // a glow at the lower edge of the screen
  canvas.Draw(glow_, place * engine::Matrix::At({seen.Middle().x, seen.bottom - 5}), tint);
}

}  // namespace paper

#include "sand_bag.h"

#include "engine/canvas.h"
#include "engine/screen.h"
#include "game/core/measures.h"
#include "game/paper/band.h"
#include "game/paper/kit.h"

namespace game::effect {

using engine::Matrix;
using engine::Point;

namespace {

// Two links of chain, the bag, which is as long as three of them, and a last link that dangles below it.
constexpr int kBag = 2, kTail = kBag + 3, kLinks = kTail + 1;
constexpr float kLink = 8;     // long
constexpr float kHeight = 52;  // of the beam that it hangs from

}  // namespace

SandBag::SandBag()
    : Node(engine::Screen::Get().World, {}, kEnemyDepth),
      gallows_(*this, "SandBag", {}, 1),
      linkPicture_(paper::Kit::Get().Picture("chain")),
      bagPicture_(paper::Kit::Get().Picture("sandbag")),
      chain_(kLinks, {.Slack = 1, .Mass = 0.5f}) {
  gallows_.Play("GALLOWS");
  Visible(false);
}

void SandBag::Show(float x, float y) {
  Place({x, y});
  Visible(true);
  const Point beam{x, y + kHeight};
  chain_.Hang({beam}, {beam - Point{0, kLink * kLinks}});
  chain_.ReleaseEnd();
}

void SandBag::Push(float impulse) {
  chain_.Push(kTail - 1, {impulse, 0});  // the foot of the bag
}

void SandBag::Hide() {
  chain_.Disable();
  Visible(false);
}

void SandBag::Draw(engine::Canvas& canvas, const Matrix& place, engine::Colour tint) const {
  const Point bag = chain_.Place(kBag), tail = chain_.Place(kTail);  // in the world: `place` is only for the shadow
  const float x = (bag.x + tail.x) / 2 - Place().x;
  const paper::Rung shadow[] = {{{x - 6, 0}, {x + 6, 0}}, {{x + 2, -5}, {x + 14, -5}}};
  DrawBand(canvas, shadow, Multiply(tint, Fade(paper::Kit::Get().Here()[paper::Hue::dark], 0.3f)), place);

  for (int i = 0; i < kLinks; ++i) {
    if (i >= kBag && i < kTail) continue;
    linkPicture_->Draw(canvas, Matrix::At(chain_.Place(i), chain_.Angle(i)), tint);
  }
  bagPicture_->Draw(canvas, Matrix::At(bag, engine::AngleOf(tail - bag) + 90), tint);
}

}  // namespace game::effect

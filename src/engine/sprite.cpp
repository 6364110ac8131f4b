#include "sprite.h"

#include "canvas.h"
#include "picture.h"

namespace engine {

void Sprite::Draw(Canvas& canvas, const Matrix& place, Colour tint) const {
  if (picture_) picture_->Draw(canvas, place, tint);
}

}  // namespace engine

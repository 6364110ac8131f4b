#include "sprite.h"

#include "canvas.h"
#include "picture.h"

namespace engine {

void Sprite::Draw(Canvas& canvas, const Matrix& place, Colour tint) const {
  if (!picture_) return;
  canvas.Light(light_);
  picture_->Draw(canvas, place, tint);
  canvas.Light(false);
}

}  // namespace engine

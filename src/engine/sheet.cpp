#include "sheet.h"

#include "canvas.h"

namespace engine {

void Sheet::Draw(Canvas& canvas, const Matrix& /*place*/, Colour tint) const { canvas.Cover(tint); }

}  // namespace engine

#include "digits.h"

#include "effect_book.h"
#include "kit.h"

namespace paper {

using engine::Matrix;

void DrawDigits(engine::Canvas& canvas, const Matrix& place, std::string_view number, float height, engine::Colour face,
                engine::Colour line) {
  constexpr float kHeight = 6, kWidth = 5, kLine = 0.65f;
  const auto width = [](char digit) { return digit == '1' ? kWidth - 1 : kWidth; };
  float all = -1;  // each width has a gap of 1 behind its digit, which the last one does not need
  for (const char digit : number) all += width(digit);
  const float size = height / kHeight;
  float x = -all / 2;
  for (const char digit : number) {
    if (const Part* const part = digit >= '0' && digit <= '9' ? Kit::Get().Effects().Digit(digit) : nullptr) {
      const Matrix at = place * Matrix::At({x * size, height / 2}, 0, {size, size});  // its upper left corner
      part->DrawLine(canvas, at, kLine, line);
      part->DrawFlat(canvas, at, face);
    }
    x += width(digit);  // a sign that is no digit leaves a gap
  }
}

}  // namespace paper

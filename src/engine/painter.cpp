#include "painter.h"

#include <png.h>

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

using Four = float __attribute__((vector_size(16)));
using Whole = int __attribute__((vector_size(16)));
using Vertex = Canvas::Vertex;

Four Wide(Colour c) {
  return Four{static_cast<float>(c.r), static_cast<float>(c.g), static_cast<float>(c.b), static_cast<float>(c.a)};
}

/// A value over a triangle: what it is in one corner, and how it grows from pixel to pixel.
template <class T>
struct Slope {
  T start, right, down;
  T At(Point way) const { return start + right * way.x + down * way.y; }
};

class Triangle {
 public:
  Triangle(Image& image, const Canvas& canvas, const Vertex* corners);
  void Paint();

 private:
  template <class T>
  Slope<T> Over(T a, T b, T c) const {
    const Point u = b_ - a_, v = c_ - a_;
    const T toB = b - a, toC = c - a;
    return {a, (toB * v.y - toC * u.y) * (1 / area_), (toC * u.x - toB * v.x) * (1 / area_)};
  }
  void PaintRow(int x, int end, int y);
  float CoverAt(Point letter) const;

  Image& image_;
  const LetterSheet& letters_;
  std::array<const Vertex*, 3> corners_;  // from above
  Point a_, b_, c_;
  float area_ = 0;
  bool isLetter_ = false, isOpaque_ = false, isPlain_ = false;
  Slope<Four> colour_;
  Slope<Point> letter_;
};

Triangle::Triangle(Image& image, const Canvas& canvas, const Vertex* corners)
    : image_(image), letters_(canvas.Letters()), corners_{corners, corners + 1, corners + 2} {
  std::ranges::sort(corners_, [](const Vertex* a, const Vertex* b) {
    return a->place.y != b->place.y ? a->place.y < b->place.y : a->place.x < b->place.x;
  });
  const auto [a, b, c] = corners_;
  a_ = a->place;
  b_ = b->place;
  c_ = c->place;
  area_ = Cross(b_ - a_, c_ - a_);
  isLetter_ = a->letter != b->letter;  // a plain shape takes one place on their sheet
  isPlain_ = a->colour == b->colour && b->colour == c->colour;
  isOpaque_ = !isLetter_ && a->colour.a == 255 && b->colour.a == 255 && c->colour.a == 255;
}

void Triangle::Paint() {
  const int top = std::max(0, static_cast<int>(std::ceil(a_.y - 0.5f)));
  const int end = std::min(image_.height, static_cast<int>(std::ceil(c_.y - 0.5f)));
  if (top >= end || std::abs(area_) < 1e-6f) return;
  const auto [a, b, c] = corners_;
  colour_ = Over(Wide(a->colour), Wide(b->colour), Wide(c->colour));
  if (isLetter_) letter_ = Over(a->letter, b->letter, c->letter);
  const auto edge = [](Point from, Point to, float y) {
    return from.x + (to.x - from.x) * (y - from.y) / (to.y - from.y);
  };
  for (int y = top; y < end; ++y) {
    const float middle = static_cast<float>(y) + 0.5f;
    float left = edge(a_, c_, middle), right = middle < b_.y ? edge(a_, b_, middle) : edge(b_, c_, middle);
    if (left > right) std::swap(left, right);
    const int x = std::max(0, static_cast<int>(std::ceil(left - 0.5f)));
    const int last = std::min(image_.width, static_cast<int>(std::ceil(right - 0.5f)));
    if (x < last) PaintRow(x, last, y);
  }
}

void Triangle::PaintRow(int x, int end, int y) {
  Colour* out = &image_.pixels[static_cast<std::size_t>(y * image_.width + x)];
  if (isOpaque_ && isPlain_) return void(std::fill_n(out, end - x, corners_[0]->colour));

  const Point way = Point{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f} - a_;
  Four colour = colour_.At(way) + 0.5f;
  Point letter = isLetter_ ? letter_.At(way) : Point{};
  for (; x < end; ++x, ++out, colour += colour_.right) {
    Four painted = colour;
    if (isLetter_) {
      painted *= CoverAt(letter);
      letter = letter + letter_.right;
    }
    if (!isOpaque_) painted += Wide(*out) * (1 - std::min(painted[3], 255.f) * (1 / 255.f));
    const Whole whole = __builtin_convertvector(painted, Whole);
    const auto part = [&](int i) { return static_cast<std::uint8_t>(std::clamp(whole[i], 0, 255)); };
    *out = {part(0), part(1), part(2), 255};
  }
}

/// Mixed from the nearest pixels of the sheet, as on a GPU.
float Triangle::CoverAt(Point letter) const {
  const int row = letters_.Size();
  const auto size = static_cast<float>(row);
  const Point at{std::clamp(letter.x * size - 0.5f, 0.f, size - 2), std::clamp(letter.y * size - 0.5f, 0.f, size - 2)};
  const int x = static_cast<int>(at.x), y = static_cast<int>(at.y);
  const float right = at.x - static_cast<float>(x), down = at.y - static_cast<float>(y);
  const std::uint8_t* const cover = letters_.Cover().data() + y * row + x;
  const float upper = static_cast<float>(cover[0]) * (1 - right) + static_cast<float>(cover[1]) * right;
  const float lower = static_cast<float>(cover[row]) * (1 - right) + static_cast<float>(cover[row + 1]) * right;
  return (upper * (1 - down) + lower * down) * (1 / 255.f);
}

}  // namespace

void Paint(const Canvas& canvas, Image& image) {
  image.width = static_cast<int>(canvas.Size().x);
  image.height = static_cast<int>(canvas.Size().y);
  image.pixels.assign(static_cast<std::size_t>(image.width * image.height), kBlack);
  const std::vector<Vertex>& vertices = canvas.Vertices();
  for (std::size_t i = 0; i + 2 < vertices.size(); i += 3) Triangle(image, canvas, &vertices[i]).Paint();
}

bool WritePicture(const Image& image, const char* file) {
  png_image png{};
  png.version = PNG_IMAGE_VERSION;
  png.width = static_cast<png_uint_32>(image.width);
  png.height = static_cast<png_uint_32>(image.height);
  png.format = PNG_FORMAT_RGBA;
  return png_image_write_to_file(&png, file, 0, image.pixels.data(), 0, nullptr) != 0;
}

}  // namespace engine

/*
 * Lays pictures side by side in one image, and keeps the list of subjects. Both forms of Take end
 * in the private Add, which grows the image and copies the new part to next_.
 */
#include "album.h"

#include <algorithm>

void Album::Take() { Add(Session.Picture()); }

void Album::Take(const engine::Box& part) {
  const engine::Image& image = Session.Picture();
  const engine::Layer& world = Session.Screen.World;
  const engine::Point from = world.ToScreen({part.left, part.top}), to = world.ToScreen({part.right, part.bottom});
  const int left = std::clamp(static_cast<int>(from.x), 0, image.width - 1);
  // Heights count upwards on the screen but rows downwards in the image: of 720 rows, a height of
  // 700 is row 20.
  const int top = std::clamp(image.height - static_cast<int>(from.y), 0, image.height - 1);
  Add(image, left, top, std::min(static_cast<int>(to.x - from.x), image.width - left),
      std::min(static_cast<int>(from.y - to.y), image.height - top));
}

void Album::Background(engine::Colour colour) { background_.Tint(colour); }

void Album::Add(const engine::Image& image, int left, int top, int width, int height) {
  // Grows only as far as needed: 100 wide with 50 more at column 100 makes 150.
  engine::Image wider{std::max(image_.width, next_.x + width), std::max(image_.height, next_.y + height), {}};
  wider.pixels.resize(static_cast<std::size_t>(wider.width) * static_cast<std::size_t>(wider.height));
  const auto copy = [&](const engine::Image& from, int x, int y, int across, int rows, int to) {
    for (int row = 0; row < rows; ++row) {
      std::copy_n(from.pixels.begin() + (y + row) * from.width + x, across,
                  wider.pixels.begin() + row * wider.width + to);
    }
  };
  copy(image_, 0, 0, image_.width, image_.height, 0);
  copy(image, left, top, width, height, next_.y * wider.width + next_.x);
  // Only the column moves on; NextRow starts a new row.
  next_.x += width;
  image_ = std::move(wider);
}

bool Album::Write(const char* file) const { return image_.width > 0 && engine::WritePicture(image_, file); }

namespace {
std::vector<const Subject*>& Subjects() {
  // Made at the first call, so static subjects can enter themselves in whatever order their files
  // are set up.
  static std::vector<const Subject*> subjects;
  return subjects;
}
}  // namespace

Subject::Subject(std::string_view name, std::string_view words, Show show)
    : Name(name), Words(words), Draw(std::move(show)) {
  Subjects().push_back(this);
}

const std::vector<const Subject*>& Subject::All() { return Subjects(); }

#include "canvas.h"

#include <algorithm>

#include "fonts.h"
#include "screen.h"

namespace engine {

namespace {

constexpr Point kPlain{1.5f / LetterSheet::kSmallest, 1.5f / LetterSheet::kSmallest};  // among the sheet's full pixels

/// The size in which a letter is drawn. Growing text goes in steps, or each picture would need letters of its own.
int LetterPixels(float wanted) {
  const int pixels = std::max(4, static_cast<int>(std::lround(wanted)));  // smaller ones are shrunk
  const int step = pixels <= 48 ? 1 : pixels <= 96 ? 4 : 8;
  return std::min((pixels + step - 1) / step * step, 160);  // larger ones are stretched
}

Canvas::Vertex Between(const Canvas::Vertex& a, const Canvas::Vertex& b, float share) {
  return {a.place + (b.place - a.place) * share, Mix(a.colour, b.colour, share),
          a.letter + (b.letter - a.letter) * share};
}

Colour Times(Colour colour, float share) {
  const auto times = [share](std::uint8_t part) {
    return static_cast<std::uint8_t>(static_cast<float>(part) * share + 0.5f);
  };
  return {times(colour.r), times(colour.g), times(colour.b), times(colour.a)};
}

/// A picture in upright strips, each of which is hidden from some pixel on downwards. Pixels count from above.
class Strips {
 public:
  Strips(float width, const Matrix& way, std::span<const Point> edge) : width_(width / kCount) {
    const float from = (way * edge.front()).x, to = (way * edge.back()).x;
    for (std::size_t i = 0; i < kCount; ++i) {
      const float left = width_ * static_cast<float>(i);
      const bool isUnderEdge = left >= from && left + width_ <= to;
      hidden_[i] = isUnderEdge ? -kNowhere : kNowhere;  // a strip that is only partly under it hides nothing
    }
    for (std::size_t i = 1; i < edge.size(); ++i) {
      const Point a = way * edge[i - 1], b = way * edge[i];
      const float below = std::max(a.y, b.y) + 1;  // its soft border
      for (std::size_t at = At(a.x); at <= At(b.x); ++at) hidden_[at] = std::max(hidden_[at], below);
    }
  }

  bool HideAll(Point a, Point b, Point c) const {
    const float top = std::min({a.y, b.y, c.y});
    const std::size_t first = At(std::min({a.x, b.x, c.x})), last = At(std::max({a.x, b.x, c.x}));
    return std::all_of(&hidden_[first], &hidden_[last] + 1, [top](float hidden) { return top >= hidden; });
  }

 private:
  static constexpr std::size_t kCount = 32;
  static constexpr float kNowhere = 1e9f;

  std::size_t At(float x) const { return static_cast<std::size_t>(std::clamp(x / width_, 0.f, kCount - 1.f)); }

  float width_;
  std::array<float, kCount> hidden_;
};

}  // namespace

void Canvas::Begin(Point size) {
  lastVertices_.swap(vertices_);
  if (letters_.Tidy(size.x) || size != size_) lastVertices_.clear();  // the same corners would look different now
  size_ = size;
  pixel_ = 2 * Screen::Get().Interface.HalfHeight() / size.y;
  vertices_.clear();
}

/// What moved last time is compared first: mostly it has moved again.
bool Canvas::Changed() {
  if (vertices_.size() != lastVertices_.size()) return true;
  if (moving_ < vertices_.size() && vertices_[moving_] != lastVertices_[moving_]) return true;
  moving_ = static_cast<std::size_t>(std::ranges::mismatch(vertices_, lastVertices_).in1 - vertices_.begin());
  return moving_ < vertices_.size();
}

bool Canvas::Sees(const Box& box, const Matrix& place) const {
  return (view_ * place * box).Meets({0, 0, size_.x, size_.y});
}

Box Canvas::Seen(const Matrix& place) const {
  const Matrix way = view_ * place;
  const Point a = way.Inverse({0, 0}), b = way.Inverse(size_);
  return {std::min(a.x, b.x), std::min(a.y, b.y), std::max(a.x, b.x), std::max(a.y, b.y)};
}

Colour Canvas::Shown(Colour colour) const {
  const auto times = [a = colour.a](std::uint8_t part) { return static_cast<std::uint8_t>((part * a + 127) / 255); };
  if (colour.a == 255 && !light_) return colour;
  return {times(colour.r), times(colour.g), times(colour.b), light_ ? std::uint8_t{0} : colour.a};
}

void Canvas::Draw(const Mesh& mesh, const Matrix& place, Colour tint) {
  if (tint.a == 0) return;
  const Matrix way = view_ * place;
  const std::size_t first = vertices_.size();
  vertices_.resize(first + mesh.size());
  Vertex* out = vertices_.data() + first;
  const bool isTinted = tint != kWhite;
  for (const auto& [at, colour] : mesh) {
    *out++ = {way * at, Shown(isTinted ? Multiply(tint, colour) : colour), kPlain};
  }
  CutAway(first);
}

void Canvas::Draw(const Stencil& stencil, std::span<const Colour> inks, const Matrix& place) {
  std::array<Colour, 256> shown;  // as many inks as a corner can name
  std::ranges::transform(inks, shown.begin(), [this](Colour ink) { return Shown(ink); });
  const Matrix way = view_ * place;
  const std::size_t first = vertices_.size();
  vertices_.resize(first + stencil.Corners().size());
  Vertex* out = vertices_.data() + first;
  for (const auto& [at, ink, alpha] : stencil.Corners()) {
    *out++ = {way * at, alpha == 255 ? shown[ink] : Times(shown[ink], static_cast<float>(alpha) / 255), kPlain};
  }
  CutAway(first);
}

void Canvas::Fill(const Shape& shape, const Ink& ink, const Matrix& place, Colour tint) {
  const float size = Length((view_ * place).x);  // pixels in a unit
  filled_.clear();
  Cut(filled_, shape, ink, 1 / size);
  Draw(filled_, place, tint);
}

void Canvas::Cover(Colour colour) {
  const Colour shown = Shown(colour);
  if (shown.a == 255) vertices_.clear();  // nothing of it would show
  const Vertex a{{0, 0}, shown, kPlain}, b{{size_.x, 0}, shown, kPlain}, c{size_, shown, kPlain},
      d{{0, size_.y}, shown, kPlain};
  vertices_.insert(vertices_.end(), {a, b, c, a, c, d});
}

void Canvas::Hide(const Matrix& place, std::span<const Point> edge) {
  const Matrix way = view_ * place;
  const Strips strips(size_.x, way, edge);
  std::size_t kept = 0;
  for (std::size_t i = 0; i + 2 < vertices_.size(); i += 3) {
    if (strips.HideAll(vertices_[i].place, vertices_[i + 1].place, vertices_[i + 2].place)) continue;
    if (kept != i) std::copy_n(&vertices_[i], 3, &vertices_[kept]);
    kept += 3;
  }
  vertices_.resize(kept);
}

void Canvas::Write(std::string_view line, float size, const Matrix& place, float anchor, Colour face, Colour border) {
  const Matrix way = view_ * place;
  const float pixels = size * Length(way.y);
  if (pixels < 1) return;
  const int drawn = LetterPixels(pixels);
  const float scale = size / static_cast<float>(drawn);
  Point right = way.x * scale, down = way.y * -scale;  // from one pixel of a letter to the next
  const auto fits = [drawn](float step) { return std::abs(step - 1) * static_cast<float>(drawn) < 0.5f; };
  const bool fitsAcross = right.y == 0 && fits(right.x), fitsDown = down.x == 0 && fits(down.y);
  if (fitsAcross) right = {1, 0};
  if (fitsDown) down = {0, 1};
  const float pixel = 1 / static_cast<float>(letters_.Size());  // of the sheet, whose sides are 1 long
  const Fonts& fonts = Fonts::Get();
  const float start = anchor == 0 ? 0 : -anchor * size * fonts.WidthOf(line);
  const std::size_t first = vertices_.size();

  for (const bool isBorder : {true, false}) {  // first the dark line of all letters, then their faces
    const Colour colour = Shown(isBorder ? border : face);
    if (colour == Colour{0, 0, 0, 0}) continue;  // light has no alpha either, but it shows
    float pen = start;
    for (std::string_view rest = line; !rest.empty();) {
      const char32_t letter = NextLetter(rest);
      const auto [font, advance] = fonts.Find(letter);
      if (font < 0) continue;  // no font has it
      const LetterSheet::Place& at = letters_.Find(font, letter, drawn, isBorder);
      Point from = way * Point{pen, 0};
      if (fitsAcross) from.x = std::round(from.x);  // pixel on pixel it is sharpest
      if (fitsDown) from.y = std::round(from.y);
      pen += advance * size;
      const auto corner = [&](int x, int y) {
        const Point on = right * static_cast<float>(at.left + x) + down * static_cast<float>(y - at.top);
        return Vertex{from + on, colour, Point{static_cast<float>(at.x + x), static_cast<float>(at.y + y)} * pixel};
      };
      const Vertex a = corner(0, 0), b = corner(at.width, 0), c = corner(at.width, at.height), d = corner(0, at.height);
      vertices_.insert(vertices_.end(), {a, b, c, a, c, d});
    }
  }
  CutAway(first);
}

void Canvas::Mask(const Matrix& place, const Box& inside) {
  const Matrix way = view_ * place;
  const auto mask = [&](Point at, Point along) {  // inside is to its left, or to its right once mirrored
    const Point side = way.Turn(along);
    const Point inwards = Point{-side.y, side.x} * ((way.Area() < 0 ? -1.f : 1.f) / Length(side));
    masks_.push_back({inwards, Dot(inwards, way * at)});
  };
  const Point low{inside.left, inside.bottom}, high{inside.right, inside.top};
  mask(low, {0, -1});
  mask(low, {1, 0});
  mask(high, {0, 1});
  mask(high, {-1, 0});
}

void Canvas::CutAway(std::size_t first) {
  for (const Side& side : masks_) {
    uncut_.assign(vertices_.begin() + static_cast<std::ptrdiff_t>(first), vertices_.end());
    vertices_.resize(first);
    for (std::size_t i = 0; i + 2 < uncut_.size(); i += 3) CutAway(side, &uncut_[i]);
  }
}

/// What lies half a pixel inside stays, what lies half a pixel outside goes, and between them it fades.
void Canvas::CutAway(const Side& side, const Vertex* triangle) {
  const std::array<float, 3> depth{side.Depth(triangle[0].place), side.Depth(triangle[1].place),
                                   side.Depth(triangle[2].place)};
  const auto [low, high] = std::ranges::minmax(depth);
  if (high <= -0.5f) return;
  if (low >= 0.5f) {
    vertices_.insert(vertices_.end(), triangle, triangle + 3);
    return;
  }
  const auto keep = [&](float from, float to) {  // the part between two depths
    std::array<Vertex, 5> part;
    std::size_t corners = 0;
    for (std::size_t i = 0; i < 3; ++i) {
      const std::size_t j = (i + 1) % 3;
      const float a = depth[i], b = depth[j];
      const auto add = [&](float at) { part[corners++] = Between(triangle[i], triangle[j], (at - a) / (b - a)); };
      if (a >= from && a <= to) part[corners++] = triangle[i];
      const bool rises = b > a;
      for (const float at : {rises ? from : to, rises ? to : from}) {
        if ((a < at && b > at) || (a > at && b < at)) add(at);
      }
    }
    for (std::size_t i = 0; i < corners; ++i) {
      part[i].colour = Times(part[i].colour, std::clamp(side.Depth(part[i].place) + 0.5f, 0.f, 1.f));
    }
    for (std::size_t i = 2; i < corners; ++i) vertices_.insert(vertices_.end(), {part[0], part[i - 1], part[i]});
  };
  keep(-0.5f, 0.5f);
  if (high > 0.5f) keep(0.5f, 1e9f);
}

}  // namespace engine

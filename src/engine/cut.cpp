#include <algorithm>

#include "shape.h"

namespace engine {

namespace {

constexpr float kLap = 0.05f;  // of a pixel: opaque neighbours overlap, or single pixels between them stay open
constexpr float kRow = 1e-4f;  // what lies closer together in height is one row
constexpr float kBands = 6;    // pieces of a run of colours along a soft edge, by eye: longer ones blend unevenly

Point Between(Point a, Point b, float share) { return a + (b - a) * share; }

/// The way out of a ring at its side a-b, one unit long.
Point Outwards(Point a, Point b) {
  const Point way = b - a;
  return Point{way.y, -way.x} * (1 / Length(way));
}

/// Where a-b and c-d meet, as shares of both.
Point Meeting(Point a, Point b, Point c, Point d) {
  const Point u = b - a, v = d - c, w = c - a;
  const float area = Cross(u, v);
  return std::abs(area) < 1e-9f ? Point{-1, -1} : Point{Cross(w, v) / area, Cross(w, u) / area};
}

void Quad(Mesh& out, const Corner& a, const Corner& b, const Corner& c, const Corner& d) {
  constexpr float kNothing = 1e-4f;
  const auto add = [&out](const auto&... corners) { (out.push_back(corners), ...); };
  if (Length(a.place - b.place) > kNothing) add(a, b, c);
  if (Length(c.place - d.place) > kNothing) add(a, c, d);
}

/// A ring without corners that lie on each other, in the order that has its outside where `Outwards` points.
Ring Cleaned(Ring ring, bool mirrored) {
  const auto same = [](Point a, Point b) { return Length(a - b) < 1e-3f; };
  ring.erase(std::unique(ring.begin(), ring.end(), same), ring.end());
  while (ring.size() > 2 && same(ring.front(), ring.back())) ring.pop_back();
  if (mirrored) std::ranges::reverse(ring);
  return ring;
}

/// A corner moved outwards with both its edges. At a spike it goes with one of them, or keeps its place inside.
Point Pushed(const Ring& ring, std::size_t corner, std::size_t edge, float by) {
  const std::size_t n = ring.size();
  const Point at = ring[corner];
  const Point before = Outwards(ring[(corner + n - 1) % n], at), after = Outwards(at, ring[(corner + 1) % n]);
  const float width = 1 + Dot(before, after);
  if (width > 0.5f) return at + (before + after) * (by / width);  // wider than 60 degrees: no spike
  return by < 0 ? at : at + (edge == corner ? after : before) * by;
}

/// Cuts one shape into triangles. Of its three sets of edges, set 0 is its own; sets 1 and 2 are the outlines of body
/// and shade. A tone is 0 in the lit edge, 1 in the body, 2 in the shade: each has one opaque colour.
class Cutter {
 public:
  Cutter(Mesh& out, const Ink* inks, const Shape* outlines, float soft)
      : out_(out), inks_(inks), outlines_(outlines), soft_(soft), lap_(inks->Opaque() ? kLap : 0) {}

  void Cut(const Shape& shape);

 private:
  struct Edge {
    Point low, high;
    int set;
    int winding;
    float At(float y) const { return low.x + (high.x - low.x) * (y - low.y) / (high.y - low.y); }
  };
  /// What lies between two edges, from `y` on.
  struct Piece {
    const Edge *left, *right;
    float y;
    int tone;
    bool GoesOn(const Piece& p) const { return left == p.left && right == p.right && tone == p.tone; }
  };

  int Sets() const { return outlines_ ? 3 : 1; }
  const Shape& Set(int set) const { return set == 0 ? face_ : outlines_[set - 1]; }
  int ToneAt(Point p) const;
  template <class Use>
  void Split(Point a, Point b, int firstSet, Use use);

  void CutRim(const Ring& ring);
  void CutFace();
  void FindEdges();
  void FindRows();
  void FindPieces(float y, float middle);
  void CutPiece(const Piece& piece, float y);
  void CutSeams();

  Mesh& out_;
  const Ink* inks_;
  const Shape* outlines_;
  float soft_;
  float lap_;
  Shape face_;  // half a pixel smaller than the shape
  std::vector<Edge> edges_;
  std::vector<float> rows_;
  std::vector<const Edge*> crossed_;
  std::vector<Piece> pieces_;
  std::vector<float> shares_;
};

void Cutter::Cut(const Shape& shape) {
  float area = 0;
  for (const Ring& ring : shape) area += AreaOf(ring);
  for (const Ring& ring : shape) {
    if (const Ring clean = Cleaned(ring, area < 0); clean.size() > 2) CutRim(clean);
  }
  CutFace();
  if (outlines_) CutSeams();
}

int Cutter::ToneAt(Point p) const {
  if (!outlines_) return 0;
  return Holds(outlines_[1], p) ? 2 : Holds(outlines_[0], p) ? 1 : 0;
}

/// Parts the way from a to b where it crosses the edges of other sets, and along a run of colours.
template <class Use>
void Cutter::Split(Point a, Point b, int firstSet, Use use) {
  const auto& stops = inks_->Stops();
  if (firstSet >= Sets() && stops.size() < 2) return use(0.f, 1.f);
  shares_.assign({0, 1});
  for (int set = firstSet; set < Sets(); ++set) {
    for (const Ring& ring : Set(set)) {
      for (std::size_t i = 0, j = ring.size() - 1; i < ring.size(); j = i++) {
        const Point at = Meeting(a, b, ring[j], ring[i]);
        if (at.x > 0 && at.x < 1 && at.y >= 0 && at.y <= 1) shares_.push_back(at.x);
      }
    }
  }
  const auto partAt = [&](float y) {
    const float share = (y - a.y) / (b.y - a.y);  // a level side has none, and is not parted
    if (share > 0 && share < 1) shares_.push_back(share);
  };
  for (std::size_t i = 0; i < stops.size(); ++i) {
    partAt(stops[i].y);
    for (float band = 1; i > 0 && band < kBands; ++band) partAt(std::lerp(stops[i - 1].y, stops[i].y, band / kBands));
  }
  std::ranges::sort(shares_);
  for (std::size_t i = 0; i + 1 < shares_.size(); ++i) {
    if (shares_[i + 1] - shares_[i] > 1e-4f) use(shares_[i], shares_[i + 1]);
  }
}

/// The rim runs from half a pixel inside to half a pixel outside and fades on its way.
void Cutter::CutRim(const Ring& ring) {
  const std::size_t n = ring.size();
  Ring inner(n);
  for (std::size_t i = 0; i < n; ++i) inner[i] = Pushed(ring, i, i, -soft_ / 2);
  for (std::size_t i = 0; i < n; ++i) {
    const std::size_t j = (i + 1) % n;
    if (Dot(ring[j] - ring[i], inner[j] - inner[i]) > 0) continue;
    inner = ring;  // too thin to lose anything
    break;
  }
  for (std::size_t i = 0; i < n; ++i) {
    const std::size_t j = (i + 1) % n;
    const Point from = Pushed(ring, i, i, soft_ / 2), to = Pushed(ring, j, i, soft_ / 2);
    Split(ring[i], ring[j], 1, [&](float a, float b) {
      const Ink& ink = inks_[ToneAt(Between(inner[i], inner[j], (a + b) / 2))];
      const Colour start = ink.At(Between(ring[i], ring[j], a).y), end = ink.At(Between(ring[i], ring[j], b).y);
      const Point outerA = Between(from, to, a), outerB = Between(from, to, b);
      const Point innerA = Between(outerA, Between(inner[i], inner[j], a), 1 + lap_);
      const Point innerB = Between(outerB, Between(inner[i], inner[j], b), 1 + lap_);
      Quad(out_, {innerA, start}, {innerB, end}, {outerB, Fade(end, 0)}, {outerA, Fade(start, 0)});
    });
  }
  face_.push_back(std::move(inner));
}

/// The face is cut into rows at all corners and crossings. A piece goes on as long as it lies between the same edges.
void Cutter::CutFace() {
  FindEdges();
  FindRows();
  const auto& stops = inks_->Stops();
  std::vector<Piece> open;
  for (std::size_t i = 0; i < rows_.size(); ++i) {
    const float y = rows_[i];
    pieces_.clear();
    if (i + 1 < rows_.size()) FindPieces(y, (y + rows_[i + 1]) / 2);
    const bool bend = stops.size() > 1 &&
                      std::ranges::any_of(stops, [y](const Ink::Stop& stop) { return std::abs(stop.y - y) < kRow; });
    for (const Piece& piece : open) {
      const auto next = std::ranges::find_if(pieces_, [&](const Piece& p) { return p.GoesOn(piece); });
      if (next == pieces_.end() || bend) {
        CutPiece(piece, y);
      } else {
        next->y = piece.y;
      }
    }
    open.swap(pieces_);
  }
}

void Cutter::FindEdges() {
  for (int set = 0; set < Sets(); ++set) {
    for (const Ring& ring : Set(set)) {
      for (std::size_t i = 0, j = ring.size() - 1; i < ring.size(); j = i++) {
        const Point a = ring[j], b = ring[i];
        rows_.push_back(a.y);
        if (a.y < b.y) edges_.push_back({a, b, set, 1});
        if (a.y > b.y) edges_.push_back({b, a, set, -1});
      }
    }
  }
}

void Cutter::FindRows() {
  for (std::size_t i = 0; i < edges_.size(); ++i) {
    const Edge& one = edges_[i];
    for (std::size_t j = 0; j < i; ++j) {
      const Edge& other = edges_[j];
      if (one.low.y >= other.high.y || other.low.y >= one.high.y) continue;
      const Point at = Meeting(one.low, one.high, other.low, other.high);
      if (at.x > 0 && at.x < 1 && at.y > 0 && at.y < 1) rows_.push_back(Between(one.low, one.high, at.x).y);
    }
  }
  if (inks_->Stops().size() > 1) {
    for (const Ink::Stop& stop : inks_->Stops()) rows_.push_back(stop.y);
  }
  std::ranges::sort(rows_);
  rows_.erase(std::unique(rows_.begin(), rows_.end(), [](float a, float b) { return b - a < kRow; }), rows_.end());
}

void Cutter::FindPieces(float y, float middle) {
  crossed_.clear();
  for (const Edge& edge : edges_) {
    if (edge.low.y < middle && edge.high.y > middle) crossed_.push_back(&edge);
  }
  std::ranges::sort(crossed_, {}, [middle](const Edge* edge) { return edge->At(middle); });
  std::array<int, 3> turns{};  // below 0 inside the face, whose left edges run down. Outlines may run either way
  int now = -1;
  const Edge* from = nullptr;
  for (const Edge* edge : crossed_) {
    turns[static_cast<std::size_t>(edge->set)] += edge->winding;
    const int tone = turns[0] >= 0 ? -1 : turns[2] ? 2 : turns[1] ? 1 : 0;
    if (tone == now) continue;
    if (now >= 0) pieces_.push_back({from, edge, y, now});
    from = edge;
    now = tone;
  }
}

void Cutter::CutPiece(const Piece& piece, float y) {
  const Ink& ink = inks_[piece.tone];
  const Colour below = ink.At(piece.y), above = ink.At(y);
  const float end = y + lap_ * soft_;
  Quad(out_, {{piece.left->At(piece.y), piece.y}, below}, {{piece.right->At(piece.y), piece.y}, below},
       {{piece.right->At(y), end}, above}, {{piece.left->At(y), end}, above});
}

/// Where two tones meet, they run into each other over one pixel.
void Cutter::CutSeams() {
  for (int set = 1; set < 3; ++set) {
    for (const Ring& ring : Set(set)) {
      for (std::size_t i = 0, j = ring.size() - 1; i < ring.size(); j = i++) {
        const Point a = ring[j], b = ring[i];
        const Point side = Outwards(a, b) * (soft_ / 2);
        Split(a, b, 0, [&](float from, float to) {
          const Point middle = Between(a, b, (from + to) / 2);
          const int outer = ToneAt(middle + side * 0.1f), inner = ToneAt(middle - side * 0.1f);
          if (outer == inner || !Holds(face_, middle)) return;
          const Colour one = inks_[outer].At(middle.y), other = inks_[inner].At(middle.y);
          const Point start = Between(a, b, from), end = Between(a, b, to);
          Quad(out_, {start + side, one}, {end + side, one}, {end - side, other}, {start - side, other});
        });
      }
    }
  }
}

}  // namespace

void Cut(Mesh& out, const Shape& shape, const Ink& ink, float soft) { Cutter(out, &ink, nullptr, soft).Cut(shape); }

void Cut(Mesh& out, const Shape& shape, const std::array<Ink, 3>& inks, const std::array<Shape, 2>& outlines,
         float soft) {
  Cutter(out, inks.data(), outlines.data(), soft).Cut(shape);
}

Shape Grown(const Shape& shape, float by) {
  Shape grown;
  for (const Ring& written : shape) {
    const Ring ring = Cleaned(written, false);  // nobody mirrors a shape before it grows
    if (ring.size() < 3) continue;
    Ring& out = grown.emplace_back();
    for (std::size_t i = 0, n = ring.size(); i < n; ++i) {
      const Point before = Pushed(ring, i, (i + n - 1) % n, by), after = Pushed(ring, i, i, by);
      out.push_back(before);
      if (before != after) out.push_back(after);
    }
  }
  return grown;
}

void Glow(Mesh& out, Point middle, float radius, Colour colour, int corners) {
  // At each of these shares of the radius, the light has that share of its strength.
  constexpr std::array<float, 4> kReach{0, 0.25f, 0.6f, 1}, kShare{1, 0.5f, 0.13f, 0};
  const float step = 360 / static_cast<float>(corners);
  for (int i = 0; i < corners; ++i) {
    const Point one = Direction(static_cast<float>(i) * step) * radius;
    const Point other = Direction(static_cast<float>((i + 1) % corners) * step) * radius;
    for (std::size_t ring = 0; ring < 3; ++ring) {
      const Colour inner = Fade(colour, kShare[ring]), outer = Fade(colour, kShare[ring + 1]);
      Quad(out, {middle + one * kReach[ring], inner}, {middle + other * kReach[ring], inner},
           {middle + other * kReach[ring + 1], outer}, {middle + one * kReach[ring + 1], outer});
    }
  }
}

}  // namespace engine

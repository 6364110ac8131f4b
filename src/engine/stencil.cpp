#include "stencil.h"

namespace engine {

namespace {

constexpr float kSheer = 254 / 255.f;  // what is cut for an opaque colour overlaps a little

/// Colours are only carried along while a shape is cut, so the number of an ink may stand in the place of one.
Colour AsColour(int ink, float alpha = 1) { return Fade({static_cast<std::uint8_t>(ink), 0, 0, 255}, alpha); }

}  // namespace

void Stencil::Take(const Mesh& cut) {
  corners_.reserve(corners_.size() + cut.size());
  for (const engine::Corner& corner : cut) corners_.push_back({corner.place, corner.colour.r, corner.colour.a});
}

void Stencil::Add(const Shape& shape, int ink, float soft) {
  Mesh cut;
  Cut(cut, shape, AsColour(ink), soft);
  Take(cut);
}

void Stencil::AddSheer(const Shape& shape, int ink, float soft) {
  Mesh cut;
  Cut(cut, shape, AsColour(ink, kSheer), soft);
  Take(cut);
}

void Stencil::Add(const Shape& shape, int ink, const std::array<Shape, 2>& outlines, float soft) {
  Mesh cut;
  Cut(cut, shape, {AsColour(ink), AsColour(ink + 1), AsColour(ink + 2)}, outlines, soft);
  Take(cut);
}

void Stencil::AddGlow(Point middle, float radius, int ink, float strength, int corners) {
  Mesh cut;
  Glow(cut, middle, radius, AsColour(ink, strength), corners);
  Take(cut);
}

}  // namespace engine

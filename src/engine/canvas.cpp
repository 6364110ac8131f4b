#include "canvas.h"

namespace engine {

bool Canvas::Sees(const Box&, const Matrix&) const { return true; }
void Canvas::Draw(const Mesh&, const Matrix&, Colour) {}
void Canvas::Fill(const Shape&, const Ink&, const Matrix&, Colour) {}

}  // namespace engine

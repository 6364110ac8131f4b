#include "trail.h"

namespace engine {

Trail::Trail(Node& parent, float width, float seconds, Point place, float depth)
    : Node(parent, place, depth), width_(width), seconds_(seconds) {}

void Trail::Clear() { marks_.clear(); }
void Trail::OnFrame(float) {}
void Trail::Draw(Canvas&, const Matrix&, Colour) const {}

}  // namespace engine

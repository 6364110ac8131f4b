#include "frame.h"

namespace engine {

Frame::Frame(Node& parent, const engine::Picture* picture, float border, Point size, Point place)
    : Node(parent, place), picture_(picture), border_(border), size_(size) {}

void Frame::Draw(Canvas&, const Matrix&, Colour) const {}
void Sheet::Draw(Canvas&, const Matrix&, Colour) const {}

}  // namespace engine

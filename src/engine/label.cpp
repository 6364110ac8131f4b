#include "label.h"

namespace engine {

Label::Label(Node& parent, float size, Align align, Point place, float depth)
    : Node(parent, place, depth), size_(size), align_(align) {}

void Label::Text(std::string_view text) { text_ = text; }
Point Label::Extent() const { return {}; }
void Label::Draw(Canvas&, const Matrix&, Colour) const {}

}  // namespace engine

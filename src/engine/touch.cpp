#include "touch.h"

namespace engine {

TouchArea::TouchArea(Node& parent, Point size, Point place) : Node(parent, place), size_(size) {}
TouchArea::~TouchArea() = default;

}  // namespace engine

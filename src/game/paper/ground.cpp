#include "ground.h"

namespace paper {

void Ground::Build(std::string_view, std::span<const Cell>) {}
void Ground::Clear() { blocks_.clear(); }
void Ground::Draw(engine::Canvas&, const engine::Matrix&, engine::Colour) const {}

}  // namespace paper

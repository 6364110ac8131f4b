#include "ground_looks.h"

#include <algorithm>

#include "engine/canvas.h"
#include "game/stage/logic/ground.h"

namespace game::stage::view {

constexpr float kBeforeGround = -32;  // nearer the viewer

GroundLooks::GroundLooks(engine::Node& ground) : Node(ground, {}, kBeforeGround) {}

void GroundLooks::Load(const StageLogic& logic) {
  pieces_.clear();
  for (const Cell& cell : logic.Ground) {
    const GroundLook* const look = GroundLook::Find(cell.Kind);
    if (!look) continue;
    const float left = cell.ViewX() - kColumnWidth / 2;
    const float right = left + kColumnWidth;
    const auto before = std::ranges::find_if(pieces_, [&](const Piece& piece) {
      return piece.Look == look && piece.Right == left && piece.Line == cell.ViewY();
    });
    if (before == pieces_.end()) {
      pieces_.push_back({{left, right, cell.ViewY()}, look});
    } else {
      before->Right = right;
    }
  }
  pieces_.empty() ? Disable() : Enable();
}

void GroundLooks::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const {
  for (const Piece& piece : pieces_) {
    if (canvas.Sees({piece.Left, piece.Line - GroundLook::kDeep, piece.Right, piece.Line + 1}, place))
      piece.Look->Draw(canvas, piece, time_, place, tint);
  }
}

}  // namespace game::stage::view

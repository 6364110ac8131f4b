#pragma once

#include <vector>

#include "engine/component.h"
#include "engine/joined.h"
#include "engine/node.h"
#include "game/forward.h"

namespace game::stage::view {

/// Cells of one kind of ground, side by side.
struct Stretch {
  float Left = 0;
  float Right = 0;
  float Line = 0;  // the height of the surface
};

/// What is drawn over a kind of ground, down to `kDeep` below its line. It joins the game by itself, where it is
/// written: `static const GroundLook kIce("ice", &DrawIce);`
struct GroundLook : engine::Joined<GroundLook> {
  static constexpr float kDeep = 27;
  /// `seconds`: the time by which waves move.
  using Painter = void (*)(engine::Canvas& canvas, const Stretch& stretch, float seconds, const engine::Matrix& place,
                           engine::Colour tint);

  GroundLook(std::string_view kind, Painter draw) : Joined(kind), Draw(draw) {}

  const Painter Draw;
};

/// All ground of the stage that looks other than earth.
class GroundLooks : public engine::Node, public engine::Component {
 public:
  explicit GroundLooks(engine::Node& ground);

  void Load(const StageLogic& logic);

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  struct Piece : Stretch {
    const GroundLook* Look = nullptr;
  };

  void OnFrame(float seconds) override { time_ += seconds; }

  std::vector<Piece> pieces_;
  float time_ = 0;
};

}  // namespace game::stage::view

#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/instance.h"
#include "engine/node.h"
#include "engine/rope.h"
namespace engine {
class Picture;
}

namespace game::effect {

enum class RopeKind { CHAIN, LVY, CHAIN_LINK };

/// One rope: its links swing, and a picture lies on each.
class HangingRope : public engine::Node, engine::Component {
 public:
  explicit HangingRope(int jointLength);

  void Activate(RopeKind category, bool endDisconnect, engine::Rope::End start, engine::Rope::End end, float layerZ,
                std::optional<float> ground);
  void Deactivate();
  void DisconnectAt(int joint);

  bool IsActive() const { return isActive_; }
  RopeKind RopeCategory() const { return category_; }

  engine::Rope Body;

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  struct Link {
    const engine::Picture* Picture = nullptr;
    bool Shown = false;
    float Alpha = 0;
  };

  void OnFrame(float seconds) override;  // while links fade

  RopeKind category_{};
  bool isActive_ = false;
  std::vector<Link> links_;
};

/// The ropes, chains and ivy that hang about a character.
class Rope {
 public:
  /// Its index, by which it is addressed from then on; -1 when all are in use. A fetter knows the `ground`: it is long
  /// enough for a step, and lies there while it is slack.
  int Create(RopeKind category, int jointLength, bool endDisconnect, engine::Rope::End start, engine::Rope::End end,
             float layerZ, std::optional<float> ground = {});
  void Push(int rope, int joint, float power);
  void DisconnectStart(int rope);
  void DisconnectEnd(int rope);
  void DisconnectAt(int rope, int joint);
  void Hide();
  void Hide(int rope);
  void Clear();

 private:
  HangingRope* Find(int rope);

  std::array<engine::Instance<HangingRope>, 8> ropes_;
};

}  // namespace game::effect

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

enum class RopeKind { Chain, Ivy, BlueChain };

/// One rope: its links swing, and a picture lies on each.
class HangingRope : public engine::Node, engine::Component {
 public:
  explicit HangingRope(int links);

  /// A fetter knows the height of the `ground`: it is long enough for a step, and lies there while it is slack.
  void Show(RopeKind kind, engine::Rope::End start, engine::Rope::End end, float depth,
            std::optional<float> ground = {});
  void Hide();  ///< it fades out
  void Cut(int link);

  bool IsShown() const { return isShown_; }

  engine::Rope Body;

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  struct Link {
    const engine::Picture* Picture = nullptr;
    bool Shown = false;  ///< it fades in, or out
    float Alpha = 0;
  };

  void OnFrame(float seconds) override;  // while links fade

  bool isShown_ = false;
  std::vector<Link> links_;
};

/// The ropes, chains and ivy that hang about a character. Each is addressed by its number.
class Rope {
 public:
  /// The number of the new rope; -1 when all are in use.
  int Create(RopeKind kind, int links, engine::Rope::End start, engine::Rope::End end, float depth,
             std::optional<float> ground = {});
  void Pull(int rope, int link, float force);  ///< sideways
  void ReleaseStart(int rope);
  void ReleaseEnd(int rope);
  void Cut(int rope, int link);
  void Hide();  ///< all fade out
  void Hide(int rope);
  void Clear();  ///< all are gone at once

 private:
  HangingRope* Find(int rope);  // null for a number that was not given

  std::array<engine::Instance<HangingRope>, 8> ropes_;
};

}  // namespace game::effect

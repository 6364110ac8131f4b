#pragma once

namespace engine {
class Node;
}

namespace GameSystem::World2D::PhantomObject::Effect {

enum class RopeCatgeory { CHAIN, LVY, CHAIN_LINK };

/// One end of a rope: a place in the world, or one that moves with an object.
struct RopeAnchor {
  float X;
  float Y;
  engine::Node* Object = nullptr;
};

/// The ropes, chains and ivy that hang about a character.
class Rope {
 public:
  /// Its index, by which it is addressed from then on; -1 when all are in use. A rope keeps the joint count of its
  /// first use: who needs another one destroys it first.
  int SetCreateRope(RopeCatgeory category, int jointLength, bool endDisconnect, RopeAnchor start, RopeAnchor end,
                    float layerZ);
  void SetAddForce(int rope, int joint, float power);
  void SetDisconnect_START(int rope);
  void SetDisconnect_END(int rope);
  void SetDisconnect_INDEX(int rope, int joint);
  void SetUnvisible();
  void SetUnvisible(int rope);
  void SetDestroy();
  void SetDestroy(RopeCatgeory category);
};

}  // namespace GameSystem::World2D::PhantomObject::Effect

#pragma once

namespace GameSystem::World2D::PhantomObject::Effect {

/// Words that rise above who defends himself or falls ill.
class PopUpTag {
 public:
  void Dodge(float viewX, float viewY);
  void Guard(float viewX, float viewY);
  void Parry(float viewX, float viewY);
  void Poison(float viewX, float viewY);
  void Sleep(float viewX, float viewY);
  void Bind(float viewX, float viewY);
};

}  // namespace GameSystem::World2D::PhantomObject::Effect

#pragma once

#include "effect_set.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Effect {

/// Words that rise above who defends himself or falls ill.
class PopUpTag {
 public:
  explicit PopUpTag(const DataAsset::Root& data) : data_(data) {}

  void Dodge(float viewX, float viewY) { Show("DODGE", viewX, viewY); }
  void Parry(float viewX, float viewY) { Show("PARRY", viewX, viewY); }
  void Early(float viewX, float viewY);
  void Poison(float viewX, float viewY) { Show("POISON", viewX, viewY, 1.08f, -150); }
  void Sleep(float viewX, float viewY) { Show("SLEEP", viewX, viewY, 1.08f, -150); }
  void Bind(float viewX, float viewY) { Show("BIND", viewX, viewY); }
  void Say(ENUM::TextID text, float viewX, float viewY) { Show("SAY", text, viewX, viewY, 1.6f, 0); }
  void SetUnvisibleAll() { tags_.Stop(); }
  bool IsTeaching(float viewX) const;  ///< above that place it is to be read that he was too early

 private:
  void Show(std::string_view word, float viewX, float viewY, float timeLength = 0.24f, float depth = 0);
  void Show(std::string_view look, ENUM::TextID text, float viewX, float viewY, float timeLength, float depth);

  const DataAsset::Root& data_;
  EffectSet tags_{"PopUpTag", 8};
  float lessonX_ = 0;
  double lessonEnd_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Effect

#pragma once

#include "effect_set.h"
#include "game/forward.h"

namespace game::effect {

/// Words that rise above a body: how it has met a blow, or what it suffers.
class PopUpTag {
 public:
  explicit PopUpTag(const DataRoot& data);

  void Dodge(float x, float y) { Answer("DODGE", x, y); }
  void Parry(float x, float y) { Answer("PARRY", x, y); }
  void Early(float x, float y) { Answer("EARLY", x, y, 1.1f); }  ///< a lesson: the hero has dodged or parried too early
  void Poison(float x, float y) { Suffer("POISON", x, y); }
  void Sleep(float x, float y) { Suffer("SLEEP", x, y); }
  void Bind(float x, float y) { Answer("BIND", x, y); }  ///< brief: trap and chain can be seen as long as they hold
  void Hide();
  bool IsLessonAbove(float x) const;  ///< whether `Early` is read there now

 private:
  void Answer(std::string_view word, float x, float y, float seconds = 0.24f);
  void Suffer(std::string_view word, float x, float y);
  void Write(paper::Effect& tag, std::string_view word, float seconds) const;

  const DataRoot& data_;
  paper::Effect answer_;                                     // one at a time: a new one takes the place of the last
  EffectSet sufferings_{"PopUpTag", 8, kEffectDepth - 150};  // in front of the answer
};

}  // namespace game::effect

#pragma once

#include "effect_set.h"
#include "game/forward.h"

namespace game::effect {

/// Words that rise above who defends himself or falls ill.
class PopUpTag {
 public:
  explicit PopUpTag(const DataRoot& data);

  void Dodge(float viewX, float viewY) { Answer("DODGE", viewX, viewY); }
  void Parry(float viewX, float viewY) { Answer("PARRY", viewX, viewY); }
  void Early(float viewX, float viewY) { Answer("EARLY", viewX, viewY, 1.1f); }  ///< it is to be read, not only seen
  void Poison(float viewX, float viewY) { Suffer("POISON", viewX, viewY); }
  void Sleep(float viewX, float viewY) { Suffer("SLEEP", viewX, viewY); }
  void Bind(float viewX, float viewY) { Answer("BIND", viewX, viewY); }
  void Say(TextID text, float viewX, float viewY);
  void HideAll();
  bool IsRead(float viewX) const;  ///< above that place it is to be read that he was too early

 private:
  void Answer(std::string_view word, float viewX, float viewY, float seconds = 0.24f);
  void Suffer(std::string_view word, float viewX, float viewY);
  void Write(paper::Effect& tag, std::string_view look, TextID text, float seconds) const;

  const DataRoot& data_;
  paper::Effect answer_;  // the last one alone
  EffectSet others_{"PopUpTag", 8};
};

}  // namespace game::effect

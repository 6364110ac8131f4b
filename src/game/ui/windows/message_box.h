#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/core/names.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

class Notice;

/// A short notice that comes and goes by itself.
class MessageBox : public PassingFeature<Notice> {
 public:
  using PassingFeature::PassingFeature;

  void Display(std::string_view text, float seconds = kRead);  ///< for each of its lines
  void Display(ENUM::TextID text, float seconds = kRead);
  void Explain(std::string_view text);  ///< what a sign means: until a blow is seen
  void Explain(ENUM::TextID text);
  /// To a beginner who has not read it since the program began, nor reads now, nor has asked for it. What a blow cut
  /// short is told again.
  bool ExplainOnce(ENUM::TextID text) { return Once(text, true); }
  void TellOnce(ENUM::TextID text) { Once(text, false); }  ///< it is about the fight itself, and goes on
  void Learnt(ENUM::TextID text);                          ///< he has found out by himself
  void DestroyMold();                                      ///< what it covered is seen again
  void StopExplaining();                                   ///< news go on
  void OnStage() override { DestroyMold(); }
  bool IsShown() const;
  bool Tells(std::string_view text) const;  ///< just now
  bool Tells(ENUM::TextID text) const;
  void GiveWay();  ///< a window came or went: a notice is told anew where it can be read

 private:
  static constexpr float kRead = 2.24f;

  bool IsPlaceTaken() const;
  bool Once(ENUM::TextID text, bool explains);
  void Show(std::string_view text, float seconds, bool explains);

  std::vector<ENUM::TextID> told_;  // what is told once, and was not cut short
  std::vector<std::string> asked_;  // what a sign has told him; it comes no more by itself
  ENUM::TextID once_{};             // the last one, until another notice
};

}  // namespace GameSystem::UI

#pragma once

#include <string_view>

#include "game/ui/feature.h"
#include "game/ui/ui_root.h"

namespace game::ui {

class Notice;

/// A short notice that comes and goes by itself.
class MessageBox : public PassingFeature<Notice> {
 public:
  using PassingFeature::PassingFeature;

  void Show(std::string_view text, float seconds = kRead);  ///< for each of its lines
  void Show(TextID text, float seconds = kRead);
  void Explain(std::string_view text);  ///< what a sign means: until a keeper's blow is seen
  void Explain(TextID text);
  void Close();           ///< what it covered is seen again
  void StopExplaining();  ///< news go on
  void OnStage() override { Close(); }
  bool IsShown() const;
  bool Tells(std::string_view text) const;  ///< just now
  bool Tells(TextID text) const;
  void GiveWay();  ///< a window came or went: a notice is told anew where it can be read

 private:
  static constexpr float kRead = 2.24f;

  void Tell(std::string_view text, float seconds, bool explains);
};

}  // namespace game::ui

#pragma once

#include <string_view>

#include "game/ui/feature.h"
#include "game/ui/ui_root.h"

namespace game::ui {

/// Shows a short text for a while.
class MessageBox : public PassingFeature<class Notice> {
 public:
  using PassingFeature::PassingFeature;

  void Show(std::string_view text, float seconds = kRead);  ///< `seconds` for each line
  void Show(TextID text, float seconds = kRead);
  void Explain(std::string_view text);  ///< tells what something is
  void Explain(TextID text);
  void Close();
  void StopExplaining();  ///< closes it if it only explains something
  void OnStage() override { Close(); }
  bool IsShown() const;
  bool Explains() const;          ///< what it shows came by `Explain`
  bool Tells(TextID text) const;  ///< whether that text is shown just now
  void GiveWay();  ///< to a window that opens or closes: an explanation ends, other text moves to where it can be read

 private:
  static constexpr float kRead = 2.24f;

  void Tell(std::string_view text, float seconds, bool explains);
};

}  // namespace game::ui

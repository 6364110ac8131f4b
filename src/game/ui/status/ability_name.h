#pragma once

#include <string_view>

#include "engine/slots.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// Names what the hero does at the left edge of the screen, and a foe's blow at the right one.
class AbilityName : public Feature, public engine::Component {
 public:
  explicit AbilityName(UIRoot& ui) : Feature(ui) { Enable(); }

  void ShowOfPlayer(std::string_view text) { player_.Show(text); }
  void ShowOfEnemy(std::string_view text) { enemy_.Show(text); }

 private:
  /// A name comes in from the edge and sinks, so that there is room for the next one.
  class TextBoard : public engine::Component {
   public:
    TextBoard(View& view, const char* name, int index);
    void Show(std::string_view text);

   private:
    void Drift(float share);
    void OnFrame(float seconds) override;

    engine::Node& board_;
    Text& text_;
    const engine::Curve alpha_, x_, y_;
    const float length_, sink_;
    engine::Point place_;
    float side_;  // 1: it comes from the left edge, -1: from the right one
    float time_ = 0;
    float way_ = 0;  // how far it comes in
  };
  struct Boards {
    Boards(View& view, const char* name) : List(view, name) {}
    void Show(std::string_view text);

    engine::Slots<TextBoard, 3> List;  ///< they take turns
    int Next = 0;
  };

  void OnFrame(float) override;

  View view_{layer_, "AbilityName"};
  const float gap_ = view_.Design.Number("Clear");          // to what lies above the names
  const float mostLowered_ = view_.Design.Number("Yield");  // they move down by no more than that
  Boards player_{view_, "PlayerTextBoard"};
  Boards enemy_{view_, "EnemyTextBoard"};
};

}  // namespace game::ui

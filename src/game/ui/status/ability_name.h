#pragma once

#include <string_view>

#include "engine/slots.h"
#include "game/ui/feature.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// The names of blows, at the side of whoever strikes.
class AbilityName : public Feature, public engine::Component {
 public:
  explicit AbilityName(UIRoot& ui) : Feature(ui) { Enable(); }

  void ShowOfPlayer(std::string_view text) { player_.Show(text); }
  void ShowOfEnemy(std::string_view text) { enemy_.Show(text); }

 private:
  /// A name comes in from its edge and sinks, so that the next one finds room.
  class TextBoard : public engine::Component {
   public:
    TextBoard(View& view, const char*& name, int index);
    void Show(std::string_view text);

   private:
    void Drift(float share);
    void OnFrame(float seconds) override;

    engine::Node& board_;
    Text& text_;
    const engine::Curve alpha_, x_, y_;
    const float length_, sink_;
    engine::Point place_;
    float side_;  // where it goes from its edge
    float time_ = 0;
    float way_ = 0;
  };
  struct Boards {
    Boards(View& view, const char* name) : List(view, name) {}
    void Show(std::string_view text);

    engine::Slots<TextBoard, 3> List;
    int Next = 0;
  };

  void OnFrame(float) override;

  View view_{layer_, "AbilityName"};
  const float clear_ = view_.Design.Number("Clear"), yield_ = view_.Design.Number("Yield");
  Boards player_{view_, "PlayerTextBoard"};
  Boards enemy_{view_, "EnemyTextBoard"};
};

}  // namespace game::ui

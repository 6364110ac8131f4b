#pragma once

#include <string>
#include <vector>

#include "game/ui/feature.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/view.h"

namespace game::ui {

/// The little map of the stage: its ground, its foes and the player.
class Map : public Feature {
 public:
  explicit Map(UIRoot& ui) : Feature(ui) { view_.Visible(false); }

  void FollowStage();
  void Hide();
  bool IsShown() const { return view_.Visible(); }
  void OnStep() override;
  void OnSlainEnemy(int enemyIndex);
  void Redraw();
  using Feature::DragTo;

  /// How far it reaches down from the upper edge; what hangs there keeps below it.
  float Depth() const { return IsShown() ? depth_ : 0; }
  std::string MeaningAt(engine::Point place) const override;  ///< of a sign, the colours, the name or the number

 private:
  /// A sign of the map: which one, in which colour, on which cell.
  struct Mark {
    int Enemy = -1;    // whose it is
    TextID Meaning{};  // of its own
    std::unique_ptr<Pic> Square;
  };

  void Draw();
  void Put(const char* sign, int x, int y, std::string_view colour = {}, int enemy = -1);
  void PutEnemies();
  void Count();
  void WriteName();
  engine::Point ToMap(int x, int y) const;
  TextID SignAt(engine::Point place) const;

  View view_{layer_, "Map"};
  engine::Node& center_ = view_.Get("Centering");
  Pic& player_ = view_.Get<Pic>("PlayerPoint");
  engine::Tween playerX_{player_, &engine::Node::X};
  engine::Tween playerY_{player_, &engine::Node::Y};
  std::vector<Mark> signs_;
  int minX_ = 0, minY_ = 0;
  float row_ = 0, depth_ = 0;
};

}  // namespace game::ui

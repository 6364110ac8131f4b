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
  Map(UIRoot& ui, const player::Grid& grid) : Feature(ui), grid_(grid) { view_.Visible(false); }

  void FollowStage();  ///< shows the map, if this stage has one and the player wants it
  void Hide();
  bool IsShown() const { return view_.Visible(); }
  void OnStep() override;
  void OnSlainEnemy(int enemyIndex);
  void Redraw();  ///< what stands there has changed
  using Feature::DragTo;

  float Depth() const { return IsShown() ? depth_ : 0; }  ///< how far it reaches down from the upper edge
  std::string MeaningAt(engine::Point place) const override;

 private:
  struct Mark {
    int Enemy = -1;    // the index of the enemy that it stands for
    TextID Meaning{};  // `NONE`: only the map's own text explains it
    std::unique_ptr<Pic> Picture;
  };

  void Draw();
  void Put(const char* sign, int x, int y, std::string_view colour = {}, int enemy = -1);
  void PutEnemies();
  void Count();
  void WriteName();
  engine::Point ToMap(int x, int y) const;
  TextID TextAt(engine::Point place) const;

  const player::Grid& grid_;
  View view_{layer_, "Map"};
  engine::Node& center_ = view_.Get("Centering");
  Pic& player_ = view_.Get<Pic>("PlayerPoint");
  engine::Tween playerX_{player_, &engine::Node::X};
  engine::Tween playerY_{player_, &engine::Node::Y};
  std::vector<Mark> marks_;
  int minX_ = 0, minY_ = 0;  // the first column and row that are drawn
  float rowHeight_ = 0, depth_ = 0;
};

}  // namespace game::ui

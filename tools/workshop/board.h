#pragma once

#include <chrono>
#include <string>

#include "engine/component.h"
#include "engine/label.h"
#include "engine/slots.h"
#include "game/core/measures.h"
#include "game/forward.h"

/// Sums up the harm that one side of the fight takes while the board is shown.
class Harm {
 public:
  void Update(int hp, int& before);  ///< of one figure of that side: its HP now, and in the last step
  void Pass(float seconds);
  std::string Text() const;

 private:
  int sum_ = 0, most_ = 0;
  float time_ = 0, last_ = 0;  // seconds from the first harm until now, and until the last one
};

/// Numbers written over the running game: pictures in a second, the size of the screen, the hero's field, cell and
/// ability, all harm, and over each foe his name, HP, cell, field and attack.
class Board : engine::Component {
 public:
  explicit Board(game::GameRoot& game);

  void Show(bool show);
  void CountPicture();

 private:
  struct Sign : engine::Label {
    Sign(engine::Node& parent, int) : Label(parent, 5) {}
    int HP = 0;  // of the foe, in the last step
  };

  void OnFrame(float seconds) override;
  void ShowFoes();

  game::GameRoot& game_;
  engine::Node node_;
  engine::Label hero_{node_, 5, engine::Label::Align::Left, {-74, -38}};
  engine::Slots<Sign, game::kMostEnemies> foes_{node_};
  int heroHP_ = 0;  // in the last step
  Harm toFoes_, toHero_;
  int pictures_ = 0;  // since `second_`
  int perSecond_ = 0;
  std::chrono::steady_clock::time_point second_;  // when it began
};

#pragma once

#include <string>
#include <string_view>

#include "engine/colour.h"
#include "engine/event.h"
#include "game/forward.h"

namespace game::player {

/// A piece of music that the hero can play along with.
struct Tune {
  EnumBGM BGM{};
  game::TextID TextID{};    ///< the land that it belongs to
  std::string_view Suffix;  ///< its number among the tunes of that land
  float BeatTime = 0;       ///< in seconds
  std::string_view Clip;    ///< how he is seen to play it
  engine::Colour Color;
};

/// The guitar and its amplifier: the player chooses among the tunes of the lands that he has reached, and plays.
class GuitarMode {
 public:
  engine::Event<> OnActivate;
  engine::Event<> OnSelect;
  engine::Event<> OnPlay;
  engine::Event<> OnDeactivate;

  explicit GuitarMode(const stage::StageLogic& stage) : stage_(stage) {}

  void Activate();
  void Next() { Select(index_ + 1); }
  void Previous() { Select(index_ - 1); }
  void StartPlaying();
  void Deactivate();

  bool IsActive() const { return isActive_; }
  int Choice() const { return index_; }
  int CountTunes() const { return count_; }
  const Tune& Selected() const;
  std::string SelectedText() const;

 private:
  int CountKnown() const;
  void Select(int index);

  const stage::StageLogic& stage_;
  bool isActive_ = false;
  int index_ = 0;  // kept until the next time
  int count_ = 0;
  EnumBGM playing_{};
};

}  // namespace game::player

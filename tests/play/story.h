#pragma once

#include <functional>
#include <string>
#include <vector>

#include "guide.h"
#include "hands.h"

namespace game::player {
class RabbitLinkTrack;
}

/// Something that a player has set out to do. He takes the doors that lead on, and any that leads straight there.
struct Task {
  std::string What;
  game::Stage Stage;
  std::function<bool()> IsDone;
  std::function<Guide::Spot()> Place;    ///< where he goes on that stage; without, to the door that leads on
  std::function<engine::Script()> Deed;  ///< tried there again and again
  bool IsGentle = false;                 ///< he strikes nobody on that field who is not in his way
};

/// The stories that a player can live through, each by other roads.
enum class Story {
  NONE,    ///< he only goes on
  SWORD,   ///< by castle and mine to the Shell Flame and the last sword
  MASK,    ///< by beach and bamboo to the bottom, with the white slime's ash into the void, and he strikes on
  THREAD,  ///< by all byways to the bottom, with the first keeper's ash back to the grave, and up the thread
};

std::vector<Task> TasksOf(Story story, const game::GameRoot& root, Hands& hands, const game::player::Inventory& bag,
                          const game::player::RabbitLinkTrack& link);

#pragma once

#include <future>
#include <optional>

#include "core/data_asset_root.h"
#include "core/game_root.h"
#include "engine/program.h"
#include "engine/window.h"
#include "paper/kit.h"
#include "ui/windows/refusal.h"

namespace game {

/// Ashdrift in a window, as a player has it. Throws what is wrong when it cannot start.
class Game {
  std::future<DataRoot> reading_ = StartReading();  // beside all else that a start takes

 public:
  Game();

  void Run() { Window.Run(program_); }  ///< until the player ends it

  engine::Window Window{"Ashdrift", {540, 960}};

 private:
  static std::future<DataRoot> StartReading();
  void Begin();
  void OnAway(bool away);
  void OnPicture();

  engine::Scribe::Haste haste_;
  engine::Program program_{Window.Size()};
  paper::Kit kit_;
  const DataRoot data_ = reading_.get();
  std::optional<GameRoot> root_;
  std::optional<ui::Refusal> refusal_;
  int decoded_ = 0;  // sounds
};

}  // namespace game

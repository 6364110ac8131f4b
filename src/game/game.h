#pragma once

#include <future>
#include <optional>

#include "core/data_asset_root.h"
#include "core/game_root.h"
#include "engine/program.h"
#include "engine/window.h"
#include "paper/kit.h"
#include "ui/windows/start_failure.h"

namespace game {

/// The program that a player runs: the game in a window. The constructor throws when it can't start.
class Game {
  std::future<DataRoot> reading_ = StartReading();  // another thread reads, while the window opens

 public:
  Game();

  void Run() { Window.Run(program_); }

  engine::Window Window{"Ashdrift", {540, 960}};

 private:
  static std::future<DataRoot> StartReading();
  void Begin();
  void OnAway(bool isAway);
  void OnPicture();

  engine::Scribe::Haste haste_;  // the game does not wait for the disk
  engine::Program program_{Window.Size()};
  paper::Kit kit_;
  const DataRoot data_ = reading_.get();
  std::optional<GameRoot> root_;
  std::optional<ui::StartFailure> failure_;  // in place of the game
  int lastDecoded_ = 0;                      // of the sound effects
};

}  // namespace game

#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "board.h"
#include "check.h"
#include "drawing.h"
#include "engine/program.h"
#include "game/core/data_asset_root.h"
#include "game/core/game_root.h"
#include "game/names/costume.h"
#include "game/paper/kit.h"
#include "guide.h"
#include "notice.h"
#include "terminal.h"
#include "watch.h"

/// A cell to begin on; without one it is where the stage begins.
struct Place {
  game::Stage Stage{};
  int X = -1;
  int Y = -1;
};

/// What was last asked for by a command, and holds until something else is.
struct DebugCommand {
  bool DebugRespawnEndPoint = false;  ///< stages begin at their door A
  game::ItemName ItemName = game::ItemName::NONE;
  int Soot = 0;
  game::Gift Gift = game::Gift::NONE;
  game::Costume Costume = game::Costume::NONE;
  bool Log = false;  ///< all of it is shown in the terminal
};

/// The game for those who write it: what they save in `assets` is played at once, where the hero stands.
///
/// For that the game is built anew from all that is written now, so that nothing of it can hold on to what was. When
/// something is wrong with the writing, that is shown, and the game that is there goes on.
class Workshop {
 public:
  Workshop(engine::Program& program, std::filesystem::path assets);
  ~Workshop();

  void Update();                      ///< between two pictures: looks what was saved, typed and drawn
  void Do(std::string_view command);  ///< what is typed; without a game it waits for the next one
  void Press(std::string_view key);
  bool HasGame() const { return run_ != nullptr; }
  void Broke(std::string_view why);  ///< the game could not go on: there is none until the next save

  // With its window.
  void Open();
  void Away(bool away);

  // What the commands do.
  bool Begin(const Place& place);  ///< false, and all stays as it is, when something is wrong with the texts
  Place Here() const;              ///< where the hero is
  void Forget();                   ///< all that he has and has done
  void Look();                     ///< shows what the rules know, or hides it
  void Draw();                     ///< fingers draw the map, or play again
  void Measure();                  ///< fingers move guide lines, or play again
  void Undo();                     ///< the last change of a text that was made from here
  bool Change(const std::filesystem::path& file, const std::string& text);  ///< false when that would not play
  void Say(std::string_view text);
  const std::string& Said() const { return notice_.Text(); }
  ::DebugCommand DebugCommand;

  const std::filesystem::path& Assets() const { return assets_; }
  std::filesystem::path FileOf(game::Stage stage) const;
  const game::DataRoot& Data() const { return run_->Data; }
  game::GameRoot& Game() { return run_->Game; }
  game::ActorRoot& World() { return Game().World.Actors; }

 private:
  struct Run {
    explicit Run(const std::filesystem::path& assets);

    const game::DataRoot Data;
    paper::Kit Kit;
    game::GameRoot Game;
    ::Board Board{Game};
  };
  struct Written {
    std::filesystem::path File;
    std::string Before, After;
  };

  bool Plays();  ///< the texts as they are now; says what is wrong with them
  std::string TakeErrors() const;
  void Build(const Place& place);
  void Keep();
  void Land(const Place& place);
  void LookAtHero();

  engine::Program& program_;
  const std::filesystem::path assets_;
  std::unique_ptr<Run> run_;
  std::optional<Drawing> drawing_;
  std::optional<Guide> guide_;
  Notice notice_;
  Terminal terminal_;
  Watch watch_;
  Check check_;
  std::vector<Written> written_;  // from here
  Place place_;                   // while there is no game
  std::string waiting_;           // a command that came then
  int pictures_ = 0;
  bool looks_ = false;
  bool opened_ = false;
};

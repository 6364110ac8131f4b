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
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/paper/kit.h"
#include "notice.h"
#include "ruler.h"
#include "terminal.h"
#include "watch.h"

/// A cell where the hero begins; -1: where the stage lets him begin.
struct HeroCell {
  game::Stage Stage{};
  int X = -1;
  int Y = -1;
};

/// What the last commands have asked for. It stays until another command changes it.
struct Wishes {
  bool BeginsAtDoorA = false;
  game::ItemName ItemName = game::ItemName::NONE;
  int Soot = 0;
  game::Gift Gift = game::Gift::NONE;
  game::Costume Costume = game::Costume::NONE;
  bool Log = false;  ///< all of it is shown in the terminal
};

/// The game for designers: whenever they save a file in `assets`, it goes on with that change, where the hero stands.
///
/// For that the whole game is built anew. If something is wrong with the files, the workshop says so, and the old game
/// goes on.
class Workshop {
 public:
  Workshop(engine::Program& program, std::filesystem::path assets);

  void Update();                      ///< between two pictures: reads what was saved, typed and drawn
  void Do(std::string_view command);  ///< "foe claymore 3"; without a game it waits until there is one
  void Press(std::string_view key);
  bool HasGame() const { return run_ != nullptr; }
  void Broke(std::string_view why);  ///< the game could not go on: there is none until the next save

  // What happens to its window.
  void Open();
  void Away(bool away);

  // What the commands do.
  bool Begin(const HeroCell& place);  ///< builds the game anew; false, and the old one stays, when files have faults
  HeroCell Here() const;
  void Forget();   ///< all that the hero has and has done
  void Look();     ///< shows the board with numbers, or hides it
  void Draw();     ///< from now on touches draw the map, or play again
  void Measure();  ///< from now on touches move guide lines, or play again
  void Undo();     ///< the last change of a file that the workshop has made
  bool Change(const std::filesystem::path& file, const std::string& text);  ///< false when the game can't play with it
  void Say(std::string_view text);
  const std::string& Said() const { return notice_.Text(); }
  ::Wishes Wishes;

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

  bool Plays();  ///< whether the files have no faults; otherwise it says which
  std::string TakeErrors() const;
  void Build(const HeroCell& place);
  void Keep();
  void Land(const HeroCell& place);
  void LookAtHero();

  engine::Program& program_;
  const std::filesystem::path assets_;
  std::unique_ptr<Run> run_;
  std::optional<Drawing> drawing_;
  std::optional<Ruler> ruler_;
  Notice notice_;
  Terminal terminal_;
  Watch watch_;
  Check check_;
  std::vector<Written> written_;  // all changes that `Undo` can take back
  HeroCell place_;                // where the next game begins, while there is none
  std::string waiting_;           // a command for the next game
  int pictures_ = 0;              // so far: it looks for saved files only now and then
  bool looks_ = false;            // the board is shown
  bool opened_ = false;
};

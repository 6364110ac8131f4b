#include "workshop.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>
#include <utility>

#include "engine/log.h"
#include "game/core/load/load.h"
#include "game/names/flow_state.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/windows/fade.h"

using namespace game;

using stage::Cell;

namespace {

constexpr int kLookEvery = 15;       // so many pictures, it looks for changed files
constexpr int kLongestStart = 3600;  // steps until the hero must stand on the stage
constexpr const char* kWaits = "The game begins when that is mended.";

DataRoot Read(const std::filesystem::path& assets) {
  DataRoot data;
  if (!load::Load(data, assets)) throw std::runtime_error("");  // the log has the reasons
  return data;
}

/// The errors of the log, without the path of the assets.
std::string ErrorsIn(std::string_view log, const std::string& assets) {
  std::string errors;
  while (!log.empty()) {
    std::string line(log.substr(0, log.find('\n')));
    log.remove_prefix(std::min(line.size() + 1, log.size()));
    if (!line.starts_with("error: ")) continue;
    line.erase(0, 7);
    if (line.starts_with(assets)) line.erase(0, assets.size() + 1);
    if (errors.find(line) == errors.npos) errors += line + "\n";
  }
  return errors;
}

}  // namespace

Workshop::Run::Run(const std::filesystem::path& assets) : Data(Read(assets)), Kit(assets / "art"), Game(Data) {}

Workshop::Workshop(engine::Program& program, std::filesystem::path assets)
    : program_(program), assets_(std::move(assets)), watch_(assets_), check_(assets_) {
  Begin({save::SaveData().Property.CacheData().NowStageNumber});
}

std::string Workshop::TakeErrors() const {
  const std::string log = engine::TakeLog();
  if (Wishes.Log) std::fputs(log.c_str(), stdout);
  return ErrorsIn(log, assets_.string());
}

/// Builds a second game to find out what is wrong, while the first one is still there.
bool Workshop::Plays() {
  watch_.Forget();
  TakeErrors();
  try {
    const Run trial(assets_);
    trial.Kit.Check();
  } catch (const std::exception& fault) {
    engine::LogError(fault.what());
  }
  const std::string faults = TakeErrors();
  if (!faults.empty()) Say(faults + (run_ ? "What you had plays on." : kWaits));
  return faults.empty();
}

bool Workshop::Begin(const HeroCell& place) {
  if (!run_) place_ = place;
  if (!Plays()) return false;
  if (run_) Keep();
  try {
    Build(place);
  } catch (const std::exception& fault) {
    run_.reset();
    Broke(fault.what());
    return false;
  }
  Say("");
  Do(std::exchange(waiting_, ""));
  return true;
}

void Workshop::Build(const HeroCell& place) {
  run_.reset();
  place_ = place;
  save::SaveData kept;
  save::SavePoint point;
  kept.RespawnTable.Erase(point);  // all foes are back
  kept.Property.FillIn = [&](auto& record) { record.NowStageNumber = place.Stage; };
  kept.Property.Save(point);
  save::Write(kept.Scribe, point);
  program_.Loop.TimeScale = 1;
  run_ = std::make_unique<Run>(assets_);
  Land(place);
  World().View.PlayerAnimation.Dress(Wishes.Costume);
  if (opened_) Open();
  run_->Board.Show(looks_);
  if (drawing_) drawing_->Follow(StageText(FileOf(place.Stage)));
  if (ruler_) ruler_.emplace();  // in front of the new game
}

void Workshop::Broke(std::string_view why) {
  place_ = Here();
  run_.reset();
  drawing_.reset();
  Say(std::string(why) + "\n" + kWaits);
}

/// Stores the running game, so that the hero goes on in the next one with all that he has, and with all his HP.
void Workshop::Keep() {
  World().Player.Whole.Revive();
  auto& kept = Game().Shared.SaveData;
  save::SavePoint point;
  kept.Property.Save(point);
  for (auto& file : kept.Inventory.Files) file.Save(point);
  for (auto& file : kept.Chest.Files) file.Save(point);
  kept.LeftThings.Save(point);
  kept.ItemCollection.Save(point);
  kept.TrackUsagiLink.Save(point);
  kept.WarpPoint.Save(point);
  save::Write(kept.Scribe, point);
}

/// Lets the beginning of the stage pass unseen. Then it puts the hero on that cell, or on the nearest free one: rather
/// in front of a foe than behind him.
void Workshop::Land(const HeroCell& place) {
  auto& flow = Game().Flow;
  for (int i = 0; i < kLongestStart && flow.State() != FlowState::WAIT_FIELD; ++i) {
    if (flow.State() == FlowState::FIRST_TIME_OPENING_WAIT) {
      Game().UI.Fade.Hide();  // as the opening does at its end
      flow.GoTo(FlowState::FIRST_TIME_INTRO_IN);
    }
    program_.Step();
  }
  auto& player = World().Player;
  const Cell* nearest = nullptr;
  const auto way = [&](const Cell& to) {
    return std::pair(std::abs(to.X - place.X) + 2 * std::abs(to.Y - place.Y), to.X);
  };
  for (const Cell& cell : player.Stage.Ground) {
    const bool own = cell.X == player.Grid.X() && cell.Y == player.Grid.Y();
    if (place.X < 0 || !(own || player.Grid.IsFree(cell.X, cell.Y))) continue;
    if (!nearest || way(cell) < way(*nearest)) nearest = &cell;
  }
  if (nearest) {
    player.Grid.Enter(nearest->X, nearest->Y, nearest->FieldIndex, true);
    World().View.DrawnPlace.ViewXY(nearest->ViewX(), nearest->ViewY());
  }
  LookAtHero();
}

/// At once: the camera does not travel there.
void Workshop::LookAtHero() {
  auto& camera = Game().World.CameraWork;
  camera.Suspend();  // a locked move would refuse this one
  camera.FollowStep();
  camera.ViewXY(camera.EndX(), camera.EndY());
  camera.Suspend();
  camera.FitScreen();
}

HeroCell Workshop::Here() const {
  if (!run_) return place_;
  const auto& player = run_->Game.World.Actors.Player;
  return {player.Stage.Settings.Loaded.Now, player.Grid.X(), player.Grid.Y()};
}

void Workshop::Update() {
  for (const std::string& line : terminal_.Lines()) Do(line);
  if (run_) run_->Board.CountPicture();
  if (const std::optional<Stroke> stroke = drawing_ ? drawing_->Take() : std::nullopt) {
    StageText map(FileOf(Here().Stage));
    const std::string before = map.Text(), answer = Lay(map, *stroke);
    if (map.Text() == before || Change(map.File(), map.Text())) Say(answer);
  }
  if (++pictures_ % kLookEvery == 0) {
    if (watch_.Changed()) Begin(Here());
    if (const std::string faults = TakeErrors() + check_.Take(); !faults.empty()) Say(faults);
  }
  if (drawing_) {
    Game().World.CameraWork.Suspend();
    drawing_->Look();
  }
}

void Workshop::Say(std::string_view text) {
  notice_.BringToFront();
  notice_.Say(text);
}

void Workshop::Forget() {
  if (!Plays()) return;
  place_ = Here();
  run_.reset();
  drawing_.reset();
  save::SaveData().Erase();
  Begin(place_);
}

void Workshop::Look() {
  looks_ = !looks_;
  run_->Board.Show(looks_);
}

void Workshop::Open() {
  opened_ = true;
  if (run_) run_->Game.Shared.Sound.Open();
  check_.Start();
}

void Workshop::Away(bool away) {
  if (run_) run_->Game.Shared.Sound.Output.Pause(away);
}

std::filesystem::path Workshop::FileOf(Stage stage) const {
  std::string name(engine::NameOf(stage));
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  return assets_ / "stages" / (name + ".toml");
}

void Workshop::Draw() {
  ruler_.reset();
  if (drawing_) {
    drawing_.reset();
    LookAtHero();
    return Say("");
  }
  drawing_.emplace(StageText(FileOf(Here().Stage)));
  Say("Tap a cell: earth, stone, water.\nFlick it up or down to move it, aside to take it away.\n"
      "Arrow keys look around, F4 undoes, F3 plays again.");
}

void Workshop::Measure() {
  if (ruler_) return ruler_.reset();
  ruler_.emplace();
}

/// When the game can't play with the new text, the file gets its old one back.
bool Workshop::Change(const std::filesystem::path& file, const std::string& text) {
  const std::string before = engine::ReadFile(file).value_or("");
  if (text == before || !engine::WriteFile(file, text)) return false;
  if (Begin(Here())) {
    written_.push_back({file, before, text});
    return true;
  }
  engine::WriteFile(file, before);
  if (run_) watch_.Forget();  // else the game begins again with it
  return false;
}

void Workshop::Undo() {
  if (written_.empty()) return Say("nothing was changed from here");
  const Written last = std::move(written_.back());
  written_.pop_back();
  if (engine::ReadFile(last.File) != last.After) return Say("since then it was changed by hand: that is not undone");
  engine::WriteFile(last.File, last.Before);
  Begin(Here());
}

#include "workshop.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "commands.h"
#include "engine/file.h"
#include "engine/log.h"
#include "game/core/load/load.h"
#include "stage_text.h"

using ENUM::Schedule;

namespace {

constexpr int kLookEvery = 15;       // pictures
constexpr int kLongestStart = 3600;  // steps

DataAsset::Root Read(const std::filesystem::path& assets) {
  DataAsset::Root data;
  if (!DataAsset::Load(data, assets)) throw std::runtime_error("so the game stays as it was");
  return data;
}

/// The errors of the log, without the way to the assets.
std::string ErrorsIn(std::string_view log, const std::string& assets) {
  std::string errors;
  while (!log.empty()) {
    std::string line(log.substr(0, log.find('\n')));
    log.remove_prefix(std::min(line.size() + 1, log.size()));
    if (!line.starts_with("error: ")) continue;
    line.erase(0, 7);
    if (line.starts_with(assets)) line.erase(0, assets.size() + 1);
    errors += line + "\n";
  }
  return errors;
}

}  // namespace

Workshop::Run::Run(const std::filesystem::path& assets) : Data(Read(assets)), Kit(assets / "art"), Game(Data) {}

Workshop::Workshop(engine::Program& program, std::filesystem::path assets)
    : program_(program), assets_(std::move(assets)), watch_(assets_), check_(assets_) {
  Begin({GameSystem::Singleton::BinarySaveData::BinarySaveData().Property.CacheData().NowStageNumber});
}

Workshop::~Workshop() = default;

/// A game is built for trial: whatever is wrong shows while the one that plays is still there.
std::string Workshop::Faults() const {
  engine::TakeLog();
  try {
    const Run trial(assets_);
  } catch (const std::exception& fault) {
    engine::LogError(fault.what());
  }
  return ErrorsIn(engine::TakeLog(), assets_.string());
}

bool Workshop::Begin(const Place& place) {
  watch_.Forget();
  place_ = place;
  if (const std::string faults = Faults(); !faults.empty()) {
    Say(faults);
    return false;
  }
  if (run_) Keep();
  const bool draws = std::exchange(drawing_, nullptr) != nullptr;
  run_.reset();
  GameSystem::Singleton::BinarySaveData::BinarySaveData kept;
  kept.RespawnTable.ClearSaveData();  // all foes are back
  kept.Property.Live = [&](auto& record) { record.NowStageNumber = place.Stage; };
  kept.Property.Save();
  program_.Loop.TimeScale = 1;
  run_ = std::make_unique<Run>(assets_);
  Land(place);
  if (opened_) Open();
  run_->Board.Show(looks_);
  if (draws) drawing_ = std::make_unique<Drawing>();
  notice_.ToFront();
  Say("");
  return true;
}

/// The hero goes on with what he carries and has found, and at full strength.
void Workshop::Keep() {
  auto& player = World().Player;
  player.HP.SetRebirth();
  player.Inventory.SetItemBox_Sync_HpValues(player.HP.HP_Current(), player.OverHeal.HasValue_Now());
  auto& kept = Game().Singleton.BinarySaveData;
  kept.Property.Save();
  kept.Inventory.Save();
  kept.ItemBank.Save();
  kept.ItemCollection.Save();
  kept.TrackUsagiLink.Save();
  kept.WarpPoint.Save();
}

/// The way into the stage passes unseen. Then he stands on his cell, or before whoever is there now.
void Workshop::Land(const Place& place) {
  auto& flow = Game().Flow;
  for (int i = 0; i < kLongestStart && flow.GetSchedule() != Schedule::WAIT_FIELD; ++i) {
    if (flow.GetSchedule() == Schedule::FIRST_TIME_OPENING_WAIT) flow.SetSchedule(Schedule::FIRST_TIME_INTRO_IN);
    program_.Step();
  }
  auto& player = World().Player;
  const auto& field = player.Stage.Field;
  int x = place.X;
  while (field.FindExist(x - 1, place.Y) && !player.Grid.IsBlank(x, place.Y)) --x;
  const auto* const ground = field.FindGround(x, place.Y);
  if (!ground) return;
  player.Grid.SetEnter(ground->X, ground->Y, ground->FieldIndex, true);
  World().View.Tween.SetViewXY(ground->ViewX(), ground->ViewY());
}

Place Workshop::Here() const {
  if (!run_) return place_;
  const auto& player = run_->Game.World2D.PhantomObject.Player;
  return {player.Stage.Primary.Infomation.StageName_Now, player.Grid.X(), player.Grid.Y()};
}

void Workshop::Update() {
  for (const std::string& line : terminal_.Lines()) Do(line);
  if (run_) run_->Board.CountPicture();
  if (const std::optional<Stroke> stroke = drawing_ ? drawing_->Take() : std::nullopt) {
    StageText map(FileOf(Here().Stage));
    const std::string complaint = Lay(map, *stroke);
    if (!complaint.empty()) Say(complaint);
    if (complaint.empty()) Change(map.File(), map.Text());
  }
  if (++pictures_ % kLookEvery != 0) return;
  if (watch_.Changed()) Begin(Here());
  if (const std::string faults = check_.Take(); !faults.empty()) Say(faults);
}

void Workshop::Do(std::string_view command) {
  if (run_) DoCommand(*this, command);
}

void Workshop::Press(std::string_view key) {
  if (run_) DoKey(*this, key);
}

void Workshop::Forget() {
  place_ = Here();
  drawing_.reset();
  run_.reset();
  GameSystem::Singleton::BinarySaveData::BinarySaveData().ClearSaveData();
  Begin(place_);
}

void Workshop::Look() {
  looks_ = !looks_;
  run_->Board.Show(looks_);
}

void Workshop::Open() {
  opened_ = true;
  if (run_) run_->Game.Singleton.Sound.Open();
  check_.Start();
}

void Workshop::Away(bool away) {
  if (run_) run_->Game.Singleton.Sound.Output.Pause(away);
}

std::filesystem::path Workshop::FileOf(ENUM::Stage stage) const {
  std::string name(engine::NameOf(stage));
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  return assets_ / "stages" / (name + ".toml");
}

void Workshop::Draw() {
  drawing_ = drawing_ ? nullptr : std::make_unique<Drawing>();
  notice_.ToFront();
  Say(drawing_ ? "Tap: earth, stone, water. Flick up or down: moves it. Flick aside: takes it away." : "");
}

/// What would not play is not left in the file.
bool Workshop::Change(const std::filesystem::path& file, const std::string& text) {
  const std::string before = engine::ReadFile(file).value_or("");
  if (text == before || !engine::WriteFile(file, text)) return false;
  if (Begin(Here())) {
    written_.push_back({file, before, text});
    return true;
  }
  engine::WriteFile(file, before);
  watch_.Forget();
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

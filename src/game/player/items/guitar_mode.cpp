#include "guitar_mode.h"

#include <algorithm>

#include "game/core/data_asset_root.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"
#include "game/sound/bgm.h"
#include "game/sound/se.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/warp_memory.h"

namespace game::player {

namespace {

constexpr engine::Colour kAsh{230, 247, 252};
constexpr engine::Colour kForest{117, 255, 56};
constexpr engine::Colour kCastle{222, 184, 255};
constexpr engine::Colour kBeach{255, 245, 56};
constexpr engine::Colour kMine{255, 130, 56};
constexpr engine::Colour kValley{56, 204, 255};
constexpr engine::Colour kTower{184, 184, 184};

/// In the order in which he comes to know them.
const Tune kTunes[] = {
    {EnumBGM::BGM_12_BOSS_ASH_A, TextID::STAGE_NAME_ASH_DRIFT, "I", 0.714f, "GUITAR_PLAY_C", kAsh},
    {EnumBGM::BGM_13_BOSS_ASH_B, TextID::STAGE_NAME_ASH_DRIFT, "II", 0.428f, "GUITAR_PLAY_A", kAsh},
    {EnumBGM::BGM_04_FIELD_FOREST, TextID::STAGE_NAME_DARK_FOREST, "I", 0.343f, "GUITAR_PLAY_A", kForest},
    {EnumBGM::BGM_14_BOSS_FOREST, TextID::STAGE_NAME_DARK_FOREST, "II", 0.361f, "GUITAR_PLAY_A", kForest},
    {EnumBGM::BGM_06_FIELD_CASTLE_B, TextID::STAGE_NAME_RUINS_CASTLE, "I", 0.408f, "GUITAR_PLAY_A", kCastle},
    {EnumBGM::BGM_15_BOSS_CASTLE_CHANCE, TextID::STAGE_NAME_RUINS_CASTLE, "II", 0.387f, "GUITAR_PLAY_A", kCastle},
    {EnumBGM::BGM_07_FIELD_BEACH, TextID::STAGE_NAME_PEACH_BEACH, "I", 0.535f, "GUITAR_PLAY_C", kBeach},
    {EnumBGM::BGM_16_BOSS_BEACH, TextID::STAGE_NAME_PEACH_BEACH, "II", 0.461f, "GUITAR_PLAY_A", kBeach},
    {EnumBGM::BGM_32_MINI_BOSS, TextID::STAGE_NAME_MAGMINE, "I", 0.374f, "GUITAR_PLAY_A", kMine},
    {EnumBGM::BGM_17_BOSS_MAGMINE_A, TextID::STAGE_NAME_MAGMINE, "II", 0.5f, "GUITAR_PLAY_A", kMine},
    {EnumBGM::BGM_18_BOSS_MAGMINE_B, TextID::STAGE_NAME_MAGMINE, "III", 0.336f, "GUITAR_PLAY_I", kMine},
    {EnumBGM::BGM_09_FIELD_BAMBOO, TextID::STAGE_NAME_BAMBOO_VALLEY, "I", 0.689f, "GUITAR_PLAY_C", kValley},
    {EnumBGM::BGM_19_BOSS_BAMBOO, TextID::STAGE_NAME_BAMBOO_VALLEY, "II", 0.397f, "GUITAR_PLAY_A", kValley},
    {EnumBGM::BGM_10_FIELD_TOWER_A, TextID::STAGE_NAME_LAST_TOWER, "I", 0.489f, "GUITAR_PLAY_A", kTower},
    {EnumBGM::BGM_21_BOSS_TOWER_B, TextID::STAGE_NAME_LAST_TOWER, "II", 0.368f, "GUITAR_PLAY_A", kTower},
    {EnumBGM::BGM_23_BOSS_SHELL_LOOP, TextID::STAGE_NAME_ASH_DRIFT, "III", 0.435f, "GUITAR_PLAY_A", kAsh},
    {EnumBGM::BGM_24_BOSS_SHELL_CHANCE, TextID::STAGE_NAME_ASH_DRIFT, "IV", 0.353f, "GUITAR_PLAY_I", kAsh},
};

}  // namespace

/// Whoever has pulled the last sword knows all tunes; before that, those of the lands up to the last monument that
/// he has reached.
int GuitarMode::CountKnown() const {
  if (stage_.Settings.Loaded.CompletedGameCount > 0) return static_cast<int>(std::size(kTunes));
  constexpr std::pair<Stage, int> kKnown[] = {{Stage::TOWER_18, 15}, {Stage::BAMBOO_05, 13}, {Stage::MAGMINE_14, 11},
                                              {Stage::BEACH_05, 8},  {Stage::CASTLE_15, 6},  {Stage::FOREST_12, 4}};
  for (const auto& [stage, count] : kKnown) {
    if (stage_.Things.WarpMemory.Knows(stage)) return count;
  }
  return 2;
}

void GuitarMode::Activate() {
  count_ = CountKnown();
  index_ = std::min(index_, count_ - 1);  // in a new world he may know fewer
  playing_ = EnumBGM::NONE;
  isActive_ = true;
  OnSelect();
  OnActivate();
}

void GuitarMode::Select(int index) {
  index_ = index >= count_ ? 0 : index < 0 ? count_ - 1 : index;
  OnSelect();
}

const Tune& GuitarMode::Selected() const { return kTunes[index_]; }

std::string GuitarMode::SelectedText() const {
  return stage_.Data.TextOf(Selected().TextID) + " " + std::string(Selected().Suffix);
}

void GuitarMode::StartPlaying() {
  if (playing_ == Selected().BGM) return;
  playing_ = Selected().BGM;
  OnPlay();
  sound::BGM::Get().Play(playing_);
}

void GuitarMode::Deactivate() {
  if (!isActive_) return;
  isActive_ = false;
  OnDeactivate();  // the music plays on
  sound::SE::Get().Play(EnumSE::SE032_INVENTORY_CLOSE);
}

}  // namespace game::player

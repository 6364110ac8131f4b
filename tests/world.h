#pragma once

#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/loop.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "game/core/data_asset_root.h"
#include "game/core/singleton_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/paper/kit.h"
#include "game/phantom_object_root.h"
#include "game/sound/sound_manager.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "game/world/back_pict.h"
#include "game/world/camera_work.h"
#include "game/world/time_speed.h"

constexpr float kFrame = 1 / 60.f;

/// A swordsman and a player with a wooden sword, as records.
DataAsset::Root TrialData();

/// The ground of a stage as a drawing: a digit is a cell of that field, `~` is water of field 0, a space is air.
std::vector<DataAsset_Ground> Draw(std::string_view map);

/// An enemy that a test puts on its stage.
struct Foe {
  ENUM::Enemy Name{};
  int X = 0;
  int Y = 0;
  int AwakeWait = 0;
  int RespawnID = 0;
};

/// Writes down which effect sounds are asked for.
struct Ear {
  explicit Ear(SoundSystem::SE& sounds) { sounds.OnPlay.To<&Ear::Hear>(*this); }
  void Hear(SoundSystem::EnumSE sound) { Played.push_back(sound); }

  std::vector<SoundSystem::EnumSE> Played;
};

/// The pictures, which are read once for all tests.
paper::Kit& TrialKit();

/// The real world, where tests tell the player what to do.
struct TrialWorld : GameSystem::World2D::PhantomObject::PhantomObjectRoot {
  using PhantomObjectRoot::PhantomObjectRoot;

  GameSystem::World2D::PhantomObject::Player::Model::PlayerModel& Player = PhantomObjectRoot::Player.Whole;
};

/// The player at the left end of a stage that a test draws, with enemies on it.
class WorldTest : public testing::Test {
 protected:
  WorldTest();
  ~WorldTest() override;

  void Load(std::string_view map, const std::vector<Foe>& enemies = {});

  /// The player begins anew with this weapon and five empty places in his bag.
  void Wield(ENUM::ItemName weapon, const GenericUtility::ItemData::Enchants& gifts = {});

  void Frames(int count) {
    for (int i = 0; i < count; ++i) loop.Frame(kFrame);
  }

  engine::Loop loop;
  engine::Screen screen{{1080, 2400}};
  paper::Kit& kit = TrialKit();
  DataAsset::Root data = TrialData();
  GameSystem::Singleton::SingletonRoot singleton{data};
  Ear se{singleton.Sound.SE};
  GameSystem::UIRoot ui{singleton, stage, world};
  GameSystem::World2D::TimeSpeed::TimeSpeed timeSpeed;
  GameSystem::World2D::BackPict::BackPict backPict;
  GameSystem::World2D::Stage::Logic::LogicRoot stage{data, world};
  TrialWorld world{data, stage};
  GameSystem::World2D::Stage::View::ViewRoot stageView{screen.World, stage};
  GameSystem::World2D::CameraWork::CameraWork camera{stage, world.PhantomObjectRoot::Player, world.Enemy};
};

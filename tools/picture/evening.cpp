#include <algorithm>
#include <cstdio>

#include "engine/file.h"
#include "engine/random.h"
#include "game/core/component_root.h"
#include "place.h"

namespace {

using namespace GameSystem::Singleton::BinarySaveData;
using GameSystem::World2D::PhantomObject::Enemy::Logic::LogicRoot;

constexpr engine::Point kLeft{-39, -70}, kRight{39, -70};

/// The whole game, played with two thumbs.
class Evening {
 public:
  Evening(Album& album, const Words& words) : album_(album), skill_(words(3, 0)) {
    engine::SeedRandom(static_cast<unsigned>(words(4, 1)));
    Property_BinaryData property;
    property.NowStageNumber = ENUM::STRING_TO_STAGE(words(0, "INTRODUCTION"));
    engine::WriteFile(album.Session.Files() / "PropertySaveData", Codec::ToBytes(property));
    root_ = std::make_unique<GameSystem::ComponentRoot>(data_);
    const int seconds = words(1, 60);
    const int every = words(2, 10);
    for (int second = 0; second < seconds; ++second) {
      for (int i = 0; i < 60; ++i) Step();
      Tell(second);
      if (every > 0 && second >= words(5, 0) && second % every == 0) album.Take();
    }
  }

 private:
  const LogicRoot* Foe() {
    const LogicRoot* nearest = nullptr;
    for (const auto& slot : World().Enemy.EnemyList) {
      const LogicRoot& foe = slot.Logic;
      if (foe.HP.Current() <= 0 || foe.Grid.FieldIndex() != Player().Grid.FieldIndex()) continue;
      if (foe.Grid.X() < Player().Grid.X()) continue;
      if (!nearest || foe.Grid.X() < nearest->Grid.X()) nearest = &foe;
    }
    return nearest;
  }

  void Step() {
    ++step_;
    engine::Session& session = album_.Session;
    if (up_ == step_) session.Release(down_);
    if (up_ < step_) Decide();
    session.Steps(1);
  }

  void Tap(engine::Point place) {
    album_.Session.Press(place);
    down_ = place;
    up_ = step_ + 3;
    next_ = step_ + (skill_ == 0 ? 24 : 14);
  }

  void Decide() {
    const auto schedule = root_->Flow.GetSchedule();
    if (schedule == ENUM::Schedule::RESPAWN_SELECT) {
      if (step_ % 120 == 0) Player().Transport.Retry.Activate_ToThis();
      return;
    }
    if (schedule == ENUM::Schedule::FIRST_TIME_OPENING_WAIT && step_ == 300) {  // as long as nothing opens the game
      root_->Flow.SetSchedule(ENUM::Schedule::FIRST_TIME_INTRO_IN);
    }
    if (schedule != ENUM::Schedule::WAIT_FIELD) return;
    if (Player().Stage.StageObject.InjectionGate.Location.OnStand(Player())) return PullSword();
    const LogicRoot* foe = Foe();
    const bool threatened = foe && foe->Grid.X() - Player().Grid.X() <= 2 && foe->Action.IsCharging();
    if (skill_ > 0 && threatened && step_ >= dodge_) {
      dodge_ = step_ + 50;
      return Tap(kLeft);
    }
    if (step_ >= next_) Tap(kRight);
  }

  /// As long as there is no button for it.
  void PullSword() {
    using ENUM::ActionKey;
    auto& hands = World().InputConvert;
    if (pull_ == 0) hands.InputToAction(ActionKey::KEY_INJECTION_HOLD);
    if (++pull_ == 648) hands.InputToAction(ActionKey::KEY_INJECTION_COMPLATE);
  }

  void Tell(int second) {
    const auto& grid = Player().Grid;
    const LogicRoot* foe = Foe();
    std::printf("%4d %s %s x=%d field=%d hp=%d %s", second,
                std::string(engine::NameOf(root_->Flow.GetSchedule())).c_str(),
                std::string(engine::NameOf(World().Player.Stage.Primary.Infomation.StageName_Now)).c_str(), grid.X(),
                grid.FieldIndex(), Player().HP.HP_Current(),
                std::string(engine::NameOf(Player().Parameter.ItemName())).c_str());
    if (foe) {
      std::printf("  | %s x=%d hp=%d", std::string(engine::NameOf(foe->ID())).c_str(), foe->Grid.X(),
                  foe->HP.Current());
    }
    std::printf("\n");
  }

  GameSystem::World2D::PhantomObject::PhantomObjectRoot& World() { return root_->World2D.PhantomObject; }
  GameSystem::World2D::PhantomObject::Player::Model::PlayerModel& Player() { return World().Player; }

  Album& album_;
  const int skill_;
  DataAsset::Root data_ = ReadData();
  std::unique_ptr<GameSystem::ComponentRoot> root_;
  int step_ = 0;
  int up_ = -1;
  int next_ = 0;
  int dodge_ = 0;
  int pull_ = 0;
  engine::Point down_;
};

}  // namespace

static const Subject kEvening("evening", "STAGE [seconds] [picture every] [skill] [seed] [first picture]: the game, played with thumbs",
                              [](Album& album, const Words& words) { Evening evening(album, words); });

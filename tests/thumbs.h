#pragma once

#include "engine/session.h"
#include "game/core/component_root.h"
#include "guide.h"

/// Two thumbs on the pads of the running game, as different people play.
class Thumbs {
 public:
  enum class Player {
    BEGINNER,  ///< taps to the right, and nothing else
    HURRIED,   ///< taps fast, and steps back before a blow
    GOOD       ///< parries, and answers; he knows the way
  };

  Thumbs(engine::Session& session, GameSystem::ComponentRoot& root, Player player)
      : session_(session), root_(root), player_(player) {}

  /// One step of the game.
  void Step() {
    ++step_;
    const float share = static_cast<float>(step_ - pressed_) / static_cast<float>(up_ - pressed_);
    if (step_ < up_ && flick_.y != 0) session_.Move(down_ + flick_ * share);
    if (step_ == up_) session_.Release(down_ + flick_);
    if (step_ > up_) Decide();
    session_.Steps(1);
  }

  /// Whoever is alive before him on his field, the nearest first.
  const GameSystem::World2D::PhantomObject::Enemy::Logic::LogicRoot* Foe() const {
    const GameSystem::World2D::PhantomObject::Enemy::Logic::LogicRoot* nearest = nullptr;
    const auto& grid = World().Player.Grid;
    for (const auto& slot : World().Enemy.EnemyList) {
      const auto& foe = slot.Logic;
      if (foe.HP.Current() <= 0 || foe.Grid.FieldIndex() != grid.FieldIndex() || foe.Grid.X() < grid.X()) continue;
      if (!nearest || foe.Grid.X() < nearest->Grid.X()) nearest = &foe;
    }
    return nearest;
  }

  int Deaths() const { return deaths_; }

 private:
  static constexpr engine::Point kLeft{-39, -70}, kRight{39, -70};

  const GameSystem::World2D::PhantomObject::PhantomObjectRoot& World() const { return root_.World2D.PhantomObject; }
  GameSystem::World2D::PhantomObject::PhantomObjectRoot& World() { return root_.World2D.PhantomObject; }

  void Touch(engine::Point place, engine::Point flick, int pause, int length = 4) {
    session_.Press(place);
    down_ = place;
    flick_ = flick;
    pressed_ = step_;
    up_ = step_ + length;
    next_ = step_ + pause;
  }

  void Decide() {
    const ENUM::Schedule schedule = root_.Flow.GetSchedule();
    GameSystem::World2D::PhantomObject::Player::Model::PlayerModel& player = World().Player;
    if (schedule == ENUM::Schedule::RESPAWN_SELECT && ++wait_ == 60) {
      ++deaths_;
      player.Transport.Retry.Activate_ToThis();
    }
    if (schedule == ENUM::Schedule::FIRST_TIME_OPENING_WAIT) return Open();
    if (schedule != ENUM::Schedule::WAIT_FIELD) return;
    wait_ = 0;
    if (player.Stage.StageObject.InjectionGate.Location.OnStand(player)) return PullSword();
    if (player_ == Player::GOOD && step_ % 60 == 0) UseBag();
    if (step_ >= defend_ && Defend()) return;
    if (step_ < next_) return;
    const bool goesBack = player_ == Player::GOOD && guide_.Next(player.Grid.X(), player.Grid.Y()) < 0;
    Touch(goesBack ? kLeft : kRight, {}, player_ == Player::BEGINNER ? 24 : 12);
  }

  /// He taps the name into the sky, then pulls the carrot.
  void Open() {
    if (step_ < next_) return;
    constexpr int kPull = 310;
    if (root_.UI.OpeningLogo.IsComplated()) return Touch({0, -36}, {}, kPull + 20, kPull);
    Touch({}, {}, 10);
  }

  /// What stands a long fight, but not what he can hardly lift.
  static int ToWorth(const GenericUtility::ItemData& weapon) {
    const ENUM::ItemName name = weapon.ItemName();
    return name == ENUM::ItemName::USAGI_SLIME || name == ENUM::ItemName::GREAT_SWORD ? 0 : weapon.HP();
  }

  /// He eats when he is weak, and takes the strongest weapon that he has found.
  void UseBag() {
    auto& player = World().Player;
    const auto& boxes = player.Inventory.ItemBox;
    int weapon = player.Inventory.ItemBox_Index_MAIN();
    for (int i = 0; i < static_cast<int>(boxes.size()); ++i) {
      const auto& item = boxes[static_cast<std::size_t>(i)].ItemData;
      if (item.IsFood() && player.HP.HP_Percent() < 0.6f) {
        player.SetInventory_ItemBox_EatFood(i);
        return;
      }
      const int held = ToWorth(boxes[static_cast<std::size_t>(weapon)].ItemData);
      if (item.IsEquipment() && ToWorth(item) > 2 * held) weapon = i;
    }
    if (weapon != player.Inventory.ItemBox_Index_MAIN()) player.SetInventory_ItemBox_ToEquip(weapon);
  }

  bool Defend() {
    const auto* foe = Foe();
    if (!foe || foe->Grid.X() - World().Player.Grid.X() > 2) return false;
    if (player_ == Player::HURRIED && foe->Action.IsCharging()) {
      defend_ = step_ + 50;
      Touch(kLeft, {}, 14);
      return true;
    }
    if (player_ == Player::GOOD && (foe->Action.IsCharging() || foe->Action.IsAttack())) {
      constexpr int kPatience = 120;
      if (!foe->Action.IsAttack()) return ++watched_ < kPatience;  // he waits for it
      watched_ = 0;
      defend_ = step_ + 20;
      Touch(kLeft, {0, 30}, 10, 8);
      return true;
    }
    watched_ = 0;
    return false;
  }

  /// As long as there is no button for it.
  void PullSword() {
    auto& hands = World().InputConvert;
    if (pull_ == 0) hands.InputToAction(ENUM::ActionKey::KEY_INJECTION_HOLD);
    if (++pull_ == 648) hands.InputToAction(ENUM::ActionKey::KEY_INJECTION_COMPLATE);
  }

  engine::Session& session_;
  GameSystem::ComponentRoot& root_;
  const Player player_;
  Guide guide_{root_.World2D.Stage.Logic};
  int step_ = 0;
  int pressed_ = 0;
  int up_ = 0;
  int next_ = 0;
  int defend_ = 0;
  int watched_ = 0;
  int wait_ = 0;
  int pull_ = 0;
  int deaths_ = 0;
  engine::Point down_, flick_;
};

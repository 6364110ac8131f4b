#include <string_view>

#include "barricade.h"
#include "behaviour_kind.h"
#include "engine/random.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/sound/se.h"

namespace game::enemy {

using sound::SE;

namespace {

/// Counts a blow, and tells whether it is the third, the sixth and so on.
bool IsThird(int& damageCount) {
  damageCount = (damageCount + 1) % 3;
  return damageCount == 0;
}

/// A plant. Some bear two fruits (the data calls the second one DROP_MORE), others of their kind only one.
class Plant : public Barricade {
 public:
  using Barricade::Barricade;

 protected:
  ItemName More() const { return Logic().Parameter.DROP_MORE; }
  bool HasMore() const { return More() != ItemName::NONE; }

  void LeaveMore(Loot loot) const {
    loot.ItemName = More();
    loot.RespawnID = Logic().Parameter.RESPAWN_ID;
    loot.Gifts = Logic().Parameter.DropGifts;
    Leave(loot);
  }
};

/// A crop: it pops out of the ground with the last blow.
class BarricadeCrop : public Plant {
 public:
  using Plant::Plant;

 private:
  void OnDead() override { SE::Get().Play(EnumSE::SE043_INJECTION_PULL_SWORD); }
};

/// A crop that may bear leaves above the ground: they come off with the first blow, which leaves the rest in the
/// ground.
class BarricadeCropAndLeaf : public BarricadeCrop {
 public:
  using BarricadeCrop::BarricadeCrop;

 private:
  void OnLoad() override {
    if (HasMore()) Logic().HP.StopAt(1);
  }

  void OnDamage() override {
    if (hasDropped_ || !HasMore()) return;
    hasDropped_ = true;
    LeaveMore({.FlyTime = 0.52f});
    Play("LEAF_BREAK");
  }

  bool hasDropped_ = false;
};

/// One mushroom, or two that stand together.
class BarricadeMushroom : public Plant {
 public:
  using Plant::Plant;

 private:
  void OnDead() override {
    View().EnemyAnimation.Hide();  // so no smoke rises as it bursts
    if (HasMore()) LeaveMore({.RelativeX = engine::Random(2) - 1, .StartShiftViewX = 4});  // on its cell or left of it
  }
};

/// Shivers when it is struck.
class BarricadeBamboo : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDamage() override {
    if (shake_.Enabled()) return;
    Play("SHAKE");
    shake_.Start(0.6f);
  }

  engine::CountTimer shake_;
};

/// Shakes with the first blow and with every third one after it, and falls in the end.
class BarricadeTree : public Barricade {
 public:
  using Barricade::Barricade;

 private:
  void OnDamage() override {
    if (damageCount_ == 0) Play("SHAKE");
    damageCount_ = (damageCount_ + 1) % 3;
  }

  void OnDead() override { FallDown(); }

  int damageCount_ = 0;
};

/// An apple tree; some bear one apple more. Unlike other trees, it first shakes with the third blow.
class BarricadeAppleTree : public Plant {
 public:
  using Plant::Plant;

 private:
  void OnDamage() override {
    if (IsThird(damageCount_)) Play("SHAKE");
  }

  void OnDead() override {
    FallDown();
    if (HasMore()) LeaveMore({.RelativeX = 1});
  }

  int damageCount_ = 0;
};

/// A palm that leans to the left or to the right. If it bears a second nut, that shakes with every third blow, and
/// falls as a bomb at half of the palm's HP.
class BarricadeCoconutTree : public Plant {
 public:
  using Plant::Plant;

 private:
  void OnLoad() override { hasBomb_ = HasMore(); }

  void OnDamage() override {
    if (!hasBomb_) return;
    if (Logic().HP.Current() * 2 <= Logic().HP.Max()) {
      hasBomb_ = false;
      const bool isRight = engine::NameOf(Logic().ID()).find("_RIGHT_") != std::string_view::npos;
      Act(isRight ? EnemysAbility::YASINOKI_COCONUTS_RIGHT_BOMB : EnemysAbility::YASINOKI_COCONUTS_BOMB);
      Play("SHOOT");
    } else if (IsThird(damageCount_)) {
      Play("SHAKE");
    }
  }

  void OnDead() override {
    FallDown();
    if (!hasBomb_) return;
    hasBomb_ = false;  // `OnDamage` still comes for the last blow
    LeaveMore({.RelativeX = 1, .StartShiftViewX = 9});
  }

  bool hasBomb_ = false;
  int damageCount_ = 0;
};

const BehaviourKind kKinds[] = {
    {"AI_Barricade_Crop", Make<BarricadeCrop>},
    {"AI_Barricade_CropAndLeaf", Make<BarricadeCropAndLeaf>},
    {"AI_BarricadeMushroom", Make<BarricadeMushroom>},
    {"AI_Barricade_Bamboo", Make<BarricadeBamboo>},
    {"AI_Barricade_Tree", Make<BarricadeTree>},
    {"AI_Barricade_AppleTree", Make<BarricadeAppleTree>},
    {"AI_Barricade_CoconutTree", Make<BarricadeCoconutTree>},
};

}  // namespace

}  // namespace game::enemy

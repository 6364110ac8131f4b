#include <algorithm>
#include <ranges>
#include <sstream>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/player/input/input.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/ground.h"
#include "place.h"

using namespace game;

namespace {

/// Plays a script of touches: "R" and "L" are taps on the pads, "H" and "h" a hold and its release, "<>^v" flicks, "B"
/// the bag, "X" swaps weapons; "E" begins to eat the second item of the open bag, "e" ends it. "Catana_Batto" is that
/// ability, "PullSword" and "Warp" are scenes of the story, and a number lets so many steps pass.
class Hands {
 public:
  Hands(Place& place, Album& album, std::string script, int between)
      : place_(place), album_(album), script_(std::move(script)), between_(between) {}

  void Play() {
    std::istringstream words(script_);
    for (std::string word; words >> word;) {
      if (std::isdigit(static_cast<unsigned char>(word[0]))) {
        Pass(std::stoi(word));
      } else if (word == "PullSword" || word == "Warp") {
        PlayScene(word);
      } else if (const auto ability = engine::MemberOf<PlayersAbility>(word)) {
        place_.Root.Actors.Player.Whole.StartAction(*ability);
      } else {
        Send(word[0]);
      }
    }
  }

 private:
  void Pass(int steps) {
    for (int i = 0; i < steps; ++i) {
      album_.Session.Steps(1);
      album_.Session.Draw();  // cloth and trails follow what is seen
      if (++passed_ % between_ != 0) continue;
      const auto& hero = place_.Root.Actors.View.DrawnPlace;
      album_.Take({hero.ViewX() - 42, hero.ViewY() - 24, hero.ViewX() + 62, hero.ViewY() + 66});
    }
  }

  /// A scene of the story, which draws a hero of its own.
  void PlayScene(const std::string& word) {
    auto& view = place_.Root.Actors.View;
    view.PlayerAnimation.Hide();
    if (word == "Warp") {
      view.WarpChainRoll.Play();
    } else {
      view.PullSword.PullAndAbsorb();
    }
  }

  /// While the hero can't do that yet, it tries again for a while.
  void Send(char sign) {
    auto& hands = place_.Root.Actors.Input;
    if (sign == 'E' || sign == 'e') {
      hands.TakeFromBag(sign == 'E' ? ActionKey::KEY_ITEMBOX_EAT_START : ActionKey::KEY_ITEMBOX_EAT_COMPLATE, 1);
      return;
    }
    constexpr int kPatience = 60;
    for (int i = 0; i < kPatience && !hands.Take(KeyOf(sign)); ++i) Pass(1);
  }

  static ActionKey KeyOf(char sign) {
    switch (sign) {
      case 'L': return ActionKey::KEY_L_CLICK;
      case 'H': return ActionKey::KEY_L_HOLD;
      case 'h': return ActionKey::KEY_L_RELEASE;
      case '<': return ActionKey::FLICK_LEFT;
      case '>': return ActionKey::FLICK_RIGHT;
      case '^': return ActionKey::FLICK_UP;
      case 'v': return ActionKey::FLICK_DOWN;
      case 'B': return ActionKey::KEY_INVENTORY_CLICK;
      case 'X': return ActionKey::KEY_EXCHANGE_CLICK;
      default: return ActionKey::KEY_R_CLICK;
    }
  }

  Place& place_;
  Album& album_;
  std::string script_;
  int between_;
  int passed_ = 0;
};

void Draw(Album& album, const Words& words) {
  Place place(album, "ASH_DRIFT_04");
  place.Hero.Visible(false);
  auto& world = place.Root.Actors;
  const auto put = [&](std::size_t box, const std::string& name) {
    constexpr int kSoot = 5;  // so that it flies off when he eats
    const DataAsset_Player& item = place.Data.ItemOf(engine::MemberOf<ItemName>(name).value());
    world.Player.Inventory.ItemBox[box].ItemData.Load(item.ITEM_ID, item.HP_MAX, 0, kSoot, 0, {}, {}, place.Data);
  };
  put(0, words(0, "CATANA"));
  put(1, words(4, "APPLE"));
  const auto& ground = place.Stage.Ground;
  const auto isLong = [&](const auto& cell) {
    return std::ranges::all_of(std::views::iota(0, 7), [&](int x) { return ground.Exists(cell.X + x, cell.Y); });
  };
  const auto start = std::ranges::find_if(ground, isLong);
  if (start == std::end(ground)) return;
  world.Enemies.RemoveAll();
  world.Player.Whole.Initialize();
  world.Player.Grid.Initialize(start->X, start->Y, start->FieldIndex);
  world.View.PlayerAnimation.Wait();  // until he moves, nothing else shows him
  if (const auto foe = engine::MemberOf<Enemy>(words(3, "-"))) {
    world.Enemies.Summon(*foe, start->X + 3, start->Y, 1, 0);
  }
  place.Root.CameraWork.FollowStep();
  album.Session.Steps(90);
  Hands(place, album, words(1, "R 60 R 60 L 60"), words(2, 12)).Play();
}

}  // namespace

static const Subject kPlayer("player",
                             "WEAPON 'KEYS' [steps between] [FOE or -] [THING]: what the hero does as his thumbs say",
                             Draw);

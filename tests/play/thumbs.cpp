#include "thumbs.h"

#include <sstream>

#include "game/enemy/logic/enemy_logic.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/enemy.h"
#include "game/names/flow_state.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/stage_settings.h"

using namespace game;

Thumbs::Thumbs(engine::Session& session, const GameRoot& root, Skill skill, Story story)
    : session_(session),
      root_(root),
      fingers_(session),
      fighter_(fingers_, root.World, skill),
      traveller_(fingers_, root, skill, story) {}

void Thumbs::Step() {
  fighter_.Watch();
  fingers_.Step();
  if (!fighter_.Plot() && !traveller_.Attend() && !fighter_.Fight(traveller_.Way())) traveller_.Walk();
  session_.Steps(1);
}

std::string Thumbs::Report() const {
  using engine::NameOf;
  const auto& player = root_.World.Actors.Player;
  std::ostringstream text;
  text << "minute " << fingers_.Now() / 3600 << ", " << NameOf(player.Stage.Settings.Loaded.Now) << " "
       << player.Grid.X() << "," << player.Grid.Y() << ", " << NameOf(root_.Flow.State()) << ", " << Doing() << ", "
       << Deaths() << " deaths, " << player.HP.Current() << "/" << player.HP.Max() << " HP;";
  for (const auto& box : player.Inventory.ItemBox) {
    if (!box.HasItem()) continue;
    text << (box.EquipState == EquipState::MAIN ? " *" : " ") << NameOf(box.ItemData.ItemName());
    for (const Gift gift : box.ItemData.Gifts()) {
      if (gift != Gift::NONE) text << "+" << NameOf(gift);
    }
  }
  if (const auto* foe = Foe())
    text << "; " << NameOf(foe->ID()) << " at " << foe->Grid.X() << ", " << foe->HP.Current() << " HP";
  return text.str();
}

#include "track_usagi_link.h"

#include <algorithm>

#include "game/core/data_asset_root.h"
#include "game/player/model/player_parts.h"
#include "game/stage/logic/logic_root.h"

namespace game::player {

namespace {

constexpr Stage kHome = Stage::ASH_DRIFT_02;
constexpr int kHomeX = 7;
constexpr int kHomeY = 11;

/// The first of these things that holds the link.
template <class Things>
auto* FindLink(Things& things) {
  const auto found = std::ranges::find_if(things, [](const auto& thing) {
    if constexpr (requires { thing.ItemData; }) {
      return thing.ItemData.Has(Enchant::USAGI_LINK);
    } else {
      return thing.Has(Enchant::USAGI_LINK);
    }
  });
  return found == std::end(things) ? nullptr : &*found;
}

}  // namespace

void TrackUsagiLink::LoadSaveData(save::SaveFile<Record>& file) {
  const Record& record = file.CacheData();
  removed_ = record.RemovedThisWorld;
  inInventory_ = record.FindInInventory;
  inItemBank_ = record.FindInItemBank;
  stage_ = record.FindStageName;
  x_ = record.FindX;
  y_ = record.FindY;
  if (!removed_ && !inItemBank_ && !inInventory_) {
    item_.Load(record.ItemName, record.HP, record.OverHeal, record.CountSoot, record.ThisRespawnID,
               record.EatedRespawnID, record.IntEnchants, player_.Data);
    if (!item_.Has(Enchant::USAGI_LINK)) item_ = Fresh();
    if (!player_.Data.HasGround(stage_, x_, y_)) LiesAtHome();  // a later version may have drawn the stage anew
  }
  file.Live = [this](Record& now) {
    Track();
    now.Item(item_);
    now.RemovedThisWorld = removed_;
    now.FindInInventory = inInventory_;
    now.FindInItemBank = inItemBank_;
    now.FindStageName = stage_;
    now.FindX = x_;
    now.FindY = y_;
  };
}

void TrackUsagiLink::Lies(Stage stage, int x, int y) {
  removed_ = inInventory_ = inItemBank_ = false;
  stage_ = stage;
  x_ = x;
  y_ = y;
}

void TrackUsagiLink::LiesAtHome() { Lies(kHome, kHomeX, kHomeY); }

void TrackUsagiLink::Track() {
  if (removed_) return;
  const auto& stage = player_.Stage;
  const auto here = stage.LeftThings.Here();
  if (const auto* const box = FindLink(player_.Inventory.ItemBox)) {
    Lies(Stage::NONE, -1, -1);
    inInventory_ = true;
    item_ = box->ItemData;
  } else if (const auto* const entry = FindLink(stage.StageObject.ItemBank.ItemData)) {
    Lies(Stage::NONE, -1, -1);
    inItemBank_ = true;
    item_ = *entry;
  } else if (const auto* const thing = FindLink(here)) {
    Lies(thing->StageName, thing->X, thing->Y);
    item_ = thing->ItemData;
  } else if (stage_ != Stage::NONE && x_ != -1 && y_ != -1) {
    Lies(stage_, x_, y_);  // it still lies where it was left
  } else {
    LiesAtHome();
    item_ = Fresh();
  }
}

game::ItemData TrackUsagiLink::Fresh() const {
  game::ItemData sword;
  sword.Load(ItemName::USAGI_SWORD_BUNNY, player_.Data.ItemOf(ItemName::USAGI_SWORD_BUNNY).HP_MAX, 0, 0, 0, {},
             {Enchant::USAGI_LINK}, player_.Data);
  return sword;
}

bool TrackUsagiLink::Burn() {
  if (removed_) return false;
  LiesAtHome();
  removed_ = true;
  item_.Remove();
  return true;
}

void TrackUsagiLink::Revert() {
  if (!removed_) return;
  LiesAtHome();
  item_ = Fresh();
}

}  // namespace game::player

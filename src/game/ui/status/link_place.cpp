#include "link_place.h"

#include "game/actor_root.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/core/shared_root.h"
#include "game/names/text_id.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/ui_root.h"

namespace game::ui {

std::string WhereIsTheLink(const UIRoot& ui) {
  const auto& now = ui.Stage.Settings.Loaded;
  if (now.Now == Stage::INTRODUCTION) return {};
  const auto link = ui.Actors.Player.RabbitLinkTrack.Find();
  const DataRoot& data = ui.Shared.Data;
  if (link.FindInInventory) return data.TextOf(TextID::BUTTON_TITLE_INVENTORY);
  const Stage stage = link.FindInItemBank ? Stage::LOBBY : link.RemovedThisWorld ? Stage::NONE : link.FindStageName;
  if (stage == Stage::NONE) return data.TextOf(TextID::STAGE_NAME_VOID);  // the hero has burnt his link to it
  const auto& place = data.StageOf(stage);
  const bool isBottom = place.AREA == StageCategory::BOTTOM;  // its stages are called like those of the ash drift
  return (isBottom ? data.TextOf(TextID::MAP_CUT_IN_TOWER_BOTTOM) : now.ToText(stage)) + " " + place.MAP_VIEW_NUMBER;
}

}  // namespace game::ui

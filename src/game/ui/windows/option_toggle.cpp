#include "option_toggle.h"

#include <utility>

#include "game/core/save/save_data.h"
#include "game/core/shared_root.h"
#include "game/sound/se.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/option_window.h"

namespace game::ui {

constexpr float kTryAgain = 10;  // seconds

OptionToggle::OptionToggle(UIRoot& ui) : Feature(ui) {
  HideNotice();
  view_.Get("TextNotSaved").Visible(false);
  Enable();
  button_.OnClick.To<&OptionToggle::OnTap>(*this);
}

void OptionToggle::Show() {
  button_.Show();
  ShowIcon();
}

void OptionToggle::SaveGame() {
  ui_.Shared.SaveData.RequestSave();
  hasNews_ = true;
}

void OptionToggle::OnFrame(float) {
  using enum engine::Scribe::State;
  auto& save = ui_.Shared.SaveData;
  const auto state = save.Scribe.Now();
  if (state == Writing || save.IsSaveRequested()) return;
  view_.State("keeper", ui_.EnemyHP.IsKeeperBarShown() && !ui_.Map.IsShown());  // without a map, his bar lies there
  view_.Get("TextNotSaved").Visible(state == Failed);
  if (state == Failed && !std::exchange(isTrying_, true)) After<&OptionToggle::TryAgain>(kTryAgain);
  if (!std::exchange(hasNews_, false) || state == Failed) return;  // a failure has its own notice
  view_.Get("TextSave").Visible(true);
  After<&OptionToggle::HideNotice>(1);  // also the notice of another save within this second
}

/// The device may have room again.
void OptionToggle::TryAgain() {
  isTrying_ = false;
  ui_.Shared.SaveData.Scribe.Write({});  // nothing new: what failed still waits there
}

void OptionToggle::ShowIcon() { view_.Get<Pic>("Icon").Show(ui_.OptionWindow.IsOpen() ? "cross" : "levels"); }

void OptionToggle::OnTap() {
  if (ui_.OptionWindow.IsOpen()) {
    sound::SE::Get().Play(EnumSE::SE132_OPTION_WINDOW_CLOSE);
    ui_.OptionWindow.Close();
  } else {
    sound::SE::Get().Play(EnumSE::SE131_OPTION_WINDOW_OPEN);
    ui_.OptionWindow.Show();
  }
  ShowIcon();
}

}  // namespace game::ui

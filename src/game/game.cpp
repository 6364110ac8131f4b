#include "game.h"

#include <stdexcept>

#include "core/load/load.h"
#include "engine/beside.h"
#include "engine/log.h"
#include "game/names/text_id.h"
#include "game/sound/sound_root.h"

namespace game {

Game::Game() : kit_(engine::AssetFolder() / "art") {
  Begin();
  if (!root_) return;
  Window.OnOpen.To<&sound::SoundRoot::Open>(root_->Shared.Sound);
  Window.OnAway.To<&Game::OnAway>(*this);
  if (!engine::kThreads) Window.OnPicture.To<&Game::OnPicture>(*this);
}

/// Without access to the saved games there is no game, but a message.
void Game::Begin() {
  try {
    root_.emplace(data_);
  } catch (const engine::InUse& fault) {
    engine::LogError(fault.what());
    failure_.emplace(data_, TextID::SAVE_IN_USE).EndAfter(5);  // seconds; the other window has the game
  } catch (const engine::Unreadable& fault) {
    engine::LogError(fault.what());
    failure_.emplace(data_, TextID::SAVE_UNREADABLE);  // until the player taps
  }
}

std::future<DataRoot> Game::StartReading() {
  return std::async(engine::kBeside, [] {
    DataRoot data;
    if (!load::Load(data, engine::AssetFolder())) throw std::runtime_error("its data has faults, told above");
    return data;
  });
}

/// Without threads, one sound effect is decoded with each picture. A page may still have to fetch the file, so all
/// numbers are tried again and again.
void Game::OnPicture() {
  lastDecoded_ = lastDecoded_ % (static_cast<int>(EnumSE::LENGTH) - 1) + 1;
  const auto recording = root_->Shared.Sound.Recordings.Effect(static_cast<EnumSE>(lastDecoded_));
  if (recording) recording->Read(0, {});
}

void Game::OnAway(bool isAway) {
  root_->Shared.Sound.Output.Pause(isAway);
  if (isAway) root_->Shared.SaveData.Scribe.Finish();  // a phone may end a program in the background at any time
}

}  // namespace game

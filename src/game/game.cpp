#include "game.h"

#include <stdexcept>

#include "core/load/load.h"
#include "engine/beside.h"
#include "engine/log.h"
#include "game/sound/sound_root.h"

namespace game {

Game::Game() : kit_(engine::AssetFolder() / "art") {
  Begin();
  if (!root_) return;
  Window.OnOpen.To<&sound::SoundRoot::Open>(root_->Shared.Sound);
  Window.OnAway.To<&Game::OnAway>(*this);
  if (!engine::kThreads) Window.OnPicture.To<&Game::OnPicture>(*this);
}

/// What is kept of the player's games is not touched where that could harm it: he is told, and there is no game.
void Game::Begin() {
  constexpr float kLook = 5;
  try {
    root_.emplace(data_);
  } catch (const engine::InUse& fault) {
    engine::LogError(fault.what());
    refusal_.emplace(data_, TextID::SAVE_IN_USE).EndAfter(kLook);
  } catch (const engine::Unreadable& fault) {
    engine::LogError(fault.what());
    refusal_.emplace(data_, TextID::SAVE_UNREADABLE);
  }
}

std::future<DataRoot> Game::StartReading() {
  return std::async(engine::kBeside, [] {
    DataRoot data;
    if (!load::Load(data, engine::AssetFolder())) throw std::runtime_error("its data has faults, told above");
    return data;
  });
}

/// Sounds that nobody decodes beside the game are decoded between its pictures, one at a time. Round and round: a page
/// brings them later.
void Game::OnPicture() {
  decoded_ = decoded_ % (static_cast<int>(EnumSE::LENGTH) - 1) + 1;
  const auto clip = root_->Shared.Sound.Clips.Effect(static_cast<EnumSE>(decoded_));
  if (clip) clip->Read(0, {});
}

void Game::OnAway(bool away) {
  root_->Shared.Sound.Output.Pause(away);
  if (away) root_->Shared.SaveData.Scribe.Finish();  // a phone ends what is in the background without asking
}

}  // namespace game

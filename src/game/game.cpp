#include "game.h"

#include <stdexcept>

#include "core/load/load.h"
#include "engine/file.h"

Game::Game() : kit_(engine::AssetFolder() / "art") {
  Window.OnOpen.To<&SoundSystem::SoundManager::Open>(root_.Singleton.Sound);
  Window.OnAway.To<&Game::Event_Away>(*this);
}

std::future<DataAsset::Root> Game::StartReading() {
  return std::async(std::launch::async, [] {
    DataAsset::Root data;
    if (!DataAsset::Load(data, engine::AssetFolder())) throw std::runtime_error("its data has faults, told above");
    return data;
  });
}

void Game::Event_Away(bool away) {
  root_.Singleton.Sound.Output.Pause(away);
  if (away) root_.Singleton.BinarySaveData.Scribe.Finish();  // a phone ends what is in the background without asking
}

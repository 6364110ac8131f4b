#include <cstdio>
#include <exception>
#include <stdexcept>

#include "engine/file.h"
#include "engine/program.h"
#include "engine/window.h"
#include "game/core/component_root.h"
#include "game/core/load/load.h"
#include "game/paper/kit.h"

int main(int, char**) {
  try {
    engine::SetPrivateFolderOf("Ashdrift");
    engine::Window window("Ashdrift", {540, 960});
    engine::Program program(window.Size());
    DataAsset::Root data;
    if (!DataAsset::Load(data, engine::AssetFolder())) throw std::runtime_error("its data has faults, told above");
    const paper::Kit kit(engine::AssetFolder() / "art");
    GameSystem::ComponentRoot game(data);
    SoundSystem::SoundManager& sound = game.Singleton.Sound;
    window.OnOpen.To<&SoundSystem::SoundManager::Open>(sound);
    window.OnAway.To<&engine::Sound::Pause>(sound.Output);
    window.Run(program);
    return 0;
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "Ashdrift cannot start: %s.\n", fault.what());
    return 1;
  }
}

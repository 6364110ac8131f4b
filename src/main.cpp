#include <cstdio>
#include <exception>

#include "engine/file.h"
#include "engine/program.h"
#include "engine/window.h"
#include "game/core/singleton_root.h"

int main(int, char**) {
  try {
    engine::SetPrivateFolderOf("Ashdrift");
    engine::Window window("Ashdrift", {540, 960});
    engine::Program program(window.Size());
    const DataAsset::Root data;
    GameSystem::Singleton::SingletonRoot singleton(data);
    window.OnOpen.To<&SoundSystem::SoundManager::Open>(singleton.Sound);
    window.OnAway.To<&engine::Sound::Pause>(singleton.Sound.Output);
    window.Run(program);
    return 0;
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "Ashdrift cannot start: %s.\n", fault.what());
    return 1;
  }
}

#include <cstdio>
#include <exception>
#include <memory>
#include <random>

#include "engine/file.h"
#include "engine/random.h"
#include "game/game.h"

int main(int, char**) {
  try {
    engine::SetPrivateFolderOf("Ashdrift");
    engine::SeedRandom(std::random_device()());
    std::make_unique<Game>()->Run();
    return 0;
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "Ashdrift cannot run: %s.\n", fault.what());
    return 1;
  }
}

#include <SDL_log.h>

#include <cstdio>
#include <cstdlib>
#include <exception>
#include <random>

#include "engine/random.h"
#include "game/game.h"

/// Returns the exit code.
static int Report(const std::exception& fault) {
  std::fprintf(stderr, "Ashdrift cannot run: %s.\n", fault.what());
  return 1;
}

/// Scenes are coroutines, and an exception in one never reaches `main`.
[[noreturn]] static void ReportUncaughtFault() {
  try {
    if (std::current_exception()) std::rethrow_exception(std::current_exception());
  } catch (const std::exception& fault) {
    std::_Exit(Report(fault));
  } catch (...) {
  }
  std::abort();
}

int main(int, char**) {
  std::set_terminate(ReportUncaughtFault);
  SDL_LogSetAllPriority(SDL_LOG_PRIORITY_ERROR);
  try {
    engine::UsePrivateFolderOf("Ashdrift");
    engine::SeedRandom(std::random_device()());
#ifdef __EMSCRIPTEN__
    (new game::Game)->Run();  // never deleted: Run returns at once, and the game goes on while the page is open
#else
    game::Game().Run();
#endif
    return 0;
  } catch (const std::exception& fault) {
    return Report(fault);
  }
}

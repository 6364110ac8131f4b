#include <cstdio>
#include <exception>

#include "engine/file.h"
#include "engine/program.h"
#include "engine/window.h"

int main(int, char**) {
  try {
    engine::SetPrivateFolderOf("Ashdrift");
    engine::Window window("Ashdrift", {540, 960});
    engine::Program program(window.Size());
    window.Run(program);
    return 0;
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "Ashdrift needs a display to open its window: %s.\n", fault.what());
    return 1;
  }
}

#include <SDL_log.h>

#include <cstdio>
#include <exception>
#include <string>

#include "engine/window.h"
#include "workshop.h"

using namespace game;

/// "workshop [STAGE [PLACE]]"
int main(int count, char** words) {
  try {
    SDL_LogSetAllPriority(SDL_LOG_PRIORITY_CRITICAL);  // the terminal is for typing; the workshop tells the errors
    engine::UsePrivateFolderOf("Ashdrift workshop");   // the designer's own stored game stays as it is
    engine::Window window("Ashdrift workshop", {540, 960});
    engine::Program program(window.Size());
    Workshop workshop(program, engine::AssetFolder());
    window.OnOpen.To<&Workshop::Open>(workshop);
    window.OnAway.To<&Workshop::Away>(workshop);
    window.OnPicture.To<&Workshop::Update>(workshop);
    window.OnKey.To<&Workshop::Press>(workshop);
    std::string begin = "go";
    for (int i = 1; i < count; ++i) begin.append(" ").append(words[i]);
    if (count > 1) workshop.Do(begin);
    if (workshop.Said().empty()) workshop.Say("F1 lists the keys, and what can be typed in the terminal.");
    for (;;) {
      try {
        window.Run(program);
        return 0;
      } catch (const std::exception& fault) {  // some faults show only in play
        if (!workshop.HasGame()) throw;
        workshop.Broke(fault.what());
      }
    }
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "The workshop is closed: %s.\n", fault.what());
    return 1;
  }
}

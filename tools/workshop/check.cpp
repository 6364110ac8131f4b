/*
 * Runs the checking program on a second thread and hands over its result when polled. A start
 * during a run is only noted; `Take` then drops that run's result and begins again, so what it
 * returns comes from a run that began after the last request.
 */
#include "check.h"

#include <SDL_filesystem.h>

#include <chrono>
#include <cstdio>
#include <utility>

namespace {

/// Returns only the lines that begin with a file, without the path of the assets.
std::string Run(const std::filesystem::path& assets) {
  const std::string path = assets.string() + "/";
  char* const folder = SDL_GetBasePath();
  const std::string program = "\"" + std::string(folder ? folder : "") + "assets\"";
  SDL_free(folder);
  std::FILE* const output = popen(program.c_str(), "r");
  if (!output) return "";
  std::string faults;
  for (char line[512]; std::fgets(line, sizeof line, output);) {
    if (std::string_view(line).starts_with(path)) faults += line + path.size();
  }
  pclose(output);
  return faults;
}

}  // namespace

void Check::Start() {
  again_ = work_.valid();
  if (!again_) work_ = std::async(std::launch::async, Run, assets_);
}

std::string Check::Take() {
  if (!work_.valid() || work_.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return "";
  // `get` leaves `work_` invalid, so the `Start` below launches a run instead of noting one more
  // wish.
  const std::string faults = work_.get();
  if (!std::exchange(again_, false)) return faults;
  Start();
  return "";
}

#include "check.h"

#include <SDL_filesystem.h>

#include <chrono>
#include <cstdio>
#include <utility>

namespace {

/// Faults begin with their file; the rest is talk.
std::string Run(const std::filesystem::path& assets) {
  const std::string way = assets.string() + "/";
  char* const folder = SDL_GetBasePath();
  const std::string program = "\"" + std::string(folder ? folder : "") + "assets\"";
  SDL_free(folder);
  std::FILE* const said = popen(program.c_str(), "r");
  if (!said) return "";
  std::string faults;
  for (char line[512]; std::fgets(line, sizeof line, said);) {
    if (std::string_view(line).starts_with(way)) faults += line + way.size();
  }
  pclose(said);
  return faults;
}

}  // namespace

void Check::Start() {
  again_ = work_.valid();
  if (!again_) work_ = std::async(std::launch::async, Run, assets_);
}

std::string Check::Take() {
  if (!work_.valid() || work_.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return "";
  const std::string faults = work_.get();
  if (!std::exchange(again_, false)) return faults;
  Start();
  return "";
}

#include "session.h"

#include <unistd.h>

#include <cerrno>
#include <cstdlib>
#include <string>
#include <system_error>

#include "application.h"
#include "file.h"

namespace engine {

Session::Session(Point size) : Program(size), before_(PrivateFolder()) {
  const char* const memory = "/dev/shm";  // where there is none, each save point waits for the disk
  const std::filesystem::path place = access(memory, W_OK) == 0 ? memory : std::filesystem::temp_directory_path();
  std::string folder = (place / "sessionXXXXXX").string();
  if (!mkdtemp(folder.data())) throw std::system_error(errno, std::generic_category(), folder);
  files_ = folder;
  PrivateFolder(files_);
}

Session::~Session() {
  Quit(false);  // only this one has ended
  PrivateFolder(before_);
  std::error_code ignored;
  std::filesystem::remove_all(files_, ignored);
}

void Session::Steps(int count) {
  for (int i = 0; i < count; ++i) Step();
}

void Session::Tap(Point place) {
  Press(place);
  Steps(3);
  Release(place);
  Steps(1);
}

const Image& Session::Picture() {
  Draw();
  Paint(Canvas, image_);
  return image_;
}

}  // namespace engine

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
  const char* const memory = "/dev/shm";  // a folder in memory: on a disk, each save point would wait for that
  const std::filesystem::path place = access(memory, W_OK) == 0 ? memory : std::filesystem::temp_directory_path();
  std::string folder = (place / "sessionXXXXXX").string();
  if (!mkdtemp(folder.data())) throw std::system_error(errno, std::generic_category(), folder);
  files_ = folder;
  PrivateFolder(files_);
}

Session::~Session() {
  CancelQuit();  // if it was asked, only this session was to end
  PrivateFolder(before_);
  std::error_code ignored;
  std::filesystem::remove_all(files_, ignored);
}

void Session::Steps(int count) {
  for (int i = 0; i < count; ++i) Step();
}

void Session::Tap(Point place) {
  Press(place);
  Steps(3);  // as long as a quick finger stays
  Release(place);
  Steps(1);
}

const Image& Session::Picture() {
  Draw();
  Paint(Canvas, image_);
  return image_;
}

}  // namespace engine

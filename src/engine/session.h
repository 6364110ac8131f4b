#pragma once

#include <filesystem>

#include "painter.h"
#include "program.h"

namespace engine {

/// A program without a window: it runs as fast as it can, is touched by a script, and keeps its files for itself.
///
/// Build the game behind it: `engine::Session Session; GameRoot Root;`. Places are those of the interface.
class Session : public Program {
 public:
  explicit Session(Point size = {540, 960});
  ~Session();

  void Steps(int count);

  void Press(Point place, int finger = 0) { Screen.Fingers.Press(finger, Screen.Interface.ToScreen(place)); }
  void Move(Point place, int finger = 0) { Screen.Fingers.Move(finger, Screen.Interface.ToScreen(place)); }
  void Release(Point place, int finger = 0) { Screen.Fingers.Release(finger, Screen.Interface.ToScreen(place)); }
  void Tap(Point place);  ///< a short press, with the steps that it takes

  const Image& Picture();  ///< what a player would see now

  const std::filesystem::path& Files() const { return files_; }  ///< empty at first, and removed at the end

 private:
  std::filesystem::path before_;  // the folder of whoever made this session
  std::filesystem::path files_;
  Image image_;
};

}  // namespace engine

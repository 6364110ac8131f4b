#pragma once

#include <memory>

#include "event.h"
#include "geometry.h"
#include "gpu.h"
#include "pace.h"
#include "painter.h"

union SDL_Event;

namespace engine {

class Program;

/// A window in which a player sees and touches a program. The mouse is a finger, Escape the back key.
class Window {
 public:
  Window(const char* title, Point size);  ///< throws what is wrong when there is no display
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  Event<> OnOpen;            ///< the first picture shows: time for what may take a moment
  Event<bool> OnAway;        ///< the program goes to the background, or comes back
  Event<> OnPicture;         ///< between two pictures, when the program stands still
  Event<const char*> OnKey;  ///< the name of a key: "F1"

  Point Size() const;  ///< in pixels

  void Run(Program& program);  ///< until the game or the player ends it

 private:
  void Take(const SDL_Event& event, Program& program);
  void Away(bool away);
  void Show(Program& program);
  void ShowFromMemory(const Canvas& canvas);

  SDL_Window* window_ = nullptr;
  std::unique_ptr<Gpu> gpu_;
  Image image_;  // without a GPU
  Pace pace_;
  bool away_ = false;
  bool closed_ = false;
};

}  // namespace engine

#pragma once

#include <SDL_rect.h>

#include <chrono>
#include <memory>

#include "event.h"
#include "gpu.h"
#include "painter.h"
#include "step_clock.h"

union SDL_Event;

namespace engine {

class Program;

/// A window in which a player sees and touches a program. The mouse is a finger, Escape the back key.
///
/// The program's screen is always upright like a phone's: the rest of a window stays black.
class Window {
 public:
  /// Smaller than `size` where the display is. Throws when there is no display.
  Window(const char* title, Point size);
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  Event<> OnOpen;            ///< the first picture shows: time for what may take a moment
  Event<bool> OnAway;        ///< the program goes to the background, or comes back
  Event<> OnPicture;         ///< before the steps that lead to the next picture
  Event<const char*> OnKey;  ///< for tools: the name of a key, "F1"

  Point Size() const;  ///< of the program's screen, in pixels

  /// Until the game or the player ends it. In a web page it returns at once, and the browser asks for each picture: the
  /// window and the program stay.
  void Run(Program& program);

 private:
  using Clock = std::chrono::steady_clock;

  void Measure();
  Box SafeArea() const;
  Clock::time_point Due() const;
  bool Turn(Program& program);
  int StepsNow();
  void Take(const SDL_Event& event, Program& program);
  void TakeChange(int change, Program& program);
  Point OnScreen(Point share) const;
  Point MouseOnScreen(int x, int y) const;
  void Away(bool away, Program& program);
  void Show(Program& program);
  void ShowFromMemory(const Canvas& canvas);

  SDL_Window* window_ = nullptr;
  std::unique_ptr<Gpu> gpu_;
  Image image_;        // without a GPU
  Point pixels_;       // of the whole window
  SDL_Rect screen_{};  // in it
  StepClock clock_;
  Clock::time_point stepped_;
  bool isShown_ = false;  // the window still shows the last picture
  bool away_ = false;     // the program is in the background
  bool closed_ = false;   // by the player
};

}  // namespace engine

#include "window.h"

#include <SDL.h>
#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#endif

#include <algorithm>
#include <stdexcept>
#include <thread>

#include "application.h"
#include "number.h"
#include "program.h"

namespace engine {

namespace {

constexpr int kMouse = -1;
constexpr float kWidest = 1.2f, kTallest = 2.5f;  // screens: how many times higher than wide
constexpr float kMostOfDisplay = 0.9f;            // of its height: the rest is for the title
constexpr int kLeastWidth = 160, kLeastHeight = 240;
constexpr std::chrono::milliseconds kEarly(6);  // a step may come so much too early: less than a picture at 120 Hz

Point ToPoint(int x, int y) { return {static_cast<float>(x), static_cast<float>(y)}; }

void StartVideo() {
  SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // pictures come from memory only where there is no GPU
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // or the desktop loses its effects
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");                  // a finger is told once
#ifdef __linux__
  // Left to itself, SDL may take a driver that shows nothing, and Wayland complains aloud where it has no session.
  SDL_SetHint(SDL_HINT_VIDEODRIVER, SDL_getenv("XDG_RUNTIME_DIR") ? "x11,wayland,kmsdrm" : "x11,kmsdrm");
#endif
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error("there is no display to open its window on");
}

Point FitOnDisplay(Point size) {
  SDL_Rect room;
  if (SDL_GetDisplayUsableBounds(0, &room) != 0) return size;
  return size * std::min(1.f, kMostOfDisplay * static_cast<float>(room.h) / size.y);
}

}  // namespace

Window::Window(const char* title, Point size) {
  StartVideo();
  size = FitOnDisplay(size);
  constexpr Uint32 kFlags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN;
  window_ =
      SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, Nearest(size.x), Nearest(size.y), kFlags);
  if (!window_) throw std::runtime_error(SDL_GetError());
  gpu_ = std::make_unique<Gpu>(window_);  // it may make the window anew, which nobody is to see
  SDL_SetWindowMinimumSize(window_, kLeastWidth, kLeastHeight);
  Measure();
}

Window::~Window() {
  gpu_.reset();
  SDL_DestroyWindow(window_);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Point Window::Size() const { return ToPoint(screen_.w, screen_.h); }

void Window::Measure() {
  int width = 0, height = 0;
  SDL_GetWindowSizeInPixels(window_, &width, &height);
  pixels_ = ToPoint(width, height);
  screen_.w = std::max(1, std::min(width, Nearest(pixels_.y / kWidest)));
  screen_.h = std::max(1, std::min(height, Nearest(pixels_.x * kTallest)));
  screen_.x = (width - screen_.w) / 2;
  screen_.y = (height - screen_.h) / 2;
}

/// What notches and round corners leave free.
Box Window::SafeArea() const {
  const Box all{0, 0, Size().x, Size().y};
#ifdef __EMSCRIPTEN__
  const auto edge = [](const char* name) {
    return static_cast<float>(EM_ASM_DOUBLE(return Module.safe(UTF8ToString($0)), name));
  };
  const Point from = OnScreen({edge("left"), edge("bottom")}), to = OnScreen({edge("right"), edge("top")});
  return {std::max(from.x, all.left), std::max(from.y, all.bottom), std::min(to.x, all.right), std::min(to.y, all.top)};
#else
  return all;  // phones have the game as a web page
#endif
}

void Window::Run(Program& program) {
  if (gpu_->Works()) program.Screen.MostPixels = gpu_->MostPixels();
  program.Screen.Resize(Size(), SafeArea());
  program.Step();
  SDL_ShowWindow(window_);
  Show(program);
  OnOpen();
  stepped_ = Clock::now();
#ifdef __EMSCRIPTEN__
  static const auto turn = [this, &program] {
    if (Turn(program)) return;
    emscripten_cancel_main_loop();
    EM_ASM(Module.closed());
  };
  emscripten_set_main_loop([] { turn(); }, 0, false);
  EM_ASM(Module.opened());
#else
  for (bool goesOn = !QuitAsked(); goesOn; goesOn = Turn(program)) {
    if (away_) {
      SDL_WaitEvent(nullptr);
    } else {
      std::this_thread::sleep_until(Due());
    }
  }
#endif
}

/// False when it was the last.
bool Window::Turn(Program& program) {
  int steps = away_ ? 0 : StepsNow();
  for (SDL_Event event; SDL_PollEvent(&event);) Take(event, program);
  if (!away_ && steps > 0) {
    OnPicture();
    for (; steps > 0 && !QuitAsked(); --steps) program.Step();
    Show(program);
  }
  return !closed_ && !QuitAsked();
}

/// When the next step is due. Before that, there is no new picture, however quick the display.
Window::Clock::time_point Window::Due() const {
  return stepped_ + std::chrono::ceil<Clock::duration>(std::chrono::duration<double>(clock_.UntilNextStep()));
}

/// A browser asks at each picture of its display, never quite in time.
int Window::StepsNow() {
  const Clock::time_point now = Clock::now(), due = Due();
  if (now + kEarly < due) return 0;
  const Clock::time_point then = std::exchange(stepped_, std::max(now, due));
  return clock_.StepsAfter(std::chrono::duration<double>(stepped_ - then).count());
}

void Window::Take(const SDL_Event& event, Program& program) {
  Fingers& fingers = program.Screen.Fingers;
  const auto id = [&] { return static_cast<int>(event.tfinger.fingerId); };
  const auto finger = [&] { return OnScreen({event.tfinger.x, event.tfinger.y}); };

  switch (event.type) {
    case SDL_QUIT: closed_ = true; break;
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT) fingers.Press(kMouse, MouseOnScreen(event.button.x, event.button.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT) break;
      fingers.Release(kMouse, MouseOnScreen(event.button.x, event.button.y));
      break;
    case SDL_MOUSEMOTION: fingers.Move(kMouse, MouseOnScreen(event.motion.x, event.motion.y)); break;
    case SDL_FINGERDOWN: fingers.Press(id(), finger()); break;
    case SDL_FINGERUP: fingers.Release(id(), finger()); break;
    case SDL_FINGERMOTION: fingers.Move(id(), finger()); break;
    case SDL_KEYDOWN:
      if (event.key.repeat != 0) break;
      if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK) program.Screen.PressBack();
      OnKey(SDL_GetKeyName(event.key.keysym.sym));
      break;
    case SDL_WINDOWEVENT: TakeChange(event.window.event, program); break;
    default: break;
  }
}

void Window::TakeChange(int change, Program& program) {
  isShown_ = false;  // whatever happens to a window may clear it
  switch (change) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
      Measure();
      program.Screen.Resize(Size(), SafeArea());
      break;
    case SDL_WINDOWEVENT_FOCUS_LOST: program.Screen.Fingers.LoseAll(); break;  // the game goes on: it may be seen
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN: Away(true, program); break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
    case SDL_WINDOWEVENT_SHOWN: Away(false, program); break;
    default: break;
  }
}

/// From shares of the window, which count from its upper left, to pixels from the lower left of the screen.
Point Window::OnScreen(Point share) const {
  const Point corner = ToPoint(screen_.x, screen_.y + screen_.h);
  return {share.x * pixels_.x - corner.x, corner.y - share.y * pixels_.y};
}

/// The mouse counts in points, which on a fine display are several pixels.
Point Window::MouseOnScreen(int x, int y) const {
  int width = 0, height = 0;
  SDL_GetWindowSize(window_, &width, &height);
  const Point place = ToPoint(x, y), points = ToPoint(width, height);
  return OnScreen({place.x / points.x, place.y / points.y});
}

/// In the background everything stands still.
void Window::Away(bool away, Program& program) {
  if (std::exchange(away_, away) == away) return;
  if (away) program.Screen.Fingers.LoseAll();
  stepped_ = Clock::now();
  OnAway(away);
}

/// A picture that is the same as the last is not shown again: that saves a phone's battery.
void Window::Show(Program& program) {
  program.Draw();
  if (!program.Canvas.Changed() && isShown_) return;
  isShown_ = true;
  if (gpu_->Works()) return gpu_->Show(program.Canvas, screen_);
  ShowFromMemory(program.Canvas);
}

void Window::ShowFromMemory(const Canvas& canvas) {
  SDL_Surface* const window = SDL_GetWindowSurface(window_);
  if (!window) throw std::runtime_error(SDL_GetError());
  Paint(canvas, image_);
  SDL_Surface* const picture = SDL_CreateRGBSurfaceWithFormatFrom(image_.pixels.data(), image_.width, image_.height, 32,
                                                                  image_.width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetSurfaceBlendMode(picture, SDL_BLENDMODE_NONE);
  if (Size() != pixels_) SDL_FillRect(window, nullptr, SDL_MapRGB(window->format, 0, 0, 0));
  SDL_Rect screen = screen_;
  SDL_BlitScaled(picture, nullptr, window, &screen);
  SDL_UpdateWindowSurface(window_);
  SDL_FreeSurface(picture);
}

}  // namespace engine

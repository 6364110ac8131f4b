#include "window.h"

#include <SDL.h>

#include <stdexcept>

#include "application.h"
#include "program.h"

namespace engine {

namespace {
constexpr int kMouse = -1;

/// Places of SDL count from the upper left.
Point FromAbove(Point place, Point size) { return {place.x, size.y - place.y}; }
}  // namespace

Window::Window(const char* title, Point size) {
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a finger is told once
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
  SDL_SetHint(SDL_HINT_ORIENTATIONS, "Portrait PortraitUpsideDown");
  if (SDL_Init(SDL_INIT_VIDEO) != 0) throw std::runtime_error(SDL_GetError());
  if (const std::string_view driver = SDL_GetCurrentVideoDriver(); driver == "offscreen" || driver == "dummy") {
    throw std::runtime_error(
        "there is no display to open its window on");  // SDL takes a blind driver when it finds no display
  }
  constexpr Uint32 kFlags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
  window_ = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(size.x),
                             static_cast<int>(size.y), kFlags);
  if (!window_) throw std::runtime_error(SDL_GetError());
  gpu_ = std::make_unique<Gpu>(window_);
}

Window::~Window() {
  gpu_.reset();
  SDL_DestroyWindow(window_);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Point Window::Size() const {
  int width = 0, height = 0;
  SDL_GetWindowSizeInPixels(window_, &width, &height);
  return {static_cast<float>(width), static_cast<float>(height)};
}

void Window::Run(Program& program) {
  if (gpu_->Works()) program.Screen.MostPixels = gpu_->MostPixels();
  program.Step();
  Show(program);
  OnOpen();
  Uint64 before = SDL_GetPerformanceCounter();
  while (!closed_ && !QuitAsked()) {
    SDL_Event event;
    if (away_) SDL_WaitEvent(nullptr);
    while (SDL_PollEvent(&event)) Take(event, program);
    const Uint64 now = SDL_GetPerformanceCounter();
    const double seconds = static_cast<double>(now - before) / static_cast<double>(SDL_GetPerformanceFrequency());
    before = now;
    if (away_) continue;
    OnPicture();
    for (int steps = pace_.StepsAfter(seconds); steps > 0 && !QuitAsked(); --steps) program.Step();
    Show(program);
  }
}

void Window::Take(const SDL_Event& event, Program& program) {
  const Point size = Size();
  int points = 0;
  SDL_GetWindowSize(window_, &points, nullptr);
  const float density = size.x / static_cast<float>(std::max(points, 1));
  const auto mouse = [&](int x, int y) {
    return FromAbove(Point{static_cast<float>(x), static_cast<float>(y)} * density, size);
  };
  const auto finger = [&] { return FromAbove({event.tfinger.x * size.x, event.tfinger.y * size.y}, size); };
  Fingers& fingers = program.Screen.Fingers;
  const auto id = static_cast<int>(event.tfinger.fingerId);

  switch (event.type) {
    case SDL_QUIT: closed_ = true; break;
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT) fingers.Press(kMouse, mouse(event.button.x, event.button.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) fingers.Release(kMouse, mouse(event.button.x, event.button.y));
      break;
    case SDL_MOUSEMOTION: fingers.Move(kMouse, mouse(event.motion.x, event.motion.y)); break;
    case SDL_FINGERDOWN: fingers.Press(id, finger()); break;
    case SDL_FINGERUP: fingers.Release(id, finger()); break;
    case SDL_FINGERMOTION: fingers.Move(id, finger()); break;
    case SDL_KEYDOWN:
      if (event.key.repeat != 0) break;
      if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK) program.Screen.PressBack();
      OnKey(SDL_GetKeyName(event.key.keysym.sym));
      break;
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) program.Screen.Resize(size, {0, 0, size.x, size.y});
      if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) Away(true);
      if (event.window.event == SDL_WINDOWEVENT_RESTORED) Away(false);
      break;
    case SDL_APP_WILLENTERBACKGROUND: Away(true); break;
    case SDL_APP_DIDENTERFOREGROUND: Away(false); break;
    case SDL_RENDER_DEVICE_RESET:
    case SDL_RENDER_TARGETS_RESET: gpu_->Lost(); break;
    default: break;
  }
}

/// In the background everything stands still.
void Window::Away(bool away) {
  if (away == away_) return;
  away_ = away;
  pace_.Reset();
  OnAway(away);
}

void Window::Show(Program& program) {
  program.Draw();
  if (gpu_->Works()) return gpu_->Show(program.Canvas);
  ShowFromMemory(program.Canvas);
}

void Window::ShowFromMemory(const Canvas& canvas) {
  Paint(canvas, image_);
  SDL_Surface* const picture = SDL_CreateRGBSurfaceWithFormatFrom(image_.pixels.data(), image_.width, image_.height, 32,
                                                                  image_.width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetSurfaceBlendMode(picture, SDL_BLENDMODE_NONE);
  SDL_BlitScaled(picture, nullptr, SDL_GetWindowSurface(window_), nullptr);
  SDL_UpdateWindowSurface(window_);
  SDL_FreeSurface(picture);
}

}  // namespace engine

#pragma once

struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

namespace engine {

class Canvas;
class LetterSheet;

/// Shows a canvas in a window through SDL's renderer: one list of triangles with one texture.
class Gpu {
 public:
  explicit Gpu(SDL_Window* window);
  ~Gpu();
  Gpu(const Gpu&) = delete;
  Gpu& operator=(const Gpu&) = delete;

  bool Works() const { return renderer_ != nullptr; }
  float MostPixels() const;                          ///< to a side of a picture
  void Show(Canvas& canvas, const SDL_Rect& place);  ///< there in the window, and black around it

 private:
  void UpdateLetters(LetterSheet& sheet);
  bool Prepare(SDL_Texture*& texture, int access, int width, int height);

  SDL_Renderer* renderer_;
  SDL_Texture* letters_ = nullptr;
  SDL_Texture* frame_ = nullptr;  // for a rendering scale other than 1: drawn first, then stretched to the window
};

}  // namespace engine

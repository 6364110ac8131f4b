#include "gpu.h"

#include <SDL_render.h>

#include "canvas.h"
#include "log.h"

namespace engine {

namespace {

/// Colours come multiplied with their alpha; one without alpha adds up with what is behind it.
SDL_BlendMode Blending() {
  constexpr auto kAll = SDL_BLENDFACTOR_ONE;
  constexpr auto kRest = SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA;
  return SDL_ComposeCustomBlendMode(kAll, kRest, SDL_BLENDOPERATION_ADD, kAll, kRest, SDL_BLENDOPERATION_ADD);
}

/// Null rather than SDL's software renderer, which is slower than our painter and cuts corners to whole pixels.
SDL_Renderer* MakeRenderer(SDL_Window* window) {
  SDL_Renderer* const renderer =
      SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE | SDL_RENDERER_PRESENTVSYNC);
  SDL_RendererInfo info{};
  if (!renderer || SDL_GetRendererInfo(renderer, &info) != 0 || !(info.flags & SDL_RENDERER_SOFTWARE)) return renderer;
  SDL_DestroyRenderer(renderer);
  return nullptr;
}

}  // namespace

Gpu::Gpu(SDL_Window* window) : renderer_(MakeRenderer(window)) {}

Gpu::~Gpu() {
  if (renderer_) SDL_DestroyRenderer(renderer_);  // with its textures
}

float Gpu::MostPixels() const {
  SDL_RendererInfo info{};
  SDL_GetRendererInfo(renderer_, &info);
  constexpr int kEveryDevice = 2048;
  return static_cast<float>(info.max_texture_width > 0 ? std::min(info.max_texture_width, info.max_texture_height)
                                                       : kEveryDevice);
}

void Gpu::Show(Canvas& canvas, const SDL_Rect& place) {
  const int width = static_cast<int>(canvas.Size().x), height = static_cast<int>(canvas.Size().y);
  const bool stretched = width != place.w || height != place.h;
  if (stretched) Prepare(frame_, SDL_TEXTUREACCESS_TARGET, width, height);
  UpdateLetters(canvas.Letters());

  SDL_SetRenderDrawColor(renderer_, 0, 0, 0, 255);
  SDL_RenderSetViewport(renderer_, &place);
  SDL_RenderClear(renderer_);  // the whole window, not only `place`
  if (stretched) {
    SDL_SetRenderTarget(renderer_, frame_);
    SDL_RenderClear(renderer_);
  }
  if (const auto& corners = canvas.Vertices(); !corners.empty()) {
    constexpr int kNext = sizeof(Canvas::Vertex);
    static_assert(sizeof(Colour) == sizeof(SDL_Color));
    SDL_RenderGeometryRaw(renderer_, letters_, &corners[0].place.x, kNext,
                          reinterpret_cast<const SDL_Color*>(&corners[0].colour), kNext, &corners[0].letter.x, kNext,
                          static_cast<int>(corners.size()), nullptr, 0, 0);
  }
  if (stretched) {
    SDL_SetRenderTarget(renderer_, nullptr);
    SDL_RenderCopy(renderer_, frame_, nullptr, nullptr);
  }
  SDL_RenderPresent(renderer_);
}

void Gpu::UpdateLetters(LetterSheet& sheet) {
  const int size = sheet.Size();
  if (Prepare(letters_, SDL_TEXTUREACCESS_STATIC, size, size)) {
    if (SDL_SetTextureBlendMode(letters_, Blending())) LogWarning("NoAddedLight: ", SDL_GetError());
    sheet.MarkAllChanged();
  }
  const LetterSheet::Rows rows = sheet.TakeChanged();
  if (rows.first >= rows.end) return;
  const SDL_Rect changed{0, rows.first, size, rows.end - rows.first};
  std::vector<Colour> pixels(static_cast<std::size_t>(changed.w * changed.h));
  const std::uint8_t* cover = sheet.Cover().data() + rows.first * size;
  for (Colour& pixel : pixels) {
    const std::uint8_t share = *cover++;
    pixel = {share, share, share, share};
  }
  SDL_UpdateTexture(letters_, &changed, pixels.data(), size * static_cast<int>(sizeof(Colour)));
}

/// True when the texture had to be made anew.
bool Gpu::Prepare(SDL_Texture*& texture, int access, int width, int height) {
  int oldWidth = 0, oldHeight = 0;
  if (texture) SDL_QueryTexture(texture, nullptr, nullptr, &oldWidth, &oldHeight);
  if (width == oldWidth && height == oldHeight) return false;
  if (texture) SDL_DestroyTexture(texture);
  texture = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, access, width, height);
  SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  return true;
}

}  // namespace engine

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

}  // namespace

Gpu::Gpu(SDL_Window* window)
    : renderer_(SDL_CreateRenderer(
          window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE | SDL_RENDERER_PRESENTVSYNC)) {}

Gpu::~Gpu() {
  Lost();
  if (renderer_) SDL_DestroyRenderer(renderer_);
}

void Gpu::Lost() {
  if (letters_) SDL_DestroyTexture(letters_);
  if (frame_) SDL_DestroyTexture(frame_);
  letters_ = frame_ = nullptr;
}

float Gpu::MostPixels() const {
  SDL_RendererInfo info{};
  SDL_GetRendererInfo(renderer_, &info);
  constexpr int kEveryDevice = 2048;
  return static_cast<float>(info.max_texture_width > 0 ? std::min(info.max_texture_width, info.max_texture_height)
                                                       : kEveryDevice);
}

void Gpu::Show(Canvas& canvas) {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(renderer_, &width, &height);
  const int wide = static_cast<int>(canvas.Size().x), high = static_cast<int>(canvas.Size().y);
  const bool stretched = wide != width || high != height;
  if (stretched) PrepareFrame(wide, high);
  UpdateLetters(canvas);

  SDL_SetRenderTarget(renderer_, stretched ? frame_ : nullptr);
  SDL_SetRenderDrawColor(renderer_, 0, 0, 0, 255);
  SDL_RenderClear(renderer_);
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

void Gpu::UpdateLetters(Canvas& canvas) {
  constexpr int kSize = LetterSheet::kSize;
  if (!letters_) {
    letters_ = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, kSize, kSize);
    if (SDL_SetTextureBlendMode(letters_, Blending())) LogWarning("NoAddedLight: ", SDL_GetError());
    canvas.Letters().AllChanged();
  }
  const LetterSheet::Rows rows = canvas.Letters().TakeChanged();
  if (rows.first >= rows.end) return;
  std::vector<Colour> pixels;
  for (std::size_t i = static_cast<std::size_t>(rows.first) * kSize; i < static_cast<std::size_t>(rows.end) * kSize;
       ++i) {
    const std::uint8_t cover = canvas.Cover()[i];
    pixels.push_back({cover, cover, cover, cover});
  }
  const SDL_Rect changed{0, rows.first, kSize, rows.end - rows.first};
  SDL_UpdateTexture(letters_, &changed, pixels.data(), kSize * static_cast<int>(sizeof(Colour)));
}

void Gpu::PrepareFrame(int width, int height) {
  int oldWidth = 0, oldHeight = 0;
  if (frame_) SDL_QueryTexture(frame_, nullptr, nullptr, &oldWidth, &oldHeight);
  if (width == oldWidth && height == oldHeight) return;
  if (frame_) SDL_DestroyTexture(frame_);
  frame_ = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
  SDL_SetTextureScaleMode(frame_, SDL_ScaleModeLinear);
}

}  // namespace engine

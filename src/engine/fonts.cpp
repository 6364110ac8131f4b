#include "fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <array>
#include <optional>

#include "file.h"
#include "log.h"

namespace engine {

namespace {
constexpr std::array<std::string_view, 4> kNames{"jp", "kr", "sc", "tc"};
}  // namespace

char32_t NextLetter(std::string_view& text) {
  const auto lead = static_cast<unsigned char>(text.front());
  text.remove_prefix(1);
  if (lead < 0x80) return lead;
  const int more = lead >= 0xF0 ? 3 : lead >= 0xE0 ? 2 : lead >= 0xC0 ? 1 : 0;
  if (more == 0) return kUnreadable;
  char32_t letter = lead & (0x3Fu >> more);
  for (int i = 0; i < more; ++i) {
    if (text.empty() || (static_cast<unsigned char>(text.front()) & 0xC0) != 0x80) return kUnreadable;
    letter = letter << 6 | (static_cast<unsigned char>(text.front()) & 0x3F);
    text.remove_prefix(1);
  }
  return letter;
}

struct Fonts::Library {
  FT_Face Face(int font);  ///< opened when it is first needed; null when it is missing or damaged

  FT_Library freetype = nullptr;
  FT_Stroker pen = nullptr;
  std::array<std::optional<FT_Face>, kNames.size()> faces;
  std::array<std::string, kNames.size()> files;  // the faces read from them as long as they are used
};

FT_Face Fonts::Library::Face(int font) {
  const auto i = static_cast<std::size_t>(font);
  if (faces[i]) return *faces[i];
  FT_Face& face = faces[i].emplace(nullptr);  // one that can't be opened is not tried again
  const std::filesystem::path path = AssetFolder() / "fonts" / (std::string(kNames[i]) + ".otf");
  files[i] = ReadFile(path).value_or("");
  const auto* const bytes = reinterpret_cast<const FT_Byte*>(files[i].data());
  if (FT_New_Memory_Face(freetype, bytes, static_cast<FT_Long>(files[i].size()), 0, &face)) {
    LogError(path.string(), ": this font is missing or damaged");
  }
  return face;
}

Fonts& Fonts::Get() {
  static Fonts fonts;
  return fonts;
}

Fonts::Fonts() : library_(new Library) {
  FT_Init_FreeType(&library_->freetype);
  FT_Stroker_New(library_->freetype, &library_->pen);
}

Fonts::~Fonts() {
  FT_Stroker_Done(library_->pen);
  FT_Done_FreeType(library_->freetype);
  delete library_;
}

bool Fonts::Has(std::string_view name) { return std::ranges::find(kNames, name) != kNames.end(); }

void Fonts::Prefer(std::string_view name) {
  preferred_ = static_cast<int>(std::ranges::find(kNames, name) - kNames.begin());
  found_.clear();
}

Fonts::Letter Fonts::Find(char32_t letter) const {
  const auto known = found_.find(letter);
  return known != found_.end() ? known->second : found_.emplace(letter, Search(letter)).first->second;
}

Fonts::Letter Fonts::Search(char32_t letter) const {
  constexpr int kFonts = static_cast<int>(kNames.size());
  for (int i = 0; i < kFonts; ++i) {
    const int font = (preferred_ + i) % kFonts;
    const FT_Face face = library_->Face(font);
    if (!face || FT_Get_Char_Index(face, letter) == 0 || FT_Load_Char(face, letter, FT_LOAD_NO_SCALE)) continue;
    return {font, static_cast<float>(face->glyph->advance.x) / static_cast<float>(face->units_per_EM)};
  }
  return {-1, 0};
}

float Fonts::WidthOf(std::string_view line) const {
  float width = 0;
  while (!line.empty()) width += Find(NextLetter(line)).advance;
  return width;
}

Fonts::Glyph Fonts::Draw(int font, char32_t letter, int size, bool line) const {
  const FT_Face face = library_->Face(font);
  FT_Glyph outline = nullptr;
  FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(size));
  if (FT_Load_Char(face, letter, FT_LOAD_NO_HINTING) || FT_Get_Glyph(face->glyph, &outline)) return {};
  if (line) {
    const int width = size * 64 / 10;  // a tenth of the size, in 64ths of a pixel
    FT_Stroker_Set(library_->pen, width, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&outline, library_->pen, false, true);
  }
  Glyph glyph;
  if (FT_Glyph_To_Bitmap(&outline, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
    const auto* const drawn = reinterpret_cast<FT_BitmapGlyph>(outline);
    const FT_Bitmap& bitmap = drawn->bitmap;
    glyph = {static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), drawn->left, drawn->top, {}};
    for (int y = 0; y < glyph.height; ++y) {
      const std::uint8_t* const row = bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch;
      glyph.cover.insert(glyph.cover.end(), row, row + glyph.width);
    }
  }
  FT_Done_Glyph(outline);
  return glyph;
}

}  // namespace engine

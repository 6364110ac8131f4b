/*
 * Measures each text in each language at the places where windows show it, and reports letters,
 * lengths and line breaks that don't work there. The constructor collects these places from the
 * layout and the gifts by their text. Read then switches the language, and for each text checks
 * the letters, picks the places that show it and writes it there on trial. Last, it compares the
 * number of tiles in some windows with what they have to hold.
 */
#include <algorithm>

#include "check.h"
#include "engine/fonts.h"
#include "engine/screen.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_text.h"
#include "game/core/kinds.h"
#include "game/core/language.h"
#include "game/core/measures.h"
#include "game/names/text_id.h"
#include "game/paper/lines.h"
#include "game/player/gifts/gift_row.h"
#include "game/ui/widgets/writing.h"

using namespace game;

namespace {

/// Every text in every language, written where the game writes it.
class Reader {
 public:
  Reader(const DataRoot& data, Faults& faults) : data_(data), faults_(faults), layout_(data, faults.Assets / "art") {
    for (const auto& [name, feature] : layout_.All()) Collect(name, feature.Parts);
    for (const DataAsset_Enchant& gift : data.Gifts) gifts_.emplace(gift.ENCHANT_CONTENT_TEXT_ID, gift.ENCHANT_ID);
  }

  void Read() {
    for (const Language& language : Languages()) {
      // Sets the language for the whole program: the translations below and the name of the
      // language in a fault both follow it.
      ShowTextsIn(language.ID);
      for (const DataAsset_TextTag& text : data_.TextTag) Read(text);
    }
    // Numbers of tiles don't depend on the language, so they are checked once, after the loop.
    CheckTiles("ItemCollectionMenu", "ItemIcon", WeaponBook().size() - 1);  // the first place is empty
    CheckTiles("ItemCollectionMenu", "EnchantIcon", player::GiftBook().size() - 1);
    CheckTiles("OptionLanguage", "LanguageButton", Languages().size());
  }

 private:
  struct Place {
    std::string Feature, Texts;  ///< "ITEM_NAME_*" is all that begin so
    const ui::LayoutPart* Part;
    bool IsSample = false;  ///< the game may write another text there, and this one elsewhere

    // "ITEM_NAME_*" shows a text whose name begins with "ITEM_NAME_"; without the star the whole
    // name must be equal.
    bool Shows(std::string_view text) const {
      return Texts.ends_with('*') ? text.starts_with(std::string_view(Texts).substr(0, Texts.size() - 1))
                                  : text == Texts;
    }
  };

  void Collect(const std::string& feature, const std::vector<ui::LayoutPart>& parts) {
    for (const ui::LayoutPart& part : parts) {
      // "shows" may list several names, divided by commas; each becomes a place of its own.
      for (const paper::Word shown : paper::Word(part.Option("shows")).Split(','))
        if (!shown.empty()) places_.push_back({feature, std::string(shown), &part});
      if (part.Kind == "text" && part.Text != TextID::NONE)
        places_.push_back({feature, std::string(engine::NameOf(part.Text)), &part, true});
      // Parts lie within parts, and those inside are noted under the same window.
      Collect(feature, part.Parts);
    }
  }

  void Tell(std::string_view why) {
    faults_.Of("text", name_, Languages()[LanguageIndex()].ShortName + " " + std::string(why));
  }

  void Read(const DataAsset_TextTag& tag) {
    name_ = engine::NameOf(tag.TEXT_ID);
    const std::string& text = tag.Translated();
    CheckLetters(text);
    std::size_t longest = 0;  // "ITEM_NAME_TRAP" is more exact than "ITEM_NAME_*": then only that part shows the text
    for (const Place& place : places_) {
      // Samples don't compete here: a long sample name would otherwise push out the part that
      // really shows the text.
      if (!place.IsSample && place.Shows(name_)) longest = std::max(longest, place.Texts.size());
    }
    bool isShown = false;
    for (const Place& place : places_) {
      // A sample is tried whatever its length, as the part starts with that text. Others must be
      // as exact as the best match.
      if (!place.Shows(name_) || (!place.IsSample && place.Texts.size() < longest)) continue;
      Fit(tag, place);
      isShown = true;
    }
    constexpr float kTagSize = 5;  // of texts over a cell of the world
    const bool fits = engine::Fonts::Get().WidthOf(text) * kTagSize < kColumnWidth;
    // A text that no part shows is let through if it is narrow enough to stand over a cell of the
    // world.
    if (!isShown && !fits) Tell("has no room: no part of a window says \"shows=\" with its beginning");
  }

  void CheckLetters(std::string_view text) {
    if (text.find_first_of("<>\t'") != text.npos || text.find("  ") != text.npos || text.find(" \n") != text.npos ||
        text.find("\n ") != text.npos)
      Tell("has a sign or a gap that would look wrong");
    const engine::Fonts& fonts = engine::Fonts::Get();
    // The font that has "A" is the expected one; a letter found in another font is told.
    const int own = fonts.Find('A').font;
    while (!text.empty()) {
      const char32_t letter = engine::NextLetter(text);
      // Signs below the space, such as a line break, need no letter in the font. One strange
      // letter ends the check, so a text is told once and not for each letter.
      if (letter >= ' ' && fonts.Find(letter).font != own)
        return Tell("has letters that its font lacks: run tools/fonts.py");
    }
  }

  void Fit(const DataAsset_TextTag& tag, const Place& place) {
    // Nobody sees that a name is squeezed by a tenth. What always stands there is worded to fit.
    const float squeezed = place.Part->Text == tag.TEXT_ID ? 0.94f : 0.9f;
    const std::string& text = tag.Translated();
    ui::Text written(engine::Screen::Get().Interface, *place.Part, {});
    const auto fits = [&](std::string_view words) {
      written.Write(words);
      // The scale tells how far the words were squeezed to fit: 0.92 passes where the limit is
      // 0.9, but not where it is 0.94.
      return written.Scale().x >= squeezed;
    };
    bool fitsAlways = fits(text);
    // Empty for a text that explains no gift; several gifts may share one text, and each is tried
    // with its own numbers.
    const auto [first, last] = gifts_.equal_range(tag.TEXT_ID);
    for (auto gift = first; gift != last; ++gift) {  // the text of a gift has numbers for each level
      // The highest level whose copies still fit in the places for gifts: with nine places and a
      // cost of 2, levels 1 to 4 are tried.
      const int most = kGiftSlots / data_.GiftOf(gift->second).SLOT_COST;
      for (int level = 1; level <= most; ++level) fitsAlways &= fits(player::WithNumbers(text, gift->second, level));
    }
    const std::string where = " in " + place.Feature + " " + place.Part->Name;
    if (!fitsAlways) Tell("is too long" + where + ": " + text);
    // Two breaks make three lines, so a part with 2 lines is told at 2 breaks. Without "lines" a
    // part has one line, and a single break is too many.
    if (std::ranges::count(text, '\n') >= static_cast<int>(place.Part->Number("lines", 1)))
      Tell("has too many lines" + where);
  }

  void CheckTiles(std::string_view window, std::string_view part, std::size_t shown) {
    if (static_cast<int>(shown) > layout_[window].Find(part)->Count)
      faults_.Add(faults_.Assets / "art/windows.txt", 1,
                  std::string(part) + ": " + std::to_string(shown) + " are shown");
  }

  const DataRoot& data_;
  Faults& faults_;
  // The places point at parts in here, so it has to stay unchanged for as long as they are used.
  const ui::Layout layout_;
  std::vector<Place> places_;
  std::multimap<TextID, Gift> gifts_;  // by the text that explains each
  // Set at the start of reading a text; Tell relies on it to name the record at fault.
  std::string_view name_;              // of the text that is read
};

}  // namespace

void CheckTexts(const DataRoot& data, Faults& faults) { Reader(data, faults).Read(); }

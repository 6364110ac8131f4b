#include "gift_row.h"

#include <cmath>
#include <cstdlib>

#include "engine/file.h"
#include "engine/number.h"
#include "game/core/load/family.h"
#include "game/core/measures.h"
#include "game/names/gift.h"
#include "game/paper/lines.h"

namespace game::player {

using engine::Toml;
using load::Record;

namespace {

/// A map, because gifts keep references to their rows.
using AllRows = std::map<Gift, GiftRow>;

std::string TextOf(const Record& record, const char* word, const char* unless = "") {
  const Toml* const said = record.Said(word);
  if (!said) return unless;
  if (!said->As<std::string>()) record.File.Fault(*said, record.Name, ": \"", word, "\" is a text");
  return said->As<std::string>() ? *said->As<std::string>() : "";
}

/// One number for each level, from 0 on.
template <class Number>
std::array<Number, 10> LevelsOf(const Record& record, const char* word) {
  constexpr int kMost = 9999;
  std::array<Number, 10> levels{};
  const Toml* const said = record.Said(word);
  if (!said) return levels;
  const Toml::List* const list = said->As<Toml::List>();
  bool sound = list && list->size() <= levels.size();
  for (std::size_t i = 0; sound && i < list->size(); ++i) {
    const Toml& level = (*list)[i];
    if (level.As<int>()) {
      levels[i] = static_cast<Number>(*level.As<int>());
    } else if (level.As<float>() && std::is_same_v<Number, float>) {
      levels[i] = static_cast<Number>(*level.As<float>());
    } else {
      sound = false;
    }
    sound &= std::abs(levels[i]) <= kMost;
  }
  if (!sound) {
    record.File.Fault(*said, record.Name, ": \"", word, "\" has up to ten numbers up to 9999, from level 0 on");
  }
  return levels;
}

GiftBar BarOf(const Record& record) {
  const Toml* const said = record.Said("bar");
  const std::vector<std::string_view> words = load::Words(said);
  if (words.empty()) return {};
  GiftBar bar{load::ToId<StateKind>(words[0])};
  if (words.size() < 2) return bar;
  const auto fill = engine::MemberOf<BarFill>(words[1]);
  if (!fill) record.File.Fault(*said, record.Name, ": no bar fills like ", words[1]);
  bar.Fill = fill.value_or(BarFill::FULL);
  return bar;
}

GiftArrows ArrowsOf(const Record& record) {
  const Toml* const said = record.Said("arrows");
  GiftArrows arrows;
  for (const std::string_view word : load::Words(said)) {
    if (word == "charged") {
      arrows.IsCharged = true;
    } else if (word == "silent") {
      arrows.IsSilent = true;
    } else if (const auto colour = engine::MemberOf<ArrowColour>(word)) {
      arrows.Colour = *colour;
    } else {
      record.File.Fault(*said, record.Name, ": no arrows are ", word);
    }
  }
  return arrows;
}

bool IsSaid(const Record& record, const char* word) {
  const Toml* const said = record.Said(word);
  return said && said->As<bool>() && *said->As<bool>();
}

/// "dish crop once". What says nothing is inherited by weapons and dishes.
void ReadHeirs(GiftRow& row, const Record& record) {
  const Toml* const said = record.Said("passes");
  if (!said) return;
  row.ToWeapon = row.ToDish = false;
  for (const std::string_view word : load::Words(said)) {
    static constexpr std::pair<std::string_view, bool GiftRow::*> kWays[] = {{"weapon", &GiftRow::ToWeapon},
                                                                             {"dish", &GiftRow::ToDish},
                                                                             {"crop", &GiftRow::ToCrop},
                                                                             {"once", &GiftRow::IsOnce}};
    const auto* const way = std::ranges::find(kWays, word, &std::pair<std::string_view, bool GiftRow::*>::first);
    if (way == std::end(kWays)) {
      record.File.Fault(*said, record.Name, ": no gift passes to ", word);
    } else {
      row.*way->second = true;
    }
  }
}

void Read(AllRows& rows, Gift id, const Record& record) {
  GiftRow& row = rows[id] = {};  // nothing is left of what it said before
  row.ID = id;
  row.Value = LevelsOf<int>(record, "worth");
  row.Seconds = LevelsOf<float>(record, "lasts");
  row.Tells = TextOf(record, "tells", "value");
  row.Bar = BarOf(record);
  row.Arrows = ArrowsOf(record);
  const auto watcher = engine::MemberOf<Watcher>(TextOf(record, "hides", "NOBODY"));
  if (!watcher) record.File.Fault(record.Written, record.Name, " hides from FOES, TRAPS or SLEEPERS");
  row.HidesFrom = watcher.value_or(Watcher::NOBODY);
  row.IsSingle = IsSaid(record, "single");
  ReadHeirs(row, record);
  const Toml* const book = record.Own("book");  // not inherited: no two share a place
  row.Book = book && book->As<int>() ? *book->As<int>() : 0;
  if (book && (row.Book < 1 || row.Book >= kKnownGifts)) {
    record.File.Fault(*book, record.Name, ": the book has no such place");
    row.Book = 0;
  }
}

/// Reads only the file of the gifts.
AllRows ReadAlone() {
  AllRows rows;
  load::Faults faults = 0;
  const std::filesystem::path folder = engine::AssetFolder() / "data";
  const load::DataFile fields(folder / "fields.toml", faults), gifts(folder / "families/gifts.toml", faults);
  const load::FieldList list(fields, "gift");
  const Toml* const written = gifts.Data.Find("gift");
  if (faults > 0 || !written || !written->As<Toml::Table>()) return rows;
  std::deque<Record> records;
  const auto find = [&records](std::string_view name) {
    const auto found = std::ranges::find(records, name, &Record::Name);
    return found == records.end() ? nullptr : &*found;
  };
  for (const auto& [name, entry] : *written->As<Toml::Table>()) records.emplace_back(list, gifts, name, entry);
  for (Record& record : records) {
    record.Inherit(find);
    if (!record.IsBase()) Read(rows, load::ToId<Gift>(record.Name), record);
  }
  return rows;
}

AllRows& LoadedRows() {
  static AllRows rows;
  return rows;
}

void Replace(std::string& text, char sign, int number) {
  const std::string digits = WideDigits(number);
  for (std::size_t at = 0; (at = text.find(sign, at)) != text.npos; at += digits.size()) text.replace(at, 1, digits);
}

/// The numbers for "@" and "#" in its description.
std::array<int, 2> NumbersOf(Gift id, int level) {
  const GiftRow& row = RowOf(id);
  std::array<int, 2> numbers{};
  const auto at = static_cast<std::size_t>(level);
  const int value = row.Value[at];
  std::size_t place = 0;
  for (const std::string_view word : paper::Word(row.Tells).Split(' ')) {
    if (word == "value") {
      numbers[place] = value;
    } else if (word == "value+1") {
      numbers[place] = value + 1;
    } else if (word == "extra") {
      numbers[place] = value - level * row.Value[1];  // how much more than so many gifts of level 1
    } else if (word == "level") {
      numbers[place] = level;
    } else if (word == "level+1") {
      numbers[place] = level + 1;
    } else if (word == "seconds") {
      numbers[place] = engine::Nearest(row.Seconds[at]);
    } else {
      numbers[place] = value > 0 ? std::atoi(std::string(word).c_str()) : 0;  // as written, if it gives anything
    }
    if (++place == numbers.size()) break;
  }
  return numbers;
}

}  // namespace

const GiftRow& RowOf(Gift id) {
  static const GiftRow kNone{.IsSingle = true};
  const auto found = GiftRows().find(id);
  return found == GiftRows().end() ? kNone : found->second;
}

/// Tests that load no data know the gifts, too.
const AllRows& GiftRows() {
  if (LoadedRows().empty()) LoadedRows() = ReadAlone();
  return LoadedRows();
}

std::vector<Gift> GiftBook() {
  std::vector<Gift> book(1);
  for (const auto& [id, row] : GiftRows()) {
    if (row.Book == 0) continue;
    const auto place = static_cast<std::size_t>(row.Book);
    book.resize(std::max(book.size(), place + 1));
    book[place] = id;
  }
  return book;
}

/// A description may end with a bracket about what several such gifts are worth together. It is left out, with the
/// line break before it, where that number is 0.
std::string WithNumbers(std::string text, Gift id, int level) {
  const auto [first, second] = NumbersOf(id, level);
  const std::size_t bracket = text.find('('), sign = text.find_first_of("@#", bracket);
  if (bracket != text.npos && sign != text.npos && (text[sign] == '@' ? first : second) == 0) text.resize(bracket - 1);
  Replace(text, '@', first);
  Replace(text, '#', second);
  return text;
}

void ReadGiftRow(Gift id, const Record& record) { Read(LoadedRows(), id, record); }

}  // namespace game::player

#include "gift_table.h"

#include <cassert>
#include <cstdlib>

#include "engine/number.h"
#include "game/core/static.h"
#include "game/paper/lines.h"
#include "gift_row.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant {

namespace {

void Replace(std::string& text, char sign, int number) {
  const std::string digits = STATIC::IntToLargeFontString(number);
  for (std::size_t at = 0; (at = text.find(sign, at)) != text.npos; at += digits.size()) text.replace(at, 1, digits);
}

}  // namespace

const GiftWorth& WorthOf(ENUM::Enchant id) {
  const GiftRow* const row = FindRow(id);
  assert(row && "a gift without its row");
  return row->Worth;
}

std::array<int, 2> ToldOf(ENUM::Enchant id, int level) {
  const GiftRow* const row = FindRow(id);
  std::array<int, 2> told{};
  if (!row) return told;
  const auto at = static_cast<std::size_t>(level);
  const int value = row->Worth.Value[at];
  std::size_t place = 0;
  for (const std::string_view word : paper::Word(row->Tells).Split(' ')) {
    if (word == "value") {
      told[place] = value;
    } else if (word == "value+1") {
      told[place] = value + 1;
    } else if (word == "extra") {
      told[place] = value - level * row->Worth.Value[1];  // more than so many single ones
    } else if (word == "level") {
      told[place] = level;
    } else if (word == "level+1") {
      told[place] = level + 1;
    } else if (word == "seconds") {
      told[place] = engine::Nearest(row->Worth.Seconds[at]);
    } else {
      told[place] = value > 0 ? std::atoi(std::string(word).c_str()) : 0;
    }
    if (++place == told.size()) break;
  }
  return told;
}

/// A bracket about nothing is left out: what several are worth together is not told of a single one.
std::string Filled(std::string text, ENUM::Enchant id, int level) {
  const auto [first, second] = ToldOf(id, level);
  const std::size_t bracket = text.find('('), sign = text.find_first_of("@#", bracket);
  if (bracket != text.npos && sign != text.npos && (text[sign] == '@' ? first : second) == 0)
    text.resize(bracket - 1);  // it is the last word
  Replace(text, '@', first);
  Replace(text, '#', second);
  return text;
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant

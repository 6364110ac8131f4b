#include "lines.h"

#include <algorithm>
#include <stdexcept>

#include "engine/log.h"
#include "engine/read_number.h"

namespace paper {

Word Word::Key() const {
  const size_t at = find('=');
  return at == npos ? Word() : Word(substr(0, at));
}

Word Word::Value() const {
  const size_t at = find('=');
  return at == npos ? *this : Word(substr(at + 1));
}

bool Word::IsNumber() const { return engine::ReadNumber(*this).has_value(); }

float Word::Number() const {
  if (const std::optional<float> number = engine::ReadNumber(*this)) return *number;
  throw Fault("\"" + std::string(*this) + "\" is no number");
}

std::vector<Word> Word::Split(char by) const {
  std::vector<Word> pieces;
  if (empty()) return pieces;
  pieces.reserve(static_cast<size_t>(std::ranges::count(*this, by)) + 1);
  for (size_t from = 0, to = 0; to != npos; from = to + 1) {
    to = find(by, from);
    pieces.emplace_back(substr(from, to == npos ? to : to - from));
  }
  return pieces;
}

std::vector<float> Word::Numbers(char by) const {
  const std::vector<Word> pieces = Split(by);
  std::vector<float> numbers(pieces.size());
  std::ranges::transform(pieces, numbers.begin(), &Word::Number);
  return numbers;
}

Word Line::operator[](size_t index) const {
  if (index >= Words.size()) throw Fault("a word is missing");
  return Words[index];
}

std::span<const Word> Line::From(size_t index) const { return std::span(Words).subspan(std::min(index, Words.size())); }

engine::Curve ReadCurve(std::span<const Word> words) {
  engine::Curve curve;
  engine::Curve::Way way = engine::Curve::Way::Smooth;
  for (const Word word : words) {
    if (engine::Curve::ReadWay(word, way)) continue;
    const std::vector<float> key = word.Numbers(':');
    if (key.size() != 2) throw Fault("\"" + std::string(word) + "\" is no way and no time:value");
    curve.Add(key[0], key[1], way);
  }
  return curve;
}

static void Cut(std::string_view text, Line& line) {
  line.Words.clear();
  size_t at = text.find_first_not_of(' ');
  line.Indent = at == text.npos ? 0 : static_cast<int>(at);
  while (at != text.npos) {
    const bool quoted = text[at] == '"';
    size_t end = quoted ? text.find('"', at + 1) : text.find(' ', at);
    if (quoted && end == text.npos) throw Fault("a quotation has no end");
    if (quoted) ++end;
    const Word word = text.substr(at, end == text.npos ? end : end - at);
    if (word == "#") return;
    line.Words.push_back(word);
    at = end == text.npos ? end : text.find_first_not_of(' ', end);
  }
}

void TryLine(std::string_view name, int number, const std::function<void()>& work) {
  try {
    work();
  } catch (const Fault& fault) {
    engine::LogError(name, ":", number, ": ", fault.what());
  } catch (const std::out_of_range&) {  // by `at` of what `Split` gives
    engine::LogError(name, ":", number, ": a word lacks one of its pieces");
  }
}

void ReadLines(std::string_view text, std::string_view name, const std::function<void(const Line&)>& use) {
  Line line;
  while (!text.empty()) {
    const size_t end = text.find('\n');
    ++line.Number;
    TryLine(name, line.Number, [&] {
      Cut(text.substr(0, end), line);
      if (!line.Words.empty()) use(line);
    });
    text.remove_prefix(end == text.npos ? text.size() : end + 1);
  }
}

}  // namespace paper

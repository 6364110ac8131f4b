#pragma once

#include <functional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/curve.h"

namespace paper {

/// What is wrong with a line. Whoever reads the file catches it and adds where the line stands.
struct Fault : std::runtime_error {
  using std::runtime_error::runtime_error;
};

/// A word of a text file in assets/art: a name, numbers or `key=value`, whatever its place in the file asks for.
class Word : public std::string_view {
 public:
  using std::string_view::string_view;
  constexpr Word(std::string_view text) : std::string_view(text) {}

  Word Key() const;    ///< before the "="; empty without one
  Word Value() const;  ///< after the "="; the whole word without one

  bool IsNumber() const;
  float Number() const;                       ///< a fault when it is none
  std::vector<Word> Split(char by) const;     ///< "a,b" by "," is "a" and "b"; an empty word has no pieces
  std::vector<float> Numbers(char by) const;  ///< "62x15.6" by "x"
};

/// A line of such a file. Its words point into the text that is read.
struct Line {
  int Number = 0;  ///< in its file
  int Indent = 0;  ///< spaces before the first word
  std::vector<Word> Words;

  Word operator[](size_t index) const;             ///< a fault when the line is shorter
  std::span<const Word> From(size_t index) const;  ///< the words from there on
};

/// A way, then time:value of the keys that it leads to: "soft", ".4:1", "line", "1:0".
engine::Curve ReadCurve(std::span<const Word> words);

/// Calls `work`, which works on one line of a file. A fault that it throws is written to the log.
void TryLine(std::string_view name, int number, const std::function<void()>& work);

/// Reads names, numbers and `key=value` words line by line. A "#" that stands alone begins a comment, "text in quotes"
/// is one word with its quotes. A line with a fault is named in the log and left out.
void ReadLines(std::string_view text, std::string_view name, const std::function<void(const Line&)>& use);

}  // namespace paper

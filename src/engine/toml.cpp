#include "toml.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <set>
#include <stdexcept>

#include "file.h"
#include "fonts.h"
#include "log.h"
#include "read_number.h"

namespace engine {

namespace {

struct Fault : std::runtime_error {
  using runtime_error::runtime_error;
};

constexpr std::size_t kUsual = 9;  // members that a table makes room for: a text has nine languages
constexpr int kDeepest = 100;      // values in each other: without a limit, a faulty file could end the program

bool IsBare(char letter) { return std::isalnum(static_cast<unsigned char>(letter)) || letter == '_' || letter == '-'; }

/// Ends a piece of a text that can be taken as it stands.
bool IsSign(char letter) {
  return letter == '"' || letter == '\'' || letter == '\\' || letter == '\r' || letter == '\n';
}

/// Takes a text apart, from its beginning to its end.
class Reader {
 public:
  Reader(std::string_view text, const std::filesystem::path& file) : rest_(text), file_(&file) {}

  int Line() const { return line_; }

  Toml Read() {
    Toml file{Toml::Table(), line_, file_};
    Toml* table = &file;
    for (SkipLines(); !rest_.empty(); SkipLines()) {
      if (Take("[")) {
        table = &Open(file);
        Expect("]");
      } else {
        ReadMember(*table);
      }
      SkipSpace();
      if (!rest_.empty() && rest_[0] != '\n') throw Fault("the line should end before \"" + std::string(Word()) + "\"");
    }
    return file;
  }

 private:
  bool Take(std::string_view sign) {
    if (!rest_.starts_with(sign)) return false;
    rest_.remove_prefix(sign.size());
    return true;
  }
  void Expect(std::string_view sign) {
    SkipSpace();
    if (!Take(sign)) throw Fault("there should be a " + std::string(sign));
  }

  /// A comment is skipped, too.
  void SkipSpace() {
    rest_.remove_prefix(std::min(rest_.find_first_not_of(" \t\r"), rest_.size()));
    if (rest_.starts_with('#')) rest_.remove_prefix(std::min(rest_.find('\n'), rest_.size()));
  }
  void SkipLines() {
    for (SkipSpace(); Take("\n"); SkipSpace()) ++line_;
  }

  /// What goes on up to a space or a sign.
  std::string_view Word() const { return rest_.substr(0, rest_.find_first_of(" \t\r\n,]}#")); }

  std::string ReadKey() {
    SkipSpace();
    if (rest_.starts_with('"') || rest_.starts_with('\'')) return ReadText();
    const auto end = std::ranges::find_if_not(rest_, IsBare);
    std::string key(rest_.begin(), end);
    if (key.empty()) throw Fault("there should be a name");
    rest_.remove_prefix(key.size());
    SkipSpace();
    return key;
  }

  Toml& Add(Toml& table, std::string name, Toml value) {
    if (table.Find(name)) throw Fault(name + " is written twice");
    return std::get<Toml::Table>(table.Value).emplace_back(std::move(name), std::move(value)).Value;
  }

  /// "[item.CATANA]": what follows belongs to that table.
  Toml& Open(Toml& file) {
    Toml* table = &file;
    std::string path;
    do {
      const std::string name = ReadKey();
      if (name.find('.') != name.npos) throw Fault("a table's name has no dot");
      const auto [known, isNew] = places_.try_emplace(path.append(".").append(name));
      auto& members = std::get<Toml::Table>(table->Value);
      if (isNew) {
        std::get<Toml::Table>(Add(*table, name, {Toml::Table(), line_, file_}).Value).reserve(kUsual);
        known->second = members.size() - 1;
      }
      table = &members[known->second].Value;
    } while (Take("."));
    if (!opened_.insert(path).second) throw Fault(path.substr(1) + " is written twice");
    return *table;
  }

  void ReadMember(Toml& table) {
    std::string name = ReadKey();
    const int line = line_;
    Expect("=");
    SkipSpace();
    Add(table, std::move(name), {ReadValue(), line, file_});
  }

  decltype(Toml::Value) ReadValue() {
    if (rest_.starts_with('"') || rest_.starts_with('\'')) return ReadText();
    if (Take("[")) return ReadInner(&Reader::ReadList);
    if (Take("{")) return ReadInner(&Reader::ReadTable);
    const std::string_view word = Word();
    rest_.remove_prefix(word.size());
    if (word == "true" || word == "false") return word == "true";
    return ReadNumber(word);
  }

  template <class Inner>
  decltype(Toml::Value) ReadInner(Inner (Reader::*read)()) {
    if (++depth_ > kDeepest) throw Fault("this lies too deep");
    Inner value = (this->*read)();
    --depth_;
    return value;
  }

  /// In a number, a . or a _ stands between digits, and no 0 before other digits.
  static bool IsNumber(std::string_view text) {
    const auto isDigit = [text](std::size_t i) { return i < text.size() && text[i] >= '0' && text[i] <= '9'; };
    if (!isDigit(0) || (text[0] == '0' && (isDigit(1) || text.substr(1).starts_with('_')))) return false;
    for (std::size_t i = 1; i < text.size(); ++i) {
      if ((text[i] == '_' || text[i] == '.') && (!isDigit(i - 1) || !isDigit(i + 1))) return false;
    }
    return true;
  }

  static decltype(Toml::Value) ReadNumber(std::string_view word) {
    std::string digits(word.substr(word.starts_with('+')));
    std::erase(digits, '_');
    const bool isNumber = IsNumber(word.substr(word.starts_with('+') || word.starts_with('-')));
    const std::optional<float> number = isNumber ? engine::ReadNumber(digits) : std::nullopt;
    if (!number) throw Fault("\"" + std::string(word) + "\" is no value: texts stand in quotes");
    int whole = 0;
    const auto [end, fault] = std::from_chars(digits.data(), digits.data() + digits.size(), whole);
    if (fault == std::errc::result_out_of_range) throw Fault("this number is too large");
    if (end == digits.data() + digits.size()) return whole;
    return *number;
  }

  Toml::List ReadList() {
    Toml::List list;
    for (SkipLines(); !Take("]"); SkipLines()) {
      const int line = line_;
      list.push_back({ReadValue(), line, file_});
      SkipLines();
      if (!Take(",") && !rest_.starts_with(']')) throw Fault("there should be a , or a ]");
    }
    return list;
  }

  Toml::Table ReadTable() {
    Toml table{Toml::Table()};
    SkipSpace();
    if (!Take("}")) {
      do {
        ReadMember(table);
        SkipSpace();
      } while (Take(","));
      Expect("}");
    }
    return std::get<Toml::Table>(std::move(table.Value));
  }

  /// In single quotes a \ is a sign like any other. A text in three quotes of either kind may have several lines.
  std::string ReadText() {
    const char quote = rest_[0];
    const std::string three(3, quote);
    const bool isLong = Take(three);
    const std::string_view end = isLong ? std::string_view(three) : std::string_view(three).substr(0, 1);
    if (!isLong) rest_.remove_prefix(1);
    const int beginning = line_;
    if (isLong && (Take("\r\n") || Take("\n"))) ++line_;
    std::string text;
    while (!Take(end)) {
      if (rest_.empty() || (rest_[0] == '\n' && !isLong)) {
        line_ = beginning;
        throw Fault("the text has no end");
      }
      if (quote == '"' && Take("\\")) {
        text += ReadEscaped();
        continue;
      }
      const auto next = std::find_if(rest_.begin() + 1, rest_.end(), IsSign);
      std::string_view piece(rest_.begin(), next);
      rest_.remove_prefix(piece.size());
      if (piece[0] == '\n') ++line_;
      if (piece[0] == '\r') piece.remove_prefix(1);  // lines may end as on Windows
      text += piece;
      while (!piece.empty()) {
        if (NextLetter(piece) == kUnreadable) throw Fault("this is no text in UTF-8");
      }
    }
    return text;
  }

  char ReadEscaped() {
    for (const auto& [sign, meant] : {std::pair{"n", '\n'}, {"t", '\t'}, {"\"", '"'}, {"\\", '\\'}}) {
      if (Take(sign)) return meant;
    }
    throw Fault("behind \\ stands one of n t \" \\");
  }

  std::string_view rest_;
  const std::filesystem::path* file_;
  int line_ = 1;
  int depth_ = 0;
  std::map<std::string, std::size_t> places_;  // of each table, by its path: its number among the members around it
  std::set<std::string> opened_;               // the paths that stood in [ ]
};

}  // namespace

const Toml* Toml::Find(std::string_view name) const {
  const Table* const table = As<Table>();
  if (!table) return nullptr;
  const auto found = std::ranges::find(*table, name, &Member::Name);
  return found == table->end() ? nullptr : &found->Value;
}

std::optional<Toml> ReadToml(const std::filesystem::path& path) {
  const std::optional<std::string> text = ReadFile(path);
  if (!text) {
    LogError(path.string(), ":1: the file is missing");
    return std::nullopt;
  }
  Reader reader(*text, path);
  try {
    return reader.Read();
  } catch (const Fault& fault) {
    LogError(path.string(), ":", reader.Line(), ": ", fault.what());
    return std::nullopt;
  }
}

}  // namespace engine

#include "toml.h"

#include <algorithm>
#include <charconv>

#include "file.h"
#include "log.h"

namespace engine {

namespace {

struct Fault {
  int line;
  std::string text;
};

bool IsBare(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || c == '-'; }

void AppendUtf8(std::string& text, unsigned code) {
  if (code < 0x80) {
    text += static_cast<char>(code);
  } else {
    const int more = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    text += static_cast<char>((0xF00 >> more & 0xFF) | code >> 6 * more);
    for (int i = more - 1; i >= 0; --i) text += static_cast<char>(0x80 | (code >> 6 * i & 0x3F));
  }
}

/// Reads all of the language but dates, other than decimal numbers, and arrays of tables with headers.
class Parser {
 public:
  explicit Parser(std::string_view text) : text_(text) {}

  Toml File() {
    Toml root;
    root.Value = Toml::Table();
    Toml* table = &root;
    for (SkipLines(); !text_.empty(); SkipLines()) {
      if (Take('[')) {
        table = &root;
        do table = &Member(*table, Key(), true);
        while (Take('.'));
        Expect(']');
      } else {
        Pair(*table);
      }
      SkipBlanks();
      if (!text_.empty() && text_[0] != '\n') Fail("the line goes on after its value");
    }
    return root;
  }

 private:
  [[noreturn]] void Fail(std::string text) const { throw Fault{line_, std::move(text)}; }

  void SkipBlanks() {
    while (!text_.empty() && (text_[0] == ' ' || text_[0] == '\t' || text_[0] == '\r')) text_.remove_prefix(1);
    if (!text_.empty() && text_[0] == '#') text_.remove_prefix(std::min(text_.find('\n'), text_.size()));
  }
  void SkipLines() {
    for (SkipBlanks(); !text_.empty() && text_[0] == '\n'; SkipBlanks()) Next();
  }
  char Next() {
    if (text_.empty()) Fail("the file ends too early");
    const char next = text_[0];
    text_.remove_prefix(1);
    line_ += next == '\n';
    return next;
  }
  bool Take(char sign) {
    SkipBlanks();
    if (text_.empty() || text_[0] != sign) return false;
    text_.remove_prefix(1);
    return true;
  }
  void Expect(char sign) {
    if (!Take(sign)) Fail(std::string("here must be ") + sign);
  }

  std::string Key() {
    SkipBlanks();
    if (!text_.empty() && (text_[0] == '"' || text_[0] == '\'')) return Text();
    std::size_t length = 0;
    while (length < text_.size() && IsBare(text_[length])) ++length;
    if (length == 0) Fail("here must be a name");
    const std::string key(text_.substr(0, length));
    text_.remove_prefix(length);
    return key;
  }

  /// The member of a table, new or, if it is `again` a table, the one that is there.
  Toml& Member(Toml& in, std::string key, bool again) {
    auto* const table = std::get_if<Toml::Table>(&in.Value);
    if (!table) Fail(key + " stands in what is no table");
    const auto found = std::ranges::find(*table, key, &Toml::Table::value_type::first);
    if (found == table->end()) {
      table->push_back({std::move(key), {Toml::Table(), line_}});
      return table->back().second;
    }
    if (!again) Fail(key + " is said twice");
    return found->second;
  }

  void Pair(Toml& table) {
    Toml* in = &table;
    std::string key = Key();
    for (; Take('.'); key = Key()) in = &Member(*in, std::move(key), true);
    Expect('=');
    Toml& member = Member(*in, std::move(key), false);
    const int line = line_;
    member.Value = Value().Value;
    member.Line = line;
  }

  Toml Value() {
    SkipBlanks();
    Toml value;
    value.Line = line_;
    const char first = text_.empty() ? '\n' : text_[0];
    if (first == '"' || first == '\'') {
      value.Value = Text();
    } else if (first == '[') {
      value.Value = List();
    } else if (first == '{') {
      value.Value = Toml::Table();
      Next();
      if (Take('}')) return value;
      do Pair(value);
      while (Take(','));
      Expect('}');
    } else {
      Word(value);
    }
    return value;
  }

  Toml::List List() {
    Toml::List list;
    Next();
    for (SkipLines(); !Take(']'); SkipLines()) {
      list.push_back(Value());
      SkipLines();
      if (!Take(',') && (text_.empty() || text_[0] != ']')) Fail("here must be , or ]");
    }
    return list;
  }

  void Word(Toml& value) {
    std::size_t length = 0;
    while (length < text_.size() && (IsBare(text_[length]) || text_[length] == '.' || text_[length] == '+')) ++length;
    const std::string_view word = text_.substr(0, length);
    text_.remove_prefix(length);
    const char* const end = word.data() + word.size();
    int whole = 0;
    float real = 0;
    if (word == "true" || word == "false") {
      value.Value = word == "true";
    } else if (std::from_chars(word.data(), end, whole).ptr == end && length > 0) {
      value.Value = whole;
    } else if (std::from_chars(word.data(), end, real).ptr == end && length > 0) {
      value.Value = real;
    } else {
      Fail("\"" + std::string(word) + "\" is no value: texts stand in quotes");
    }
  }

  std::string Text() {
    const char quote = Next();
    const char three[] = {quote, quote, quote};
    const std::string_view end(three, text_.starts_with(std::string_view(three, 2)) ? 3 : 1);
    if (end.size() == 3) {
      text_.remove_prefix(2);
      if (text_.starts_with('\n')) Next();
    }
    std::string text;
    while (!text_.starts_with(end)) {
      if (text_.starts_with('\n') && end.size() == 1) Fail("the text has no end");
      const char next = Next();
      if (next == '\\' && quote == '"') {
        Escape(text);
      } else {
        text += next;
      }
    }
    text_.remove_prefix(end.size());
    return text;
  }

  void Escape(std::string& text) {
    static constexpr std::string_view kSigns = "btnfr\"\\", kMean = "\b\t\n\f\r\"\\";
    const char sign = Next();
    if (const std::size_t at = kSigns.find(sign); at != kSigns.npos) {
      text += kMean[at];
    } else if (sign == 'u' || sign == 'U') {
      const std::size_t length = sign == 'u' ? 4 : 8;
      unsigned code = 0;
      if (text_.size() < length ||
          std::from_chars(text_.data(), text_.data() + length, code, 16).ptr != text_.data() + length) {
        Fail("this is no letter's number");
      }
      text_.remove_prefix(length);
      AppendUtf8(text, code);
    } else if (sign == '\n') {
      SkipLines();
    } else {
      Fail(std::string("unknown \\") + sign);
    }
  }

  std::string_view text_;
  int line_ = 1;
};

}  // namespace

const Toml* Toml::Find(std::string_view name) const {
  const Table* const table = As<Table>();
  if (!table) return nullptr;
  const auto found = std::ranges::find(*table, name, &Table::value_type::first);
  return found == table->end() ? nullptr : &found->second;
}

std::optional<Toml> ReadToml(const std::filesystem::path& path) {
  const std::optional<std::string> text = ReadFile(path);
  if (!text) {
    LogError(path.string(), ":1: the file is missing");
    return std::nullopt;
  }
  try {
    return Parser(*text).File();
  } catch (const Fault& fault) {
    LogError(path.string(), ":", fault.line, ": ", fault.text);
    return std::nullopt;
  }
}

}  // namespace engine

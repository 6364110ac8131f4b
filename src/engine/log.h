#pragma once

#include <charconv>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>

#include "enum.h"

namespace engine {

enum class LogLevel { INFORMATION, WARNING, ERROR };

/// A piece of a line: a text, a number, or a member of an `ENUM_LIST` by its name.
class LogPart {
 public:
  LogPart(std::string_view text) : text_(text) {}
  LogPart(const std::string& text) : text_(text) {}
  LogPart(const char* text) : text_(text) {}
  template <class T>
  requires std::is_arithmetic_v<T> || std::is_enum_v<T> LogPart(T value) {
    if constexpr (std::is_enum_v<T>) {
      text_ = NameOf(value);
    } else {
      length_ = static_cast<std::size_t>(std::to_chars(digits_, digits_ + sizeof digits_, value).ptr - digits_);
    }
  }
  std::string_view Text() const { return length_ > 0 ? std::string_view(digits_, length_) : text_; }

 private:
  std::string_view text_;
  char digits_[32];
  std::size_t length_ = 0;
};

/// One line: the parts, one behind the other. Any thread may write, also every step: nothing is allocated, and a line
/// that comes again and again is shown to the system once. What a line says stays as it is, however odd: so the logs of
/// two versions can be compared.
void Log(LogLevel level, std::initializer_list<LogPart> parts);

/// `LogError("NotFoundTipName = ", board)`
template <class... Parts>
void LogInformation(const Parts&... parts) {
  Log(LogLevel::INFORMATION, {parts...});
}
template <class... Parts>
void LogWarning(const Parts&... parts) {
  Log(LogLevel::WARNING, {parts...});
}
template <class... Parts>
void LogError(const Parts&... parts) {
  Log(LogLevel::ERROR, {parts...});
}

/// What was written since the last call, as "error: OverCountLength\n"; only its end, if it was very much.
std::string TakeLog();

}  // namespace engine

#include "log.h"

#include <SDL_log.h>

#include <functional>
#include <mutex>
#include <utility>

namespace engine {

namespace {

constexpr std::size_t kKept = 1 << 16;  // so many letters at least
constexpr std::string_view kMarks[] = {"information: ", "warning: ", "error: "};
constexpr SDL_LogPriority kPriorities[] = {SDL_LOG_PRIORITY_INFO, SDL_LOG_PRIORITY_WARN, SDL_LOG_PRIORITY_ERROR};

struct Book {
  Book() { text.reserve(kKept * 2); }

  std::mutex mutex;
  std::string text;
  std::string line;
  std::size_t shown[64] = {};  // hashes of lines that the system has
};

Book& TheBook() {
  static Book book;
  return book;
}

}  // namespace

void Log(LogLevel level, std::initializer_list<LogPart> parts) {
  Book& book = TheBook();
  const std::lock_guard lock(book.mutex);
  book.line = kMarks[static_cast<int>(level)];
  const std::size_t start = book.line.size();
  for (const LogPart& part : parts) book.line += part.Text();

  if (book.text.size() + book.line.size() > kKept * 2) book.text.erase(0, book.text.find('\n', kKept) + 1);
  book.text += book.line;
  book.text += '\n';
  const std::size_t hash = std::hash<std::string>()(book.line);
  if (std::exchange(book.shown[hash % std::size(book.shown)], hash) == hash) return;
  SDL_LogMessage(SDL_LOG_CATEGORY_APPLICATION, kPriorities[static_cast<int>(level)], "%s", book.line.c_str() + start);
}

std::string TakeLog() {
  Book& book = TheBook();
  const std::lock_guard lock(book.mutex);
  std::string text = book.text;  // a copy: the book keeps its room for new lines
  book.text.clear();
  return text;
}

}  // namespace engine

/*
 * Gathers what standard input has ready and gives out the finished lines; the beginning of an
 * unfinished one stays in `typed_` for a later call.
 */
#include "terminal.h"

#include <poll.h>
#include <unistd.h>

std::vector<std::string> Terminal::Lines() {
  std::vector<std::string> lines;
  pollfd input{.fd = STDIN_FILENO, .events = POLLIN, .revents = 0};
  while (!closed_ && poll(&input, 1, 0) > 0) {
    char piece[256];
    const ssize_t length = read(STDIN_FILENO, piece, sizeof piece);
    // Input that has ended still counts as ready, so without this the loop would go on forever.
    closed_ = length <= 0;
    if (!closed_) typed_.append(piece, static_cast<std::size_t>(length));
  }
  for (std::size_t end; (end = typed_.find('\n')) != typed_.npos; typed_.erase(0, end + 1)) {
    lines.push_back(typed_.substr(0, end));
  }
  return lines;
}

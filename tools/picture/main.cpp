#include <cstdio>
#include <exception>
#include <optional>

#include "album.h"
#include "engine/log.h"

namespace {

int Explain() {
  std::puts("picture [WIDTHxHEIGHT] SUBJECT [words] file.png");
  for (const Subject* const subject : Subject::All()) {
    std::printf("  %-10.*s %.*s\n", static_cast<int>(subject->Name.size()), subject->Name.data(),
                static_cast<int>(subject->Words.size()), subject->Words.data());
  }
  return 1;
}

}  // namespace

/// Ends with 1 when nothing was drawn, or when the game logged an error meanwhile.
int main(int count, char** arguments) {
  std::vector<std::string> words(arguments + 1, arguments + count);
  int width = 1080, height = 1920;
  if (!words.empty() && std::sscanf(words[0].c_str(), "%dx%d", &width, &height) == 2) words.erase(words.begin());
  if (words.size() < 2) return Explain();
  for (const Subject* const subject : Subject::All()) {
    if (subject->Name != words.front()) continue;
    const std::string file = words.back();
    try {
      Album album({static_cast<float>(width), static_cast<float>(height)});
      subject->Draw(album, Words({words.begin() + 1, words.end() - 1}));
      if (album.Write(file.c_str())) return engine::TakeLog().find("error: ") == std::string::npos ? 0 : 1;
      std::printf("%s: nothing was written\n", file.c_str());
    } catch (const std::bad_optional_access&) {
      std::printf("%s: one of these names is none\n", subject->Name.data());
    } catch (const std::exception& fault) {
      std::printf("%s: %s\n", subject->Name.data(), fault.what());
    }
    return 1;
  }
  return Explain();
}

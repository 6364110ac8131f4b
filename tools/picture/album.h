#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/file.h"
#include "engine/session.h"
#include "engine/sheet.h"
#include "game/paper/kit.h"

/// What stands behind a subject's name on the command line. `words(1, 8)` is the second word, or 8 without one.
class Words {
 public:
  explicit Words(std::vector<std::string> words) : words_(std::move(words)) {}

  std::string operator()(std::size_t place, std::string otherwise) const {
    return place < words_.size() ? words_[place] : otherwise;
  }
  float operator()(std::size_t place, float otherwise) const {
    return place < words_.size() ? std::stof(words_[place]) : otherwise;
  }
  int operator()(std::size_t place, int otherwise) const {
    return place < words_.size() ? std::stoi(words_[place]) : otherwise;
  }

 private:
  std::vector<std::string> words_;
};

/// The pictures that a subject takes. They stand side by side in the file.
class Album {
 public:
  explicit Album(engine::Point size) : Session(size) {}

  engine::Session Session;
  paper::Kit Kit{engine::AssetFolder() / "art"};

  void Take();                             ///< all that can be seen now
  void Take(const engine::Box& part);      ///< a part of the world, in its units
  void Background(engine::Colour colour);  ///< behind the world; without it that is black

  void Add(const engine::Image& image) { Add(image, 0, 0, image.width, image.height); }  ///< from another session
  void NextRow() { next_ = {0, image_.height}; }                                         ///< what follows stands below

  bool Write(const char* file) const;

 private:
  void Add(const engine::Image& image, int left, int top, int width, int height);

  engine::Sheet background_{Session.Screen.Backdrop};
  engine::Image image_;
  struct {
    int x = 0, y = 0;
  } next_;  // where the next picture goes
};

/// Something that the program can draw. To add one, declare it in a source file of this folder:
///
///     static const Subject kFigure("figure", "NAME [CLIP] [pictures] [seconds]", [](Album& album, const Words& words)
///     {
///       ... build it under album.Session.Screen.World, let album.Session.Steps(6) pass, album.Take() ...
///     });
class Subject {
 public:
  using Show = std::function<void(Album&, const Words&)>;

  Subject(std::string_view name, std::string_view words, Show show);

  std::string_view Name;
  std::string_view Words;
  Show Draw;

  static const std::vector<const Subject*>& All();
};

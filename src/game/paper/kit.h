#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "area.h"
#include "engine/current.h"
#include "engine/picture.h"
#include "moves.h"
#include "part.h"

namespace paper {

class EffectBook;
class Lands;
class Wardrobe;

/// "item" and "CATANA", as a record names its picture, is "item-catana".
std::string IconName(std::string_view kind, std::string_view record);

/// The kit of cut paper from which everything is put together: parts, colours, figures, motions, lands. It is read
/// once, and parts, figures and motions are made when they are first needed; entering a land sets the light that falls
/// on all of it.
class Kit : public engine::Current<Kit> {
 public:
  explicit Kit(const std::filesystem::path& folder);  ///< `assets/art`
  ~Kit();
  void Check() const;  ///< makes all of it at once, so that the log names whatever is drawn or written wrong

  /// What sprites and windows show: `Picture("item-catana")`. An empty one, and an error in the log, when it is not
  /// drawn. Words change it: "line=0.5" puts a dark line around it, "flat=#f7ebda" gives all of it one colour, and
  /// "glow=#ff9a2e" colours the tone "glow". The same words give the same picture, which lasts for the whole run.
  const engine::Picture* Picture(std::string_view name, std::string_view words = {});
  const engine::Picture* Icon(std::string_view kind, std::string_view record, std::string_view words = {}) {
    return Picture(IconName(kind, record), words);
  }
  bool HasPicture(std::string_view name) const { return FindPart(name) != nullptr; }

  void Enter(std::string_view land);           ///< "ash", "nest", "forest" ... as scenery.txt names them
  const Area& Here() const { return *here_; }  ///< the colours of the land that was entered
  Light LightHere() const { return {Here()[Hue::light], Here()[Hue::dark], Here()[Hue::sky2]}; }

  const Part* FindPart(std::string_view name) const;                   ///< null when there is none
  std::vector<const Part*> PartsOf(std::string_view beginning) const;  ///< all whose names begin so
  std::optional<engine::Colour> FindTone(std::string_view name) const;
  const Area* FindArea(std::string_view name) const;
  const Moves& Motions() const { return *moves_; }
  const Wardrobe& Clothes() const { return *wardrobe_; }
  const EffectBook& Effects() const { return *effects_; }
  const Lands& Scenery() const { return *lands_; }
  int ToneNumber(std::string_view name) const { return toneNames_.Find(name); }  ///< -1 when there is no such tone

 private:
  void ReadParts(const std::filesystem::path& file);
  void ReadAreas(std::string_view text);

  Names toneNames_;
  std::map<std::string, Part, std::less<>> parts_;
  std::map<std::string, Area, std::less<>> areas_;
  std::map<std::string, std::unique_ptr<engine::Picture>, std::less<>> pictures_;
  std::unique_ptr<const Moves> moves_;
  std::unique_ptr<const Wardrobe> wardrobe_;
  std::unique_ptr<const EffectBook> effects_;
  std::unique_ptr<const Lands> lands_;
  const Area* here_ = nullptr;
};

}  // namespace paper

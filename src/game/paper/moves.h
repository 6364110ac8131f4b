#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "clip.h"
#include "lines.h"
#include "names.h"

namespace paper {

struct ClipDraft;

/// All motions, as clips.txt tells them: sets of clips and poses. What a set lacks, it takes from its parent, so the
/// set of a weapon only says what is different with that. A clip is made when it is first asked for. Words with a
/// fault are left out; the log names the first of each line.
class Moves {
 public:
  explicit Moves(std::string_view text);
  void Check() const;  ///< makes all that is written, so that the log names its faults

  int Sets() const { return static_cast<int>(sets_.size()); }
  int Set(std::string_view name) const { return names_.Find(name); }   ///< -1 when there is none
  const Clip* Find(int set, std::string_view name) const;              ///< null when the set has no such clip
  std::vector<std::string> ClipsOf(int set) const;                     ///< the names of all, also of its parents
  int Look(std::string_view name) const { return looks_.Find(name); }  ///< the number that `Clip::Cue` has for it

 private:
  struct Written {
    std::string Text;
    int Line;
  };
  /// A pose or a clip.
  struct Entry {
    int Line;
    std::vector<Written> Words;
  };
  /// A name that is being looked up, and the one that has asked for it.
  struct Asked {
    std::string_view Name;
    const Asked* By = nullptr;

    bool GoesRound() const;  ///< it asks for itself
  };
  struct MoveSet {
    int Parent = -1;
    std::map<std::string, Entry, std::less<>> Own;
    mutable std::map<std::string, Clip, std::less<>> Made;
  };

  void Read(const Line& line);
  void Tell(int line, std::string_view fault) const;
  std::vector<Written> WordsOf(int set, const Asked& asked) const;  ///< empty when there is nothing
  std::vector<Written> Follow(int set, const Asked& asked) const;   ///< a fault when there is nothing, or no end
  Pose PoseOf(int set, const Asked& asked) const;
  ClipDraft DraftOf(int set, const Asked& asked) const;

  std::vector<MoveSet> sets_;
  Names names_;
  Names looks_;
  mutable std::set<int> faulty_;  // lines whose fault was told
  Entry* last_ = nullptr;         // while the file is read: an indented line goes on with it
};

}  // namespace paper

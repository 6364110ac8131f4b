#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "clip.h"
#include "lines.h"
#include "names.h"

namespace paper {

struct ClipDraft;

/// All motions, as clips.txt tells them: sets of clips and poses. What a set lacks, it takes from its parent, so a
/// weapon only says what is different with it.
class Moves {
 public:
  explicit Moves(std::string_view text);

  int Set(std::string_view name) const { return names_.Find(name); }  ///< -1 when there is none
  const Clip* Find(int set, std::string_view name) const;             ///< null when the set has no such clip
  std::vector<std::string> ClipsOf(int set) const;                    ///< the names of all, also of its parents
  int Look(std::string_view name) const { return looks_.Find(name); }
  const Names& Looks() const { return looks_; }

 private:
  /// A line of the text: a pose, or a clip that is made when it is first asked for.
  struct Entry {
    int Line;
    std::vector<std::string> Words;
  };
  struct MoveSet {
    int Parent = -1;
    std::map<std::string, Entry, std::less<>> Own;
    mutable std::map<std::string, Clip, std::less<>> Made;
  };

  void Read(const Line& line);
  void Check();
  std::vector<std::string> WordsOf(int set, std::string_view name) const;  ///< empty when there is nothing
  Pose PoseOf(int set, std::string_view name) const;
  ClipDraft DraftOf(int set, std::string_view name) const;

  std::vector<MoveSet> sets_;
  Names names_;
  mutable Names looks_;
  Entry* last_ = nullptr;
};

}  // namespace paper

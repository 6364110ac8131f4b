#include "moves.h"

#include <algorithm>
#include <optional>

#include "engine/log.h"

namespace paper {

using engine::Curve;
using engine::Point;

namespace {

/// "torso+4": a joint, how it changes, and by what.
struct Change {
  Joint Which;
  char How;
  Point Value;

  static std::optional<Change> In(Word word) {
    const std::size_t at = word.find_first_of("=+-");
    if (at == word.npos) return {};
    const std::optional<Joint> joint = engine::MemberOf<Joint>(word.substr(0, at));
    if (!joint) return {};
    const std::vector<float> values = Word(word.substr(at + 1)).Numbers(',');
    if (values.empty() || values.size() > 2) throw Fault("\"" + std::string(word) + "\" has no value");
    return Change{*joint, word[at], {values[0], values.size() > 1 ? values[1] : 0}};
  }
  Point operator()(Point old) const {
    if (How == '=') return Value;
    return {old.x + (How == '+' ? Value.x : -Value.x), old.y + Value.y};
  }
};

unsigned SlotsIn(Word words) {
  unsigned slots = 0;
  for (const Word& word : words.Split(',')) {
    const std::optional<Slot> slot = engine::MemberOf<Slot>(word);
    if (!slot && word != "all") throw Fault("\"" + std::string(word) + "\" is no part of a body");
    slots |= slot ? 1u << static_cast<unsigned>(*slot) : ~0u;
  }
  return slots;
}

bool IsClip(std::string_view name) { return std::isupper(static_cast<unsigned char>(name[0])); }

}  // namespace

/// A clip while it is read: whole keys, from which the tracks are made.
struct Moves::Draft {
  struct Key {
    float Time = 0;
    Curve::Way Way = Curve::Way::Smooth;
    std::array<std::optional<Point>, kJoints> Joints;
    Clip::Cue Cue;
  };
  std::vector<Key> Keys;
  float LoopStart = -1;

  Key& KeyAt(float time) {
    const auto place = std::ranges::lower_bound(Keys, time, {}, &Key::Time);
    if (place == Keys.end() || place->Time != time) return *Keys.insert(place, Key());
    return *place = Key();
  }
  Clip Made() const;
};

Clip Moves::Draft::Made() const {
  Clip clip{.Length = Keys.back().Time, .LoopStart = LoopStart};
  for (const Key& key : Keys) clip.Cues.push_back(key.Cue);
  for (std::size_t joint = 0; joint < kJoints; ++joint) {
    Clip::Track track{static_cast<Joint>(joint), {}};
    for (const Key& key : Keys) {
      if (key.Joints[joint]) track.Keys.push_back({key.Time, key.Way, *key.Joints[joint]});
    }
    if (!track.Keys.empty()) clip.Tracks.push_back(std::move(track));
  }
  return clip;
}

Moves::Moves(std::string_view text) {
  ReadLines(text, "clips.txt", [this](const Line& line) { Read(line); });
  last_ = nullptr;
  Check();
}

void Moves::Read(const Line& line) {
  if (line[0] == "==") {
    const int parent = line.Words.size() > 2 ? Set(line[2]) : -1;
    if (line.Words.size() > 2 && parent < 0) throw Fault("an unknown parent");
    names_.Number(line[1]);
    sets_.push_back({parent, {}, {}});
    last_ = nullptr;
    return;
  }
  if (sets_.empty()) throw Fault("a set has to come first");
  if (line.Indent == 0)
    last_ = &sets_.back().Own.insert_or_assign(std::string(line[0]), Entry{line.Number, {}}).first->second;
  if (!last_) throw Fault("a line that continues nothing");
  for (const Word& word : line.From(line.Indent == 0 ? 1 : 0)) last_->Words.emplace_back(word);
}

/// Makes everything once, so that each fault is told with its line.
void Moves::Check() {
  for (std::size_t set = 0; set < sets_.size(); ++set) {
    for (const auto& [name, entry] : sets_[set].Own) {
      try {
        if (!IsClip(name)) {
          PoseOf(static_cast<int>(set), name);
        } else if (name.ends_with('*')) {
          Find(static_cast<int>(set), name.substr(0, name.size() - 1) + "_ATTACK");
        } else {
          Find(static_cast<int>(set), name);
        }
      } catch (const Fault& fault) {
        engine::LogError("clips.txt:", entry.Line, ": ", fault.what());
      }
    }
  }
}

std::vector<std::string> Moves::WordsOf(int set, std::string_view name) const {
  std::string_view phase;
  for (std::string_view end : {"_CHARGE", "_ATTACK", "_DELAY"}) {
    if (name.ends_with(end)) phase = end;
  }
  const std::string every = std::string(name.substr(0, name.size() - phase.size())) + "*";
  for (; set >= 0; set = sets_[static_cast<std::size_t>(set)].Parent) {
    const auto& own = sets_[static_cast<std::size_t>(set)].Own;
    if (const auto found = own.find(name); found != own.end()) return found->second.Words;
    if (phase.empty()) continue;
    if (const auto found = own.find(every); found != own.end()) {
      std::vector<std::string> words = found->second.Words;
      for (std::string& word : words) {
        if (word.ends_with('*')) word.replace(word.size() - 1, 1, phase);
      }
      return words;
    }
  }
  return {};
}

Pose Moves::PoseOf(int set, std::string_view name) const {
  const std::vector<std::string> words = WordsOf(set, name);
  if (words.empty()) throw Fault("\"" + std::string(name) + "\" is unknown");
  Pose pose;
  for (const std::string& word : words) {
    if (const auto change = Change::In(Word(word))) {
      pose[change->Which] = (*change)(pose[change->Which]);
    } else {
      pose = PoseOf(set, word);
    }
  }
  return pose;
}

Moves::Draft Moves::DraftOf(int set, std::string_view name) const {
  const std::vector<std::string> words = WordsOf(set, name);
  if (words.empty()) throw Fault("\"" + std::string(name) + "\" is unknown");
  const bool based = IsClip(words[0]);
  Draft draft = based ? DraftOf(set, words[0]) : Draft();

  Draft::Key* key = nullptr;
  Clip::Cue lasting;
  Pose pose;
  for (std::size_t i = based; i < words.size(); ++i) {
    const Word word(words[i]);
    Curve::Way way;
    if (word.IsNumber()) {
      lasting.Time = word.Number();
      key = &draft.KeyAt(lasting.Time);
      key->Time = lasting.Time;
      key->Cue = lasting;
    } else if (const auto change = Change::In(word)) {
      if (key) {
        key->Joints[static_cast<std::size_t>(change->Which)] = pose[change->Which] = (*change)(pose[change->Which]);
        continue;
      }
      for (Draft::Key& old : draft.Keys) {  // before the first time: a change of the whole clip
        auto& joint = old.Joints[static_cast<std::size_t>(change->Which)];
        if (joint) joint = (*change)(*joint);
      }
    } else if (!key) {
      throw Fault("\"" + std::string(word) + "\" stands before the first time");
    } else if (word == "loop") {
      draft.LoopStart = key->Time;
    } else if (word == "trail") {
      key->Cue.Trail = true;
    } else if (Curve::ReadWay(word, way)) {
      key->Way = way;
    } else if (word.Key() == "look") {
      lasting.Look = key->Cue.Look = word.Value().empty() ? -1 : looks_.Number(word.Value());
    } else if (word.Key() == "hide") {
      lasting.Hidden = key->Cue.Hidden = SlotsIn(word.Value());
    } else {
      pose = PoseOf(set, word);
      for (std::size_t joint = 0; joint < kJoints; ++joint) key->Joints[joint] = pose[static_cast<Joint>(joint)];
    }
  }
  if (draft.Keys.empty()) throw Fault("\"" + std::string(name) + "\" has no key");
  return draft;
}

const Clip* Moves::Find(int set, std::string_view name) const {
  if (set < 0 || name.empty() || !IsClip(name)) return nullptr;
  auto& made = sets_[static_cast<std::size_t>(set)].Made;
  const auto known = made.find(name);
  if (known != made.end()) return &known->second;
  if (WordsOf(set, name).empty()) return nullptr;
  return &made.emplace(name, DraftOf(set, name).Made()).first->second;
}

std::vector<std::string> Moves::ClipsOf(int set) const {
  std::vector<std::string> names;
  const auto add = [&names](std::string name) {
    if (std::ranges::find(names, name) == names.end()) names.push_back(std::move(name));
  };
  for (; set >= 0; set = sets_[static_cast<std::size_t>(set)].Parent) {
    for (const auto& [name, entry] : sets_[static_cast<std::size_t>(set)].Own) {
      if (!IsClip(name)) continue;
      if (!name.ends_with('*')) add(name);
      for (const char* const phase : {"_CHARGE", "_ATTACK", "_DELAY"}) {
        if (name.ends_with('*')) add(name.substr(0, name.size() - 1) + phase);
      }
    }
  }
  return names;
}

}  // namespace paper

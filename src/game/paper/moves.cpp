#include "moves.h"

#include <algorithm>
#include <cmath>

#include "clip_draft.h"
#include "engine/log.h"

namespace paper {

namespace {

/// Clips are written in capitals, poses in small letters.
bool IsClip(std::string_view name) { return std::isupper(static_cast<unsigned char>(name[0])); }

std::string Quoted(std::string_view word) { return "\"" + std::string(word) + "\""; }

}  // namespace

Moves::Moves(std::string_view text) {
  ReadLines(text, "clips.txt", [this](const Line& line) { Read(line); });
}

void Moves::Read(const Line& line) {
  if (line[0] == "==") {
    const int parent = line.Words.size() > 2 ? Set(line[2]) : -1;
    names_.Number(line[1]);  // the place in `sets_`, for no name is written twice
    sets_.push_back({parent, {}, {}});
    last_ = nullptr;
    if (line.Words.size() > 2 && parent < 0) throw Fault("an unknown parent");
    return;
  }
  if (sets_.empty()) throw Fault("a set has to come first");
  if (line.Indent == 0)
    last_ = &sets_.back().Own.insert_or_assign(std::string(line[0]), Entry{line.Number, {}}).first->second;
  if (!last_) throw Fault("a line that continues nothing");
  for (const Word& word : line.From(line.Indent == 0 ? 1 : 0)) {
    last_->Words.push_back({std::string(word), line.Number});
    if (word.Key() == "look" && !word.Value().empty()) looks_.Number(word.Value());
  }
}

void Moves::Check() const {
  for (int set = 0; set < Sets(); ++set) {
    for (const auto& [name, entry] : sets_[static_cast<std::size_t>(set)].Own) {
      if (entry.Words.empty()) {
        Tell(entry.Line, Quoted(name) + " says nothing");
      } else if (!IsClip(name)) {
        PoseOf(set, {name});
      } else {
        Find(set, name.ends_with('*') ? name.substr(0, name.size() - 1) + "_ATTACK" : name);  // of four alike
      }
    }
  }
}

/// Many clips may lean on one line; only its first fault is told.
void Moves::Tell(int line, std::string_view fault) const {
  if (faulty_.insert(line).second) engine::LogError("clips.txt:", line, ": ", fault);
}

bool Moves::Asked::GoesRound() const {
  const Asked* by = By;
  while (by && by->Name != Name) by = by->By;
  return by != nullptr;
}

/// An attack has four clips, whose names end differently. "SLASH*" stands for all four, and a "*" at the end of its
/// first word for the same end. It has an `_AGAIN`, for further blows, only when that word leads to one.
std::vector<Moves::Written> Moves::WordsOf(int set, const Asked& asked) const {
  const std::string_view name = asked.Name;
  if (asked.GoesRound()) return {};
  std::string_view phase;
  for (std::string_view end : {"_CHARGE", "_ATTACK", "_AGAIN", "_DELAY"}) {
    if (name.ends_with(end)) phase = end;
  }
  const std::string every = std::string(name.substr(0, name.size() - phase.size())) + "*";
  for (int at = set; at >= 0; at = sets_[static_cast<std::size_t>(at)].Parent) {
    const auto& own = sets_[static_cast<std::size_t>(at)].Own;
    if (const auto found = own.find(name); found != own.end()) return found->second.Words;
    if (phase.empty()) continue;
    if (const auto found = own.find(every); found != own.end()) {
      std::vector<Written> words = found->second.Words;
      if (words.empty()) return {};
      std::string& base = words.front().Text;
      if (base.ends_with('*')) base.replace(base.size() - 1, 1, phase);
      const bool strikesOnce = phase == "_AGAIN" && (!base.ends_with(phase) || WordsOf(set, {base, &asked}).empty());
      return strikesOnce ? std::vector<Written>() : words;
    }
  }
  return {};
}

std::vector<Moves::Written> Moves::Follow(int set, const Asked& asked) const {
  if (asked.GoesRound()) throw Fault(Quoted(asked.Name) + " is made of itself");
  std::vector<Written> words = WordsOf(set, asked);
  if (words.empty()) throw Fault(Quoted(asked.Name) + " is unknown");
  return words;
}

Pose Moves::PoseOf(int set, const Asked& asked) const {
  if (IsClip(asked.Name)) throw Fault(Quoted(asked.Name) + " is no pose");
  Pose pose;
  for (const Written& word : Follow(set, asked)) {
    try {
      if (const auto change = JointChange::In(Word(word.Text))) {
        pose[change->Which] = (*change)(pose[change->Which]);
      } else {
        pose = PoseOf(set, {word.Text, &asked});
      }
    } catch (const Fault& fault) {
      Tell(word.Line, fault.what());
    }
  }
  return pose;
}

/// Reads the words of a clip, one after another. The head of clips.txt tells what they mean.
ClipDraft Moves::DraftOf(int set, const Asked& asked) const {
  const std::vector<Written> words = Follow(set, asked);
  ClipDraft draft;
  ClipDraft::Key* key = nullptr;
  Clip::Cue lasting;
  Pose pose;
  const auto read = [&](Word word, bool isFirst) {
    if (isFirst && IsClip(word)) {
      draft = DraftOf(set, {word, &asked});
    } else if (word.IsNumber()) {
      key = &draft.KeyAt(word.Number());
      key->Cue = lasting;
    } else if (const auto change = JointChange::In(word)) {
      if (!key) return draft.ChangeAll(*change);  // before the first time it counts for the whole clip
      pose[change->Which] = (*change)(pose[change->Which]);
      key->Joints[static_cast<std::size_t>(change->Which)] = pose[change->Which];
      draft.Rests &= change->Which == Joint::roll && std::fmod(pose[Joint::roll].x, 360.f) == 0;  // whole turns
    } else if (!key) {
      throw Fault(Quoted(word) + " stands before the first time");
    } else if (word == "loop") {
      draft.LoopStart = key->Time;
    } else if (word == "hit") {
      draft.Hit = key->Time;
    } else if (word == "trail") {
      key->Cue.Trail = true;
    } else if (word.Key() == "look") {
      lasting.Look = key->Cue.Look = looks_.Find(word.Value());
    } else if (word.Key() == "hide") {
      lasting.Hidden = key->Cue.Hidden = SlotsIn(word.Value());
    } else if (!engine::Curve::ReadWay(word, key->Way)) {
      pose = PoseOf(set, {word, &asked});
      draft.Rests = word == "ready";
      for (std::size_t joint = 0; joint < kJoints; ++joint) key->Joints[joint] = pose[static_cast<Joint>(joint)];
    }
  };
  for (const Written& word : words) {
    try {
      read(Word(word.Text), &word == &words.front());
    } catch (const Fault& fault) {
      Tell(word.Line, fault.what());
    }
  }
  if (draft.Keys.empty()) {
    Tell(words.front().Line, Quoted(asked.Name) + " has no key");
    draft.KeyAt(1);  // it stands still
  }
  return draft;
}

const Clip* Moves::Find(int set, std::string_view name) const {
  if (set < 0 || name.empty() || !IsClip(name)) return nullptr;
  auto& made = sets_[static_cast<std::size_t>(set)].Made;
  const auto known = made.find(name);
  if (known != made.end()) return &known->second;
  if (WordsOf(set, {name}).empty()) return nullptr;
  return &made.emplace(name, DraftOf(set, {name}).Made()).first->second;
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
      for (const char* const phase : {"_CHARGE", "_ATTACK", "_DELAY"}) {  // an attack plays its `_AGAIN` itself
        if (name.ends_with('*')) add(name.substr(0, name.size() - 1) + phase);
      }
    }
  }
  return names;
}

}  // namespace paper

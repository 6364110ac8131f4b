#include "moves.h"

#include <algorithm>
#include <cmath>

#include "clip_draft.h"
#include "engine/log.h"

namespace paper {

namespace {

bool IsClip(std::string_view name) { return std::isupper(static_cast<unsigned char>(name[0])); }

}  // namespace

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
  for (std::string_view end : {"_CHARGE", "_ATTACK", "_AGAIN", "_DELAY"}) {
    if (name.ends_with(end)) phase = end;
  }
  const std::string every = std::string(name.substr(0, name.size() - phase.size())) + "*";
  for (const int asked = set; set >= 0; set = sets_[static_cast<std::size_t>(set)].Parent) {
    const auto& own = sets_[static_cast<std::size_t>(set)].Own;
    if (const auto found = own.find(name); found != own.end()) return found->second.Words;
    if (phase.empty()) continue;
    if (const auto found = own.find(every); found != own.end()) {
      std::vector<std::string> words = found->second.Words;
      if (words.front().ends_with('*')) words.front().replace(words.front().size() - 1, 1, phase);
      const bool once = phase == "_AGAIN" && (!words.front().ends_with(phase) || WordsOf(asked, words.front()).empty());
      return once ? std::vector<std::string>() : words;
    }
  }
  return {};
}

Pose Moves::PoseOf(int set, std::string_view name) const {
  const std::vector<std::string> words = WordsOf(set, name);
  if (words.empty()) throw Fault("\"" + std::string(name) + "\" is unknown");
  Pose pose;
  for (const std::string& word : words) {
    if (const auto change = JointChange::In(Word(word))) {
      pose[change->Which] = (*change)(pose[change->Which]);
    } else {
      pose = PoseOf(set, word);
    }
  }
  return pose;
}

ClipDraft Moves::DraftOf(int set, std::string_view name) const {
  const std::vector<std::string> words = WordsOf(set, name);
  if (words.empty()) throw Fault("\"" + std::string(name) + "\" is unknown");
  const bool based = IsClip(words[0]);
  ClipDraft draft = based ? DraftOf(set, words[0]) : ClipDraft();

  ClipDraft::Key* key = nullptr;
  Clip::Cue lasting;
  Pose pose;
  for (std::size_t i = based; i < words.size(); ++i) {
    const Word word(words[i]);
    if (word.IsNumber()) {
      key = &draft.KeyAt(word.Number());
      lasting.Time = key->Time;
      key->Cue = lasting;
    } else if (const auto change = JointChange::In(word)) {
      if (!key) {  // before the first time it counts for the whole clip
        draft.ChangeAll(*change);
        continue;
      }
      pose[change->Which] = (*change)(pose[change->Which]);
      key->Joints[static_cast<std::size_t>(change->Which)] = pose[change->Which];
      draft.Rests &= change->Which == Joint::roll && std::fmod(pose[Joint::roll].x, 360.f) == 0;  // whole turns
    } else if (!key) {
      throw Fault("\"" + std::string(word) + "\" stands before the first time");
    } else if (word == "loop") {
      draft.LoopStart = key->Time;
    } else if (word == "hit") {
      draft.Hit = key->Time;
    } else if (word == "trail") {
      key->Cue.Trail = true;
    } else if (engine::Curve::ReadWay(word, key->Way)) {
      continue;
    } else if (word.Key() == "look") {
      lasting.Look = key->Cue.Look = word.Value().empty() ? -1 : looks_.Number(word.Value());
    } else if (word.Key() == "hide") {
      lasting.Hidden = key->Cue.Hidden = SlotsIn(word.Value());
    } else {
      pose = PoseOf(set, word);
      draft.Rests = word == "ready";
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

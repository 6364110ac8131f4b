#include "clip_draft.h"

namespace paper {

using engine::Point;

std::optional<JointChange> JointChange::In(Word word) {
  const std::size_t at = word.find_first_of("=+-");
  if (at == word.npos) return {};
  const std::optional<Joint> joint = engine::MemberOf<Joint>(word.substr(0, at));
  if (!joint) return {};
  const std::vector<float> values = Word(word.substr(at + 1)).Numbers(',');
  if (values.empty() || values.size() > 2) throw Fault("\"" + std::string(word) + "\" has no value");
  return JointChange{*joint, word[at], {values[0], values.size() > 1 ? values[1] : 0}};
}

Point JointChange::operator()(Point old) const {
  if (How == '=') return Value;
  return {old.x + (How == '+' ? Value.x : -Value.x), old.y + Value.y};  // "hip-1,2": the second has its own sign
}

ClipDraft::Key& ClipDraft::KeyAt(float time) {
  auto place = std::ranges::lower_bound(Keys, time, {}, &Key::Time);
  if (place == Keys.end() || place->Time != time) place = Keys.emplace(place);
  *place = {.Time = time};
  return *place;
}

void ClipDraft::ChangeAll(const JointChange& change) {
  for (Key& key : Keys) {
    auto& joint = key.Joints[static_cast<std::size_t>(change.Which)];
    if (joint) joint = change(*joint);
  }
}

Clip ClipDraft::Made() const {
  const Clip::Cue& end = Keys.back().Cue;
  const bool lasts = end.Look >= 0 || end.Hidden != 0;  // a pose with other pictures, like a loaded crossbow, stays
  Clip clip{.Length = Keys.back().Time, .Hit = Hit, .LoopStart = LoopStart, .Rests = Rests && !lasts && LoopStart < 0};
  for (const Key& key : Keys) {
    clip.Cues.push_back(key.Cue);
    clip.Cues.back().Time = key.Time;
  }
  for (std::size_t joint = 0; joint < kJoints; ++joint) {
    Clip::Track track{static_cast<Joint>(joint), {}};
    for (const Key& key : Keys) {
      if (key.Joints[joint]) track.Keys.push_back({key.Time, key.Way, *key.Joints[joint]});
    }
    if (!track.Keys.empty()) clip.Tracks.push_back(std::move(track));
  }
  return clip;
}

unsigned SlotsIn(Word words) {
  unsigned slots = 0;
  for (const Word& word : words.Split(',')) {
    const std::optional<Slot> slot = engine::MemberOf<Slot>(word);
    if (!slot && word != "all") throw Fault("\"" + std::string(word) + "\" is no part of a body");
    slots |= slot ? 1u << static_cast<unsigned>(*slot) : ~0u;
  }
  return slots;
}

}  // namespace paper

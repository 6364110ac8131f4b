#include "effect_plan.h"

#include <algorithm>

#include "dice.h"
#include "effect_book.h"
#include "kit.h"

namespace paper {

float Amount::Of(int copy, int copies, int seed) const {
  if (By == Spread::None) return From;
  const float share = By == Spread::Chance ? paper::Dice({seed, copy, Dice})
                      : copies > 1         ? static_cast<float>(copy) / static_cast<float>(copies - 1)
                                           : 0;
  return From + (To - From) * share;
}

Channels Piece::At(float time, int copy, int seed) const {
  Channels at;
  for (const auto& [channel, amount] : Rest) at.*channel = amount.Of(copy, Copies, seed);
  float own = (time - at.Late) / at.Slow;
  if (Loop >= 0 && own > Last) own = Loop + std::fmod(own - Loop, Last - Loop);
  for (const Track& track : Tracks) {
    float from = First;
    float& value = at.*track.Channel;
    for (const Track::Key& key : track.Keys) {
      const float amount = key.Value.Of(copy, Copies, seed);
      const float goal = key.Sign == 0 ? amount : value + key.Sign * amount;
      if (own < key.Time) {
        value += (goal - value) * engine::Curve::Ease(key.Way, std::max(0.f, own - from) / (key.Time - from));
        break;
      }
      from = key.Time;
      value = goal;
    }
  }
  return at;
}

/// A trail is seen for its own seconds longer. None has a `slow`, which would stretch them, too.
bool Piece::Lives(float time, const Channels& at) const {
  const float own = (time - at.Late) / at.Slow;
  return own >= First && (Stays || Loop >= 0 || own <= Last + (What == Kind::Trail ? Numbers[0] : 0));
}

const State* EffectPlan::Find(std::string_view state) const {
  const auto found = std::ranges::find(States, state, &State::Name);
  return found == States.end() ? nullptr : &*found;
}

std::string_view EffectPlan::Setting(std::string_view name) const {
  const auto found = std::ranges::find(Settings, name, &std::pair<std::string, std::string>::first);
  return found == Settings.end() ? std::string_view() : found->second;
}

float EffectPlan::Number(std::string_view setting) const {
  const Word word = Setting(setting);
  return word.IsNumber() ? word.Number() : 0;
}

engine::Curve EffectPlan::Curve(std::string_view setting) const { return Kit::Get().Effects().Curve(Setting(setting)); }

engine::Colour EffectPlan::Colour(std::string_view setting) const {
  return Kit::Get().Effects().Colour(Setting(setting));
}

}  // namespace paper

#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>

#include "engine/instance.h"
#include "engine/touch.h"
#include "game/core/save/kept.h"
#include "game/player/input/input.h"

namespace game::ui {

class View;

/// The texts that the player has read: they do not come by themselves again, also not when the world begins anew.
struct Told_BinaryData {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.Told_BinaryData";

  std::array<TextID, 32> Texts{};  ///< the latest last; there is room for all that is ever told
  bool IsBeginner = false;         ///< the hero of this game has never worn the mask; false in games of older versions

  void Bound() {}  // every stored value is possible
  bool operator==(const Told_BinaryData&) const = default;
};
FIELDS(Told_BinaryData, Texts, IsBeginner)

/// Explains the game. When the player taps a sign or a thing, it shows the text that the data of that thing names. The
/// texts listed under `[told]` in kinds.toml come by themselves: each once, in peace, when the hero first has or sees
/// something that names it.
class Voice : public engine::Component {
 public:
  /// It gets only the taps that nothing else takes: `layer` lies behind all that can be touched.
  Voice(engine::Node& layer, engine::Scribe& scribe, UIRoot& ui, std::function<bool()> isPlaying);

  bool IsPlaying() const { return isPlaying_(); }
  bool HasRead() const;    ///< the player has tapped a sign before, so he knows that signs explain themselves
  bool IsVeteran() const;  ///< the player has seen an ending, and needs no lessons

 private:
  using Foe = enemy::EnemyLogic;
  using Refusal = player::Refusal;

  void OnFrame(float seconds) override;
  bool IsTold(TextID text) const;
  void Learn(TextID text);
  void CountReading(float seconds);
  bool IsInPeace() const;
  bool IsHere(TextID text) const;
  void NameRing();
  void EndRingHint();

  void OnRefusal(Refusal refusal);
  void OnTap(const engine::Touch& finger);
  std::string ToText(TextID text) const;

  // What explains that, or ""; places are those of the world.
  std::string MeaningOf(const Foe& foe) const;
  std::string MeaningOfGrave(engine::Point place) const;
  std::string MeaningOfThing(engine::Point place) const;
  std::string MeaningInWorld(engine::Point place) const;

  UIRoot& ui_;
  std::function<bool()> isPlaying_;
  engine::TouchArea area_;
  engine::Instance<View> ringHint_;  // tells how to answer the ring over a foe who is about to strike
  TextID hinted_{};                  // what it says
  save::Kept<Told_BinaryData> kept_;
  Told_BinaryData told_;
  TextID reading_{};              // the text that is shown just now
  std::map<TextID, float> read_;  // for so many seconds each was seen
  float played_ = 0;              // seconds since the program started
  float rest_ = 0;                // seconds until it looks for the next text
  int column_ = -1;               // where the hero was when it last looked
};

}  // namespace game::ui

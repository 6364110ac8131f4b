#pragma once

#include <array>
#include <functional>
#include <string>

#include "engine/touch.h"
#include "game/core/save/kept.h"
#include "game/player/input/input.h"

namespace game::ui {

/// What a player has read, and need not be told again in any round.
struct Told_BinaryData {
  static constexpr std::string_view kClass = "GameSystem.Singleton.BinarySaveData.Told_BinaryData";

  std::array<TextID, 32> Texts{};  ///< the latest last
  bool IsBeginner = false;         ///< in this game he has never worn the mask; older ones do not tell

  void Bound() {}
  bool operator==(const Told_BinaryData&) const = default;
};
FIELDS(Told_BinaryData, Texts, IsBeginner)

/// The one voice that explains. To whoever taps a sign or a thing it reads what the row of that thing tells. What
/// `[told]` in kinds.toml lists it says by itself: once, in peace, when he first has or sees something that tells it.
class Voice : public engine::Component {
 public:
  /// It lies behind all else that can be touched.
  Voice(engine::Node& layer, engine::Scribe& scribe, UIRoot& ui, std::function<bool()> isPlaying);

  bool IsPlaying() const { return isPlaying_(); }
  bool HasRead() const;    ///< somebody knows that signs answer
  bool IsVeteran() const;  ///< he has seen the whole road, and needs no lesson

 private:
  using Foe = enemy::EnemyLogic;
  using Refusal = player::Refusal;

  void OnFrame(float seconds) override;
  bool IsTold(TextID text) const;
  void Learn(TextID text);
  void Read(float seconds);
  bool IsInPeace() const;
  bool IsHere(TextID text) const;
  void NameRing();

  void OnRefusal(Refusal refusal);
  void OnTap(const engine::Touch& finger);
  std::string Tell(TextID text) const;
  std::string NameOf(const Foe& foe) const;
  std::string AtGrave(engine::Point place) const;
  std::string InWorld(engine::Point place) const;
  std::string ThingAt(engine::Point place) const;

  UIRoot& ui_;
  std::function<bool()> isPlaying_;
  engine::TouchArea area_;
  save::Kept<Told_BinaryData> kept_;
  Told_BinaryData told_;
  TextID reading_{};
  float read_ = 0;  // seconds
  float rest_ = 0;  // until it may speak again
};

}  // namespace game::ui

#pragma once

#include "game/sound/bgm.h"

namespace game::enemy {

class Keeper;

enum class Seen { NEVER, ONCE, ALWAYS };

/// How a keeper is met. Times are seconds from the player's arrival.
struct Meeting {
  float Gauges = 3.56f;  ///< his HP is shown; 0: he says when
  float Theme = 0;
  float Camera = 0.32f;      ///< it goes to him
  float Turn = 1.48f;        ///< in so long
  float Stay = 2.92f;        ///< and lets nothing else turn it for so long
  float Below = 37;          ///< under his feet
  Seen Shown = Seen::ONCE;   ///< again to whoever has not seen all of it
  bool KeepsCamera = false;  ///< whoever is pushed to the far end is seen there with all that he carries
  bool HasBar = true;        ///< else his own gauge counts what he still stands
  game::Gift Gift{};         ///< what his fire will give, where it is not what he bears
};

/// A player and a keeper: from the step onto his field until the player sets out from there, gets up elsewhere, or has
/// seen him fall. What the fight shows, hides and holds is its own: however it ends, all of it ends with it.
class Encounter : public engine::Component {
 public:
  explicit Encounter(Keeper& keeper) : keeper_(keeper) {}

  void Begin(const Meeting& meeting);
  void ShowGauges();
  void PlayTheme(float delay = 0);

 private:
  void OnFrame(float seconds) override;
  void End();
  void Show();
  void HaveSeen();
  void LookBack();
  void StartTheme();

  Keeper& keeper_;
  Meeting meeting_;
  bool hasArrived_ = false;
  bool isLost_ = false;  // the player has fallen
  bool hasSeen_ = false;
};

}  // namespace game::enemy

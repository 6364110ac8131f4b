#pragma once

#include "game/sound/bgm.h"

namespace game::enemy {

class Keeper;

/// How often the camera shows a keeper when the player arrives. `ONCE` repeats it until the player has seen all of it.
enum class Seen { NEVER, ONCE, ALWAYS };

/// What happens when the player comes to a keeper. Times are seconds from his arrival, if nothing else is said.
struct Meeting {
  float Gauges = 3.56f;      ///< the keeper's HP is shown; 0: his behaviour shows it later
  float Theme = 0;           ///< his music begins
  float Camera = 0.32f;      ///< the camera sets out to him
  float Turn = 1.48f;        ///< so long it is on its way
  float Stay = 2.92f;        ///< so long after `Camera` nothing else moves it
  float Below = 37;          ///< it looks at a place so far below the keeper's feet
  Seen Shown = Seen::ONCE;   ///< how often the camera does so
  bool KeepsCamera = false;  ///< during the fight the camera stays within his field
  bool HasBar = true;        ///< his HP has a bar
  game::Gift Gift{};         ///< is shown beside the bar: what the player gets for the victory
};

/// The fight with a keeper. It lasts from the player's step onto his field until the player leaves, gets up elsewhere
/// after his death, or has seen the keeper fall. All that it shows, hides or holds is given back when it ends.
class Encounter : public engine::Component {
 public:
  explicit Encounter(Keeper& keeper) : keeper_(keeper) {}

  void Begin(const Meeting& meeting);
  void ShowGauges();
  void PlayTheme(float delay = 0);
  void ZoomTo(float seconds, float x, float y, float sizeShare);

 private:
  void OnFrame(float seconds) override;
  void End();
  void Show();
  void HaveSeen();
  void LookBack();
  void StartTheme();

  Keeper& keeper_;
  Meeting meeting_;
  bool hasArrived_ = false;  // until then he leaps onto the keeper's field
  bool isLost_ = false;      // the player has died
  bool hasSeen_ = false;
};

}  // namespace game::enemy

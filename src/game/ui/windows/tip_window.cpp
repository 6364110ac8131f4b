#include "tip_window.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <utility>

#include "game/actor_root.h"
#include "game/core/classify.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/threat.h"
#include "game/names/msg_board.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/travel.h"
#include "game/sound/se.h"
#include "game/stage/logic/ground.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/widgets/gives_way.h"
#include "game/ui/windows/message_box.h"

namespace game::ui {

constexpr float kReading = 3;  // seconds that a text needs

/// Only boards that teach something have a sign: a row in the layout.
static const LayoutPart* SignOf(MsgBoard board) {
  for (const LayoutPart& part : Layout::Get()["TipMsg"].Parts) {
    if (part.Kind == "sign" && part.Name == engine::NameOf(board)) return &part;
  }
  return nullptr;
}

/// Some boards explain what only certain weapons can do: whether the hero's weapon can.
static bool Concerns(const DataAsset_Player& weapon, MsgBoard board, const DataRoot& data) {
  switch (board) {
    using enum PlayersAbility;
    case MsgBoard::GUARD: return weapon.INPUT_OFF_HOLD_DEFAULT == Guard_Hold;
    case MsgBoard::PARRY: return weapon.INPUT_OFF_RFLICK_DEFAULT == FlickParry;
    case MsgBoard::SWING:
      return std::ranges::any_of(weapon.HAS_ABILITY_ID, [&](PlayersAbility ability) {
        return data.AbilityOf(ability).SWING_REFRECTION_EFFECT_FRAME > 0;
      });
    case MsgBoard::SHISUI: return weapon.INPUT_OFF_HOLD_DEFAULT == PassiveParry;
    default: return true;
  }
}

class TipBoard : public View {
 public:
  TipBoard(TipWindow& feature, engine::Node& layer, MsgBoard board, int x, int y);

  bool Is(MsgBoard board, int x, int y) const { return !IsOver() && board == board_ && x == x_ && y == y_; }
  bool Tells(TextID text) const { return Alpha() > 0 && text == ContentOf(board_); }
  void Ask() {
    isAsked_ = true;
    unread_ = kReading;
  }

 private:
  void OnFrame(float seconds) override;
  void Look();
  bool IsOver() const { return isRead_ || feature_.grid_.Y() != row_ || player::IsTravelling(feature_.Player()); }

  TipWindow& feature_;
  GivesWay givesWay_;
  MsgBoard board_;
  int x_, y_;
  const int row_ = feature_.grid_.Y();  // of the hero, who may stand above or below the board
  float unread_ = kReading;             // seconds that the player still needs to read it
  ItemName weapon_{};                   // in the hero's hand
  bool isAsked_ = false;                // the player has tapped the board: foes hide it only from beside him
  bool isRead_ = false;
};

/// A board without a sign says only the name of a land.
TipBoard::TipBoard(TipWindow& feature, engine::Node& layer, MsgBoard board, int x, int y)
    : View(layer, SignOf(board) ? "TipMsg" : "TipMsg.SIMPLE"), feature_(feature), board_(board), x_(x), y_(y) {
  auto& content = Get<Text>("CONTENT");
  content.Write(ContentOf(board));
  if (const LayoutPart* const sign = SignOf(board)) {
    Get<Text>("TAG").Write(TitleOf(board));
    auto& picture = Get<Pic>("Sign");
    picture.Show(sign->Words.at(0));
    if (!sign->Numbers.empty()) picture.Turned(sign->Numbers[0]);
    State("short", content.Label::Text().find('\n') == std::string::npos);
  } else {
    State("back", feature.Stage().Ground.LeadsBack(x, y));
  }
  Follow(engine::Point{ToViewX(x), ToViewY(y)});
  Alpha(0);  // until the first step has found out whether it may be seen
  After<&TipBoard::Look>(kReading);
}

/// It is hidden while a notice lies there, or the hero fights, and comes back afterwards. At the edge of the screen it
/// does not fade as other views do.
void TipBoard::OnFrame(float seconds) {
  View::OnFrame(seconds);
  const ItemName weapon = feature_.weapon_.ItemName();
  if (std::exchange(weapon_, weapon) != weapon && SignOf(board_))
    State("other", !Concerns(feature_.weapon_.Weapon(), board_, feature_.Data()));
  const auto& foes = feature_.ui_.Actors.Enemies;
  if (enemy::FindThreat(foes)) isAsked_ = false;
  constexpr int kFight = 2;  // columns
  const bool fights = feature_.ui_.EnemyHP.IsStruck() || enemy::IsFoeWithin(foes, kFight);
  const bool waits = feature_.ui_.MessageBox.IsShown() || enemy::IsFoeWithin(foes, 1) || (fights && !isAsked_);
  Alpha(givesWay_.Alpha(seconds, foes, IsOver() || waits));
  if (Alpha() == 1) unread_ -= seconds;
  if (feature_.ui_.MessageBox.IsShown()) return;  // it fades the foes' bars itself
  feature_.ui_.EnemyHP.FadeBarsBelow(Y() + Design.Number("Top"), Alpha());
}

/// Closes it when the hero has left and the player has read it. An unread text stays until the hero is some cells away.
void TipBoard::Look() {
  constexpr float kFade = 0.2f, kSoon = 0.5f;  // seconds
  constexpr int kNear = 4;                     // columns
  if (isRead_) return feature_.Close();
  const int away = std::abs(feature_.grid_.X() - x_);
  isRead_ = IsOver() || (away > 0 && (unread_ <= kSoon || away > kNear));
  After<&TipBoard::Look>(isRead_ ? kFade : away > 0 ? kSoon : kReading);
}

void TipWindow::Close() {
  PassingFeature::Close();
  ui_.EnemyHP.FadeBarsBelow(0, 0);  // they are seen again
}

void TipWindow::Ask(MsgBoard board, int x, int y) {
  ui_.MessageBox.Close();
  Show(board, x, y);
  window_->Ask();
}

void TipWindow::Show(MsgBoard board, int x, int y) {
  ui_.MessageBox.StopExplaining();
  if (!window_ || !window_->Is(board, x, y)) window_.Make(*this, layer_, board, x, y);
  sound::SE::Get().Play(EnumSE::SE003_OPEN_WINDOW);
}

bool TipWindow::Tells(TextID text) const { return window_ && window_->Tells(text); }

float TipWindow::LowerEdge() const {
  return window_ && window_->Alpha() > 0 ? window_->Y() : std::numeric_limits<float>::max();
}

}  // namespace game::ui

#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "cutting.h"
#include "engine/touch.h"
#include "writing.h"

namespace game::ui {

/// A sheet that can be pressed. The finger may get more room than the picture.
class Button : public Paper {
 public:
  Button(engine::Node& parent, const LayoutPart& part, engine::Point place);

  engine::TouchArea Touch;
};

struct Piece;

/// Parts that belong together; they are found by their names.
class Parts {
 public:
  /// `Get<Text>("EnemyName")`; of several with one name, that one. When the layout lacks it or has another kind of part
  /// there, the log says so, and it is one that nobody sees.
  template <class T = engine::Node>
  T& Get(std::string_view name, int index = 0) const {
    auto* const found = dynamic_cast<T*>(&NodeOf(name, index));
    return found ? *found : dynamic_cast<T&>(NodeOf(name, kNone));
  }
  const Parts& In(std::string_view name, int index = 0) const;  ///< those under a part

 protected:
  static constexpr int kNone = -1;
  engine::Node& NodeOf(std::string_view name, int index) const;
  const Piece* Search(std::string_view name, int& index) const;
  const Piece& Missing(std::string_view name) const;
  void Make(const std::vector<LayoutPart>& parts, engine::Node& parent);

  std::vector<Piece> pieces_;
  mutable std::map<std::string, Piece, std::less<>> missing_;
};

struct Piece {
  const LayoutPart* Told;
  int Index;  // of those with its name
  std::unique_ptr<engine::Node> Node;
  Parts Under;
};

/// A feature as it is seen: made from its layout, and placed anew when the screen changes.
class View : public engine::Node, public engine::Component, public Parts {
 public:
  View(engine::Node& parent, std::string_view feature);

  const FeatureLayout& Design;

  const Sign* SignAt(engine::Point place) const;  ///< the one that a finger finds there

  /// Moves it away from where the layout puts it.
  void Shift(engine::Point way);

  /// What the layout says of that state: "danger", "ON_PRESS".
  void State(std::string_view state, bool on);

  /// Begins a movement of the layout; its end stays. Of several parts with one name only that one moves; -1: all.
  void Play(std::string_view move, float seconds, int index = -1);

  /// Hangs on a thing of the world. Its sheets are pushed back into the screen, its tail stays.
  void Follow(engine::Point place);

 protected:
  void OnFrame(float seconds) override;

 private:
  struct Running {
    const Move* Way;
    float Time, Length;
    int Index;
  };

  void Arrange();
  void Hang(engine::Point place);
  void Show(const Running& running) const;

  engine::Point shift_;
  std::vector<std::string_view> states_;
  std::vector<Running> running_;
  std::optional<engine::Point> followed_;
};

}  // namespace game::ui

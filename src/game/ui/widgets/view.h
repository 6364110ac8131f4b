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

/// The parts of a feature, or those that hang under one of them. They are found by their names.
class Parts {
 public:
  /// `Get<Text>("EnemyName")`; `index` chooses among several with one name. When the layout lacks that part, or has
  /// another kind of part there, the log says so, and the caller gets a part that nobody sees.
  template <class T = engine::Node>
  T& Get(std::string_view name, int index = 0) const {
    auto* const found = dynamic_cast<T*>(&NodeOf(name, index));
    return found ? *found : dynamic_cast<T&>(NodeOf(name, kNone - index));
  }
  const Parts& In(std::string_view name, int index = 0) const;  ///< those that hang under that part

 protected:
  static constexpr int kNone = -1;  // no part has an index below 0: `NodeOf` then returns one that nobody sees
  engine::Node& NodeOf(std::string_view name, int index) const;
  const Piece& At(std::string_view name, int index) const;
  const Piece* Search(std::string_view name, int& index) const;  ///< counts `index` down to find that one
  template <class Visit>
  void Each(std::string_view name, const Visit& visit) const;
  const Piece& Missing(std::string_view name, int index) const;
  void Make(const std::vector<LayoutPart>& parts, engine::Node& parent);

  std::vector<Piece> pieces_;
  mutable std::map<std::string, std::map<int, Piece>, std::less<>> missing_;
};

struct Piece {
  const LayoutPart* Told;  // the line of the layout from which it was made
  int Index;               // it is that one of `Told->Count`
  std::unique_ptr<engine::Node> Node;
  Parts Under;
};

/// What is seen of a feature: it is made from its layout, and placed anew when the screen changes.
class View : public engine::Node, public engine::Component, public Parts {
 public:
  View(engine::Node& parent, std::string_view feature);

  const FeatureLayout& Design;

  const Sign* SignAt(engine::Point place) const;  ///< the sign that a finger finds there

  /// Places it so far away from where the layout puts it.
  void Shift(engine::Point way);

  /// Changes what the layout tells of that state, like "danger" or "ON_PRESS", or takes the change back.
  void State(std::string_view state, bool on);

  /// Begins a movement of the layout; the parts stay where it ends. `index` chooses among several with one name; -1:
  /// all.
  void Play(std::string_view move, float seconds, int index = -1);

  /// From now on it lies beside that place of the world. At the edge of the screen its sheets stay inside, while the
  /// part "Tail" goes on pointing at the place.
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
  void PlaceBeside(engine::Point place);
  void Show(const Running& running) const;

  engine::Point shift_;
  std::vector<std::string_view> states_;
  std::vector<Running> running_;
  std::optional<engine::Point> followed_;
};

}  // namespace game::ui

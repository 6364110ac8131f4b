#pragma once

#include <memory>

#include "thumbs.h"

/// A keeper at home, and somebody who comes onto his field with a plain weapon and an empty bag. From then on there
/// are only touches.
class Duel {
 public:
  enum class End { OPEN, WON, LOST };

  Duel(engine::Session& session, const game::DataRoot& data, game::Enemy keeper, game::ItemName weapon, Skill skill);

  End Step();
  End Fight(int seconds);  ///< for so long at most

  const Fighter::Enemy& Keeper() const { return *keeper_; }
  game::GameRoot& Game() { return *root_; }
  std::string Report() const;  ///< how it stands

 private:
  void Arm(game::ItemName weapon);
  void Meet(game::Enemy keeper);
  void Settle();

  engine::Session& session_;
  std::unique_ptr<game::GameRoot> root_;
  std::optional<Thumbs> thumbs_;
  const Fighter::Enemy* keeper_ = nullptr;
  int steps_ = 0;
};

game::Stage HomeOf(const game::DataRoot& data, game::Enemy keeper);  ///< the first stage on which he waits

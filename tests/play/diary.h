#pragma once

#include <iosfwd>
#include <vector>

#include "game/forward.h"
#include "skill.h"
#include "story.h"

/// What one game was like, stage by stage, in the order in which he first came there.
struct Diary {
  struct Page {
    game::Stage Stage{};
    bool IsArmed = false;  ///< somebody waited there who can strike
    int Steps = 0;
    int Deaths = 0;
    float Harm = 0;  ///< percent of all HP that he had: 100 a life
    int HP = 0;      ///< as much as he could have, at most

    Page& operator+=(const Page& other);
  };
  std::vector<Page> Pages;
  bool IsWhole = false;  ///< he came to his ending

  int Deaths() const;
};

/// Plays a new game: a story to its ending, or without one until the last keeper has fallen.
Diary Live(engine::Session& session, const game::DataRoot& data, Skill skill, Story story, unsigned seed);

std::ostream& operator<<(std::ostream& text, const Diary& diary);
std::istream& operator>>(std::istream& text, Diary& diary);

#pragma once

/// How different people play.
enum class Skill {
  BEGINNER,  ///< taps to the right, eats when he is weak, and takes his sword back
  HURRIED,   ///< taps fast, and steps back before a blow
  GOOD,      ///< parries, and answers; he knows the way
  PERSON     ///< means to do the same, with a person's nerves
};

constexpr bool KnowsTheWay(Skill skill) { return skill >= Skill::GOOD; }

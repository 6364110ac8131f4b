#pragma once

/// How different people play.
enum class Skill {
  BEGINNER,  ///< taps to the right, eats when he is weak, and takes his sword back
  HURRIED,   ///< taps fast, and steps back before a blow
  GOOD       ///< parries, and answers; he knows the way
};

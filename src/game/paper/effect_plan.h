#pragma once

#include <limits>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "dye.h"
#include "engine/curve.h"
#include "engine/shape.h"

namespace engine {
class Picture;
}

namespace paper {

class Part;

/// How a piece of an effect lies in the effect or in the piece that holds it: the words of effects.txt, as numbers.
struct Channels {
  float X = 0, Y = 0;
  float Way = 0, Far = 0;  ///< it is moved by `Far` units in the direction `Way`, in degrees
  float Flat = 1;          ///< how high the circle of those directions is seen: 0 from the side, 1 from above
  float Turn = 0, Size = 1, Long = 1, Wide = 1;
  float Fade = 1;            ///< its alpha
  float Late = 0, Slow = 1;  ///< so many seconds later it begins, and so many times longer it takes
};

/// A number that is as it was written, falls by chance, or goes from the first copy to the last.
struct Amount {
  enum class Spread { None, Chance, Copies };

  float Of(int copy, int copies, int seed) const;

  float From = 0, To = 0;
  Spread By = Spread::None;
  int Dice = 0;  ///< tells numbers that fall by chance apart
};

/// One channel of a piece, from key to key.
struct Track {
  struct Key {
    float Time;
    engine::Curve::Way Way;
    float Sign;  ///< 0: it goes to the value; 1 or -1: by the value, up or down
    Amount Value;
  };

  float Channels::* Channel;
  std::vector<Key> Keys;
};

struct State;

/// One thing that an effect is made of, or a row of copies of it.
struct Piece {
  enum class Kind { Cut, Ring, Arc, Glow, Beam, Trail, Text, Digits, Item, Picture, State };

  Channels At(float time, int copy, int seed) const;  ///< outside its life, only `Late` and `Slow` count
  bool Lives(float time, const Channels& at) const;
  float Born(const Channels& at) const { return at.Late + First * at.Slow; }  ///< the time at which it begins

  Kind What = Kind::Picture;
  int Copies = 1;
  std::vector<float> Numbers;
  engine::Point Heart{0.62f, 0.62f};  ///< the size of the white heart in it
  Dye Colour;
  bool Core = false;  ///< has a white heart
  bool Thin = false;  ///< has no shadow
  bool Add = false;   ///< is light, which adds up with what is behind it
  bool Torn = false;  ///< a trail falls into scraps

  std::vector<std::pair<float Channels::*, Amount>> Rest;  ///< the channels that are set for all its life
  std::vector<Track> Tracks;                               ///< those that change
  float First = 0, Last = 0;                               ///< when it begins and ends
  float Loop = -1;     ///< the time to which it returns at its end; -1 if it does not
  bool Stays = false;  ///< can still be seen after its end

  int Line = 0;             ///< of effects.txt, where it is written
  std::string Name, Tones;  ///< of the picture or state that it shows
  const Part* Cut = nullptr;
  engine::Mesh Light;
  const engine::Picture* Picture = nullptr;
  const State* Inner = nullptr;
};

/// How long a state can be seen.
struct Life {
  static constexpr float kNever = std::numeric_limits<float>::infinity();

  float Length = 0;  ///< until its last piece is gone; what stays or returns counts to its last time
  float Ends = 0;    ///< the same, but never when something stays
  float Trail = 0;   ///< seconds of the way it was carried that can be seen
};

/// One way in which an effect plays.
struct State {
  std::string Name;
  std::vector<Piece> Pieces;
  paper::Life Life;
};

/// An effect as effects.txt tells it: its states, and what it sets for the code that moves it.
struct EffectPlan {
  const State* Find(std::string_view state) const;        ///< null when it is not written: nothing shows
  std::string_view Setting(std::string_view name) const;  ///< empty without it
  float Number(std::string_view setting) const;
  engine::Curve Curve(std::string_view setting) const;
  engine::Colour Colour(std::string_view setting) const;  ///< in this land

  std::string Name;
  std::vector<std::pair<std::string, std::string>> Settings;
  std::vector<State> States;
};

}  // namespace paper

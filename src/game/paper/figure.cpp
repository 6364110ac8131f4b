#include "figure.h"

namespace paper {

class Body {};

Figure::Figure(engine::Node& parent, engine::Point place, float depth) : Node(parent, place, depth) {}
Figure::~Figure() = default;

bool Figure::Wear(std::string_view) { return true; }
void Figure::Costume(std::string_view) {}
void Figure::Form(std::string_view) {}
bool Figure::Has(std::string_view) const { return true; }
bool Figure::Play(std::string_view, float) { return true; }
void Figure::Speed(float speed) { speed_ = speed; }
void Figure::Replace(Slot, std::string_view) {}
void Figure::Restore(Slot) {}
void Figure::WeaponAlpha(float alpha) { weaponAlpha_ = alpha; }
engine::Point Figure::Where(Spot) const { return WorldPlace(); }
void Figure::Draw(engine::Canvas&, const engine::Matrix&, engine::Colour) const {}

}  // namespace paper

#include "pad_frame.h"

namespace GameSystem::UI {

using engine::Point;

/// The corners, clockwise from the upper left.
constexpr std::array<Point, 4> kCorners{{{-1, 1}, {1, 1}, {1, -1}, {-1, -1}}};

PadFrame::Handle::Handle(Node& parent, const FeatureLayout& told, const char* name)
    : Face(parent, "handle", told.Find(name)->Parts[0].Size), Icon(Face.Face, told.Find(name)->Parts[1], {}) {}

PadFrame::PadFrame(Node& pad)
    : Node(pad, {}),
      told_(Layout::Get()["Button_PlayPad"]),
      sheet_(*this, "pad", told_.Find("UI_Window")->Size),
      arrows_(*this, *told_.Find("ArrowImage"), {}),
      marks_{{{*this, *told_.Find("CornerMark"), {}},
              {*this, *told_.Find("CornerMark"), {}},
              {*this, *told_.Find("CornerMark"), {}},
              {*this, *told_.Find("CornerMark"), {}}}},
      move_(*this, told_, "RepositionButton"),
      resize_{{{*this, told_, "ResizeButton"},
               {*this, told_, "ResizeButton"},
               {*this, told_, "ResizeButton"},
               {*this, told_, "ResizeButton"}}} {
  for (std::size_t i = 0; i < kCorners.size(); ++i) {
    marks_[i].Turned(90 * static_cast<float>(i));
    resize_[i].Icon.Turned(i % 2 == 0 ? 0.f : 90.f);
  }
  Size(sheet_.Size());
  Customize(false);
}

void PadFrame::Size(Point size) {
  sheet_.Size(size);
  const auto place = [&](std::size_t corner, Point inwards) {
    return Point{kCorners[corner].x * (size.x / 2 - inwards.x), kCorners[corner].y * (size.y / 2 - inwards.y)};
  };
  for (std::size_t i = 0; i < kCorners.size(); ++i) {
    marks_[i].Place(place(i, told_.Find("CornerMark")->Spot(0)));
    resize_[i].Face.Place(place(i, told_.Find("ResizeButton")->Spot(0)));
  }
}

void PadFrame::Customize(bool on) {
  arrows_.Visible(!on);
  move_.Face.Visible(on);
  for (Pic& mark : marks_) mark.Visible(!on);
  for (Handle& handle : resize_) handle.Face.Visible(on);
}

}  // namespace GameSystem::UI

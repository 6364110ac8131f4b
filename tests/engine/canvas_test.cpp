#include <gtest/gtest.h>

#include "engine/label.h"
#include "engine/painter.h"
#include "engine/picture.h"
#include "engine/program.h"
#include "engine/sheet.h"
#include "engine/sprite.h"

namespace engine {
namespace {

constexpr Colour kRed{200, 0, 0, 255}, kGreen{0, 200, 0, 255};

/// 20 units wide and high.
class Square : public Picture {
 public:
  explicit Square(Colour colour) : colour_(colour) {}
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override {
    canvas.Fill({{{-10, -10}, {10, -10}, {10, 10}, {-10, 10}}}, colour_, place, tint);
  }
  Box Bounds() const override { return {-10, -10, 10, 10}; }

 private:
  Colour colour_;
};

/// A screen on which a unit is a pixel, and 0,0 lies in its middle.
class CanvasTest : public testing::Test {
 protected:
  Colour At(Point place) {
    program.Draw();
    Paint(program.Canvas, image);
    return image.At(image.width / 2 + static_cast<int>(place.x), image.height / 2 - static_cast<int>(place.y));
  }

  Program program{{160, 200}};
  Layer& world = program.Screen.World;
  Square red{kRed}, green{kGreen};
  Image image;
};

TEST_F(CanvasTest, EdgesOfShapesAreSoftOverOnePixel) {
  Sprite sprite(world, &red, {0.5f, 0});
  EXPECT_EQ(At({0, 0}), kRed);
  EXPECT_EQ(At({9, 0}), kRed);
  EXPECT_NEAR(At({10, 0}).r, 100, 6);
  EXPECT_EQ(At({11, 0}), kBlack);
}

/// Red at half its height, and black at both ends. Beside it lies a corner almost as high as its red.
class Glint : public Node {
 public:
  using Node::Node;
  void Draw(Canvas& canvas, const Matrix& place, Colour) const override {
    canvas.Fill({{{-10, -20}, {10, -20}, {10, 20}, {-10, 20}}, {{30, -20}, {40, -5e-5f}, {30, 20}}},
                Ink({{-20, kBlack}, {0, kRed}, {20, kBlack}}), place);
  }
};

TEST_F(CanvasTest, ARunOfColoursShowsEachOfThem) {
  Glint glint(world, {});
  EXPECT_NEAR(At({0, 0}).r, kRed.r, 10);
}

/// Lengthened by a hair's height, such an edge would reach far out of its shape.
TEST_F(CanvasTest, AlmostLevelEdgesEndWhereTheyEnd) {
  Mesh mesh;
  Cut(mesh, {{{-20, -10}, {20, -10}, {20, 0.002f}, {0, 0}, {0, 10}, {-20, 10}}}, kRed, 1);
  for (const Corner& corner : mesh) EXPECT_LE(std::abs(corner.place.x), 21);
}

TEST_F(CanvasTest, DepthCountsInTheWorldAndTheOrderOfTheTreeInTheInterface) {
  Sprite near(world, &red, {}, 5), far(world, &green, {}, 10);
  EXPECT_EQ(At({0, 0}), kRed);
  far.Depth(5);
  EXPECT_EQ(At({0, 0}), kGreen);
  Sprite first(program.Screen.Interface, &green, {}, 1), second(program.Screen.Interface, &red, {}, 2);
  EXPECT_EQ(At({0, 0}), kRed);
  first.Parent(program.Screen.Interface);
  EXPECT_EQ(At({0, 0}), kGreen);
}

class Flame : public Sprite {
 public:
  using Sprite::Sprite;
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override {
    canvas.Light(true);
    Sprite::Draw(canvas, place, tint);
    canvas.Light(false);
  }
};

TEST_F(CanvasTest, LightAddsUpAndAlphaMultipliesDownTheTree) {
  Node group(world);
  Sprite below(group, &red);
  Flame above(group, &green);
  EXPECT_EQ(At({0, 0}), (Colour{200, 200, 0, 255}));
  group.Alpha(0.5f);
  below.Alpha(0.5f);
  EXPECT_NEAR(At({0, 0}).r, 50, 1);
}

TEST_F(CanvasTest, AMaskHoldsForAllThatHangsUnderANode) {
  Node ground(world);
  ground.Mask(Box{-100, 0, 100, 100});
  Sprite sinking(ground, &red, {0, -5});
  EXPECT_EQ(At({0, 2}), kRed);
  EXPECT_EQ(At({0, -2}), kBlack);
}

TEST_F(CanvasTest, RenderingScaleChangesThePictureAlone) {
  Sprite sprite(world, &red);
  program.Screen.RenderingScale(0.5f);
  EXPECT_EQ(At({0, 0}), kRed);
  EXPECT_EQ(At({6, 0}), kBlack);
  EXPECT_EQ(image.width, 80);
  EXPECT_EQ(program.Screen.Size(), (Point{160, 200}));
}

TEST_F(CanvasTest, KnowsWhereThePictureStandsStill) {
  Sprite sprite(world, &red), front(world, &green, {30, 0}, -1);
  const auto changed = [&] {
    program.Draw();
    return program.Canvas.Changed();
  };
  EXPECT_TRUE(changed());
  EXPECT_FALSE(changed());
  for (Sprite* const moved : {&sprite, &front, &sprite}) {
    moved->X(moved->X() + 1);
    EXPECT_TRUE(changed());
    EXPECT_FALSE(changed());
  }
  program.Screen.RenderingScale(0.5f);
  EXPECT_TRUE(changed());
  EXPECT_FALSE(changed());
}

/// Hides what lies below its middle, and shows nothing.
class Ridge : public Node {
 public:
  using Node::Node;
  void Draw(Canvas& canvas, const Matrix& place, Colour) const override {
    canvas.Hide(place, std::array<Point, 3>{{{-20, 0}, {0, 0}, {20, 0}}});
  }
};

TEST_F(CanvasTest, OnlyWhatIsWhollyHiddenIsLeftOut) {
  Ridge ridge(world, {}, 5);
  Sprite below(world, &red, {0, -20}, 10), beside(world, &red, {20, -20}, 10), across(world, &red, {0, -8}, 10),
      before(world, &red, {0, -50}, 1);
  EXPECT_EQ(At({-5, -20}), kBlack);
  EXPECT_EQ(At({25, -20}), kRed);
  EXPECT_EQ(At({0, 1}), kRed);
  EXPECT_EQ(At({0, -50}), kRed);
}

TEST_F(CanvasTest, WhatASheetHidesIsNotPainted) {
  Sprite sprite(world, &red);
  Sheet sheet(program.Screen.Interface);
  sheet.Tint(kGreen);
  EXPECT_EQ(At({0, 0}), kGreen);
  EXPECT_EQ(program.Canvas.Vertices().size(), 6u);
  sheet.Alpha(0.5f);
  EXPECT_NEAR(At({0, 0}).r, 100, 1);
}

TEST_F(CanvasTest, TextIsAsWideAsItSays) {
  Label label(world, 20, Label::Align::Left, {-60, 0});
  label.Text("WW\nW");
  for (const float squeeze : {1.f, 0.5f}) {
    label.Scale({squeeze, 1});
    At({0, 0});
    int right = 0, bottom = 0;
    for (int y = 0; y < image.height; ++y) {
      for (int x = 0; x < image.width; ++x) {
        if (image.At(x, y).r > 128) right = std::max(right, x), bottom = std::max(bottom, y);
      }
    }
    EXPECT_NEAR(right - 20, label.Extent().x * squeeze, 2);
    EXPECT_NEAR(bottom - 100, 20 * 1.27f + 7, 2);  // a line lower, and from a capital's middle to its foot
  }
}

}  // namespace
}  // namespace engine

#include "game/names/item_name.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/view/view_root.h"
#include "place.h"

using namespace game;

using stage::Cell;

static const Subject kStage("stage", "NAME [x y]: a stage as the player sees it from there, or from its start",
                            [](Album& album, const Words& words) {
                              Place place(album, words(0, "FOREST_01"));
                              const auto& start = place.Stage.Settings.StartPoint.Location;
                              const int x = words(1, start.X), y = words(2, start.Y);
                              place.Hero.Place({ToViewX(x), ToViewY(y)});
                              place.World.Camera({ToViewX(x) + 18, ToViewY(y) - paper::Backdrop::kLine});
                              album.Session.Steps(40);
                              album.Take();
                            });

static const Subject kMap("map", "NAME [zoom]: the whole of a stage", [](Album& album, const Words& words) {
  Place place(album, words(0, "FOREST_01"));
  engine::Box all{1e6f, 1e6f, -1e6f, -1e6f};
  for (const Cell& cell : place.Stage.Ground) {
    all = {std::min(all.left, cell.ViewX()), std::min(all.bottom, cell.ViewY()), std::max(all.right, cell.ViewX()),
           std::max(all.top, cell.ViewY())};
  }
  all = {all.left - 40, all.bottom - 60, all.right + 40, all.top + 80};
  album.Session.Screen.Interface.Visible(false);
  const float zoom = words(1, 2.f);
  const float wide = engine::Layer::kWidth * zoom;
  place.World.HalfHeight(place.World.HalfHeight() * zoom);
  album.Session.Steps(40);
  for (float left = all.left; left < all.right; left += wide) {
    place.World.Camera({left + wide / 2, all.Middle().y});
    album.Take({left, all.bottom, std::min(left + wide, all.right), all.top});
  }
});

static const Subject kItems("items", "STAGE ITEM [pictures]: an item flies to the cell beside the start and lies there",
                            [](Album& album, const Words& words) {
                              Place place(album, words(0, "FOREST_01"));
                              const auto& start = place.Stage.Settings.StartPoint.Location;
                              place.World.Camera({start.ViewX() + 30, start.ViewY() + 20});
                              place.Stage.LeaveDropItem({.X = start.X + 1,
                                                         .Y = start.Y,
                                                         .StartX = start.X,
                                                         .FlyTime = 0.7f,
                                                         .RollToClockwise = true,
                                                         .ItemData = place.Stage.NewItem(
                                                             engine::MemberOf<ItemName>(words(1, "APPLE")).value())},
                                                        start.FieldIndex);
                              for (int i = 0; i < words(2, 8); ++i) {
                                album.Take(
                                    {start.ViewX() - 20, start.ViewY() - 12, start.ViewX() + 60, start.ViewY() + 60});
                                album.Session.Steps(i < 6 ? 7 : 180);  // it flies, and then it lies there
                              }
                            });

static const Subject kTrap(
    "trap", "KIND [pictures] [seconds between]: a trap that is stepped on", [](Album& album, const Words& words) {
      Place place(album, "MAGMINE_03");
      const auto& start = place.Stage.Settings.StartPoint.Location;
      place.World.Camera({start.ViewX() + 20, start.ViewY() + 20});
      place.Stage.Things.Trap.Create(engine::MemberOf<Trap>(words(0, "NEEDLE")).value(), start.X, start.Y);
      place.Stage.Things.Trap.Trigger(start.X, start.Y);
      for (int i = 0; i < words(1, 8); ++i) {
        album.Take({start.ViewX() - 30, start.ViewY() - 20, start.ViewX() + 40, start.ViewY() + 50});
        album.Session.Steps(static_cast<int>(words(2, 0.1f) * 60));
      }
    });

static const Subject kUse("use",
                          "fountain|bank|skillet|leaf [pictures]: a thing of the stage while the player stands there",
                          [](Album& album, const Words& words) {
                            const std::string thing = words(0, "fountain");
                            Place place(album, thing == "skillet" ? "FOREST_06" : "LOBBY");
                            const auto& object = place.Stage.Things;
                            const auto& at = thing == "bank"      ? object.Chest.Location
                                             : thing == "skillet" ? object.Skillet.Location
                                                                  : object.Fountain.Location;
                            place.World.Camera({at.ViewX(), at.ViewY() + 20});
                            place.Stand(at);
                            place.Root.Stage.View.FollowStep();
                            if (thing == "leaf") place.Root.Stage.View.StageObject.GrowLeaf.Play(at.X, at.Y, 2);
                            ItemData food;
                            food.Load(ItemName::APPLE, 1, 0, 0, 0, {}, {}, place.Data);
                            for (int i = 0; i < words(1, 8); ++i) {
                              if (i == 1 && thing == "skillet") place.Stage.Things.Skillet.InsertItem(food);
                              if (i == 4 && thing == "skillet") place.Stage.Things.Skillet.RemoveContent();
                              album.Take({at.ViewX() - 35, at.ViewY() - 20, at.ViewX() + 35, at.ViewY() + 50});
                              album.Session.Steps(12);
                            }
                          });

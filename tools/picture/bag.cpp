/*
 * Draws the hero's bag with the card of a slot, and the signs of what works on him. Both subjects
 * write the language first and then build a Hero, who fills his bag, takes his place on the stage
 * and brings the interface up to date. After that they change what they want to show, let some
 * steps pass and take the picture.
 */
#include "album.h"
#include "game/core/language.h"
#include "place.h"

namespace {

using namespace GameSystem::Singleton::BinarySaveData;
using ENUM::Enchant;
using ENUM::ItemName;

/// Before the place is built, since its texts are written then.
void Speak(Album& album, const std::string& language) {
  Property_BinaryData property;
  property.UseLanguage = static_cast<int>(STATIC_LANGUAGE::OF_DEVICE(language));
  engine::WriteFile(album.Session.Files() / "PropertySaveData", Codec::ToBytes(property));
}

/// A hero at his stage's fountain, pan or start, with some things in his bag, as a player finds him.
struct Hero : Place {
  // The base Place is built first, so its Root and Interface are there when the references are
  // bound to them.
  Hero(Album& album, const std::string& stage, const std::string& where)
      : Place(album, stage), Screen(album.Session), Player(Root.PhantomObject.Player), Ui(Interface) {
    Figures.clear();
    using enum Enchant;
    // The order gives the slot: 0 is the claymore, 4 the apple. Names without a scope are gifts,
    // so the SKILLET in braces is the Enchant and not the thing.
    const struct {
      ItemName Name;
      int Soot;
      GenericUtility::ItemData::Enchants Gifts;
    } things[] = {{ItemName::CLAYMORE, 37, {ATK_S1, ATK_S1, REGEN}},
                  {ItemName::LONG_BOW, 0, {QUICK_SHOT}},
                  {ItemName::IRON_HAMMER, 12, {ATK_S1, COMBO, HEAVY_TANK}},
                  {ItemName::GREAT_SHIELD, 0, {GUARD_S1}},
                  {ItemName::APPLE, 0, {HP_S1}},
                  {ItemName::MEAT_RAW, 0, {ATK_S1, CROPS_EAT_SPEED}},
                  {ItemName::SKILLET, 0, {SKILLET}},
                  {ItemName::LOG, 0, {}}};
    auto& boxes = Player.Inventory.ItemBox;
    for (std::size_t i = 0; i < std::size(things); ++i) {
      const auto& record = Data.GetPlayer(things[i].Name);
      // Each thing has about two thirds of its full HP, so that it looks used.
      boxes[i].ItemData.Load(things[i].Name, record.HP_MAX * 2 / 3, 0, things[i].Soot, 0, {}, things[i].Gifts, Data);
    }
    // The eight things fill the first slots; the other five of the 13 stay open and empty.
    for (std::size_t i = 0; i < 13; ++i) boxes[i].IsUnlocked = true;
    boxes[0].EquipState = ENUM::EquipState::MAIN;
    boxes[1].EquipState = ENUM::EquipState::SUB;
    Player.Initialize();
    const auto& start = Stage.Primary.StartPoint.Location;
    // Only "fountain" leads elsewhere. "pan" stands at the start, too, where Cook puts the
    // skillet; any other word gives the plain start.
    const auto& place = where == "fountain" ? Stage.StageObject.Fountain.Location : start;
    if (where == "pan") Cook(start.X, start.Y);
    // He is set one column to the left and then enters the place from there, so the place should
    // have ground before it.
    Player.Grid.Initialize(place.X - 1, place.Y, place.FieldIndex);
    Player.Grid.SetEnter(place.X, place.Y, place.FieldIndex, true);
    Root.PhantomObject.View.Tween.SetViewXY(place.ViewX(), place.ViewY());
    Root.PhantomObject.View.PlayerAnimation.Wait();
    Ui.Button_Bag.LoadFromSaveData();
    Ui.Button_ExchangeEquip.SetContentSize_ToLoad();
    Ui.Button_Inventory.SetContentSize_ToLoad();
    Ui.ItemDetailWindow.SetContentSize_ToLoad();
    Ui.Button_Bag.SetVisualize();
    Ui.Button_ExchangeEquip.SetSync_FirstTime();
    Ui.CountSoot.SetSync_UpdateMainEquip();
    Ui.VariantStatesV2.SetSort();
    Root.CameraWork.ToTracking_UpdateGrid();
    // One second at 3600 steps a minute, before anything is pressed or drawn.
    Screen.Steps(60);
  }

  void Cook(int x, int y) {
    GenericUtility::ItemData item;
    item.Load(ItemName::SKILLET, 1, 0, 0, 0, {}, {}, Data);
    // The pan has to be there before food can go into it. `item` is used again for each food, so
    // it is loaded anew every time.
    Stage.StageObject.Skillet.Create(x, y, item);
    for (const ItemName food : {ItemName::MEAT_RAW, ItemName::SALT, ItemName::MUSHROOM_RED}) {
      item.Load(food, 16, 0, 0, 0, {}, {}, Data);
      Stage.StageObject.Skillet.InsertItem(item);
    }
  }

  void OpenBag() {
    const engine::Point bag{Ui.Button_Bag.WindowX(), Ui.Button_Bag.WindowY()};
    Screen.Press(bag);
    // The button is held for 40 steps and not just tapped; the 20 after the release give the bag
    // time to open.
    Screen.Steps(40);
    Screen.Release(bag);
    Screen.Steps(20);
  }

  // These only refer to the album and to the Place below, so a Hero must not outlive the album
  // that he was built with.
  engine::Session& Screen;
  GameSystem::World2D::PhantomObject::Player::Model::PlayerModel& Player;
  GameSystem::UIRoot& Ui;
};

const Subject kBag("bag",
                   "[LANGUAGE] [SLOT] [start|fountain|pan] [STAGE]: the open bag, and the card of a slot; -1: shut",
                   [](Album& album, const Words& words) {
                     Speak(album, words(0, "en"));
                     Hero hero(album, words(3, "LOBBY"), words(2, "start"));
                     // Counts from 0, and without a word it is the first slot. With -1 the bag
                     // stays shut, but the card is still told the slot.
                     const int slot = words(1, 0);
                     if (slot >= 0) hero.OpenBag();
                     hero.Ui.ItemDetailWindow.SetVisualize(slot);
                     hero.Screen.Steps(30);
                     album.Take();
                   });

const Subject kStates("states", "[LANGUAGE] [count]: what works on the hero, and what his hands will do",
                      [](Album& album, const Words& words) {
                        Speak(album, words(0, "en"));
                        Hero hero(album, "FOREST_01", "start");
                        // Two calls, each of which fills another of the four values, so that two
                        // states show at once.
                        hero.Player.Debuff.SetStore(9999, 0, 0, 0);
                        hero.Player.Debuff.SetStore(0, 0, 0, 9999);
                        hero.Player.OverHeal.SetGain(50);
                        hero.Player.EnchantVariantStates.ArmorMushroom.OnEat();
                        // These steps come on top of the 60 that the Hero has let pass, so a
                        // higher count shows a later moment.
                        hero.Screen.Steps(words(1, 60));
                        album.Take();
                      });

}  // namespace

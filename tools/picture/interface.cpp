#include "album.h"
#include "game/core/language.h"
#include "game/paper/backdrop.h"
#include "game/player/input/play_pad.h"
#include "game/ui/status/pad_look.h"
#include "place.h"

static const Subject kLayout("layout", "FEATURE [state]: a feature of the interface as its layout tells it",
                             [](Album& album, const Words& words) {
                               Place place(album, "ASH_DRIFT_01");
                               GameSystem::UI::View view(album.Session.Screen.Interface, words(0, "HP"));
                               if (!words(1, "").empty()) view.State(words(1, ""), true);
                               album.Session.Steps(30);
                               album.Take();
                             });

namespace {

using GameSystem::UIRoot;

/// How a window is brought up.
struct Scene {
  const char* Name;
  void (*Show)(UIRoot& ui, Album& album);
};

void TapTheLogo(UIRoot& ui, Album& album, int letters) {
  ui.OpeningLogo.Display();
  for (int i = 0; i < letters; ++i) {
    album.Session.Tap({0, 0});
    album.Session.Steps(20);
  }
}

constexpr Scene kScenes[] = {
    {"logo", [](UIRoot& ui, Album& album) { TapTheLogo(ui, album, 5); }},
    {"title",
     [](UIRoot& ui, Album& album) {
       TapTheLogo(ui, album, 9);
       album.Session.Steps(90);
     }},
    {"carrot",
     [](UIRoot& ui, Album& album) {
       ui.Opening.SetVisualize();
       album.Session.Steps(330);
       album.Session.Press({0, -36});
       album.Session.Steps(200);
     }},
    {"embers", [](UIRoot& ui, Album&) { ui.FirstAshInWindow.SetAnimation(0, 0, 1); }},
    {"wipe", [](UIRoot& ui, Album&) { ui.KirieFade.Close1ST(0.3f); }},
    {"eye",
     [](UIRoot& ui, Album& album) {
       ui.Ending_LastBreakSword.SetVisualize();
       album.Session.Steps(60 * 9);
     }},
    {"roll",
     [](UIRoot& ui, Album& album) {
       ui.EndRoll.ToPlay(16);
       album.Session.Steps(60 * 11);
     }},
    {"over",
     [](UIRoot& ui, Album&) {
       ui.Fade.SetAnimation(0, 0, 0.52f);
       ui.Button_GameOver_Retry.Display();
       ui.Button_GameOver_Recall.Display();
     }},
    {"warp",
     [](UIRoot& ui, Album& album) {
       ui.Button_WarpList.SetSync_UpdateStage();  // in the language of the picture
       for (auto& point : ui.Stage.StageObject.WarpMemory.Data) {
         point.Memoried = point.StageName < ENUM::Stage::BAMBOO_START;
       }
       ui.Button_WarpList.SetVisualize();
       album.Session.Steps(60);
       ui.Button_WarpList.SetMemory(ENUM::Stage::BAMBOO_05);
       album.Session.Steps(60);
     }},
    {"message", [](UIRoot& ui, Album&) { ui.MessageBox.Display(ENUM::TextID::MSG_GAIN_INVENTORY_SLOT); }},
    {"tip",
     [](UIRoot& ui, Album&) {
       ui.TipMsg.SetVisualize(ENUM::MsgBoard::GUARD, ui.PhantomObject.Player.Grid.X(),
                              ui.PhantomObject.Player.Grid.Y());
     }},
    {"board",
     [](UIRoot& ui, Album&) {
       const auto& grid = ui.PhantomObject.Player.Grid;
       ui.TipMsg.SetVisualize(ENUM::MsgBoard::DARK_FOREST, grid.X(), grid.Y());
     }},
    {"quit", [](UIRoot&, Album& album) { album.Session.Screen.PressBack(); }},
    {"erase",
     [](UIRoot& ui, Album& album) {
       ui.DeleteSaveData.Display();
       album.Session.Press({-34, -64});
       album.Session.Steps(150);
     }},
    {"options",
     [](UIRoot& ui, Album&) {
       ui.Singleton.Sound.MasterVolume.Initialize(0.75f, 0.6f);
       ui.Button_DragCockpict.LoadFromSaveData();
       ui.Button_DragMap.LoadFromSaveData();
       ui.OptionWindow.SetVisualize();
       ui.OptionToggle.Display();
     }},
    {"language", [](UIRoot& ui, Album&) { ui.OptionLanguage.Display(); }},
    {"collection",
     [](UIRoot& ui, Album&) {
       auto& collection = ui.PhantomObject.Player.ItemCollection;
       for (const auto item : collection.ITEM_LIST) collection.SetSync_GainItem(item, ENUM::Enchant::NONE);
       for (const auto gift : collection.ENCHANT_LIST) collection.SetSync_GainItem(ENUM::ItemName::NONE, gift);
       ui.ItemCollectionMenu.Display();
       ui.ItemCollectionDetail.Display(ENUM::ItemName::LONG_LANCE, ENUM::Enchant::NONE);
     }},
    {"gift",
     [](UIRoot& ui, Album&) {
       ui.ItemCollectionMenu.Display();
       ui.ItemCollectionDetail.Display(ENUM::ItemName::NONE, ENUM::Enchant::SHISUI);
     }},
    {"bank",
     [](UIRoot& ui, Album&) {
       auto& bank = ui.Stage.StageObject.ItemBank;
       bank.Location.X = ui.PhantomObject.Player.Grid.X();
       bank.Location.Y = ui.PhantomObject.Player.Grid.Y();
       for (const auto item : {ENUM::ItemName::APPLE, ENUM::ItemName::CATANA, ENUM::ItemName::STONE}) {
         GenericUtility::ItemData data;
         data.Load(item, 20, 0, 10, 0, {}, {ENUM::Enchant::HP_S1, ENUM::Enchant::ATK_S1}, ui.Singleton.DataAsset);
         bank.InsertItem(data);
       }
       ui.Button_ItemBank.SetSync_Player_UpdateGrid();
     }},
    {"take",
     [](UIRoot& ui, Album& album) {
       const auto& grid = ui.PhantomObject.Player.Grid;
       ui.Stage.SetDropItem_DEBUG(grid.X(), grid.Y(), grid.FieldIndex(), ENUM::ItemName::LONG_LANCE, 30, 0,
                                  {ENUM::Enchant::HP_S1});
       ui.Stage.SetDropItem_DEBUG(grid.X() + 1, grid.Y(), grid.FieldIndex(), ENUM::ItemName::APPLE, 30, 0, {});
       album.Session.Steps(120);
       ui.Button_TakeDropItem.SetSync_Player_UpdateGrid();
     }},
};

}  // namespace

static const Subject kWindow(
    "window", "NAME [stage] [language]: a window as the game shows it", [](Album& album, const Words& words) {
      const auto scene = std::ranges::find(kScenes, words(0, "options"), &Scene::Name);
      if (scene == std::end(kScenes)) throw std::runtime_error("there is no such window");
      const auto language = engine::MemberOf<STATIC_LANGUAGE::SystemLanguage>(words(2, "English"));
      STATIC_LANGUAGE::USE_LANGUAGE(*language);
      GameSystem::World2D::PhantomObject::Player::Input::Button_PlayPad pads(album.Session.Screen.Interface);
      Place place(album, words(1, "LOBBY"));
      STATIC_LANGUAGE::USE_LANGUAGE(*language);
      STATIC_LANGUAGE::LOAD_LANGUAGE(*language);
      const auto& start = place.Stage.Primary.StartPoint.Location;
      auto& player = place.Root.PhantomObject.Player;
      player.Connect(place.Singleton.BinarySaveData);
      player.Initialize();
      player.HP.SetRebirth();
      place.Interface.HP.SetUpdateEquip();
      player.Grid.SetEnter(start.X, start.Y, place.Stage.Field.FindGround(start.X, start.Y)->FieldIndex, false);
      place.World.Camera({start.ViewX() + 18, start.ViewY() - paper::Backdrop::kLine});
      pads.Load({});
      pads.SetVisualize();
      GameSystem::UI::PadLook left(pads.LEFT), right(pads.RIGHT);
      scene->Show(place.Interface, album);
      album.Session.Steps(30);
      album.Take();
    });

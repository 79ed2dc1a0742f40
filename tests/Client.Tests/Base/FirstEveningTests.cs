using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.Sys.LayoutManager;
using Vantor.UI.Build.Info;

namespace Vantor.Tests.Base;

/// <summary>Plays as a new player does on the first evening.</summary>
public sealed class FirstEveningTests : IDisposable
{
    // Kinds of buildings.
    private const int _core = 1;
    private const int _mine = 2;
    private const int _crystalWell = 4;
    private const int _heroCamp = 7;
    private const int _tower = 40;

    /// <summary>The item with which towers are upgraded.</summary>
    private const int _towerCards = 1_400_040;

    private const int _hero = 2001;
    private const int _anyLevel = -1;

    // Ids of the player's layouts.
    private const int _firstLayout = 0;
    private const int _secondLayout = 1;

    private readonly TestGame _game = TestGame.Playing();

    private static BuildingSys Island => BuildingSys.GetInstance();

    private static LayoutManagerSys Layouts => LayoutManagerSys.GetInstance();

    private static PlayerSys Player => PlayerSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Progress_of_the_first_evening_survives_a_restart()
    {
        Assert.Equal([_core, _mine, _crystalWell], Island.GetCityBuildingInfoList().Select(building => building.BuildingId));
        BuildCampAndTower();
        UpgradeMineTwice();
        UpgradeTowers();
        CollectProduction();
        TryAnotherLayout();

        var progress = Describe();
        var cameraPosition = new Vector3(-20.5f, 70, -14);
        CameraMove.GetInstance().SetCameraHeight(cameraPosition);
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)"));
        Assert.Equal(progress, Describe());
        Assert.Equal(cameraPosition, CameraMove.GetInstance().GetCameraPosi());
    }

    /// <summary>Builds a hero camp, chosen from the list, and a tower. A hero moves into the camp.</summary>
    private void BuildCampAndTower()
    {
        _game.Press("Btn_Building");
        _game.Until(() => _game.IsShown("BuildingLayListPanel(Clone)"));
        Scene.FindAll<Button>().First(button => button.Owner.Name == "Button_Self").Click(); // the hero camp is the first in the list
        _game.Until(() => Island.GetBuildingCount(_heroCamp) == 1);
        _game.Until(BuildingMove.GetInstance().GetIsMove); // the player holds the new camp
        var core = Island.GetBuildingData(_core, _anyLevel)!;
        // Puts the camp down beside the core.
        _game.Touch(MapView.GetInstance().GetBuildingPosi(_core, new Vector2(core.PosX, core.PosY - 8)));
        _game.Until(() => _game.IsShown("BuildingLayListPanel(Clone)")); // opens again to choose another building
        _game.Press(Key.Escape);
        Island.CreateBuilding(_tower, PosX: 27, PosY: 21, Flag: 0);
        _game.Until(() => Island.GetBuildingCount(_tower) == 1);
        HeroSys.GetInstance().BindHero(_hero, Island.GetBuildingData(_heroCamp, _anyLevel)!.IndexId);
    }

    /// <summary>Upgrades the gold mine. The first upgrade takes its full time, the second one is sped up.</summary>
    private void UpgradeMineTwice()
    {
        var (goldBefore, mine) = (Player.GetResource_Gold(), Island.GetBuildingData(_mine, _anyLevel)!);
        StartUpgrade(mine);
        // The upgrade costs 120 gold, and the only builder is busy.
        Assert.Equal((goldBefore - 120, "0/1"), (Player.GetResource_Gold(), _game.TextOf("Text_BuildingList")));
        _game.Until(() => mine.Level == 1);
        StartUpgrade(mine);
        // During the upgrade, the same buttons finish it early.
        Select(mine);
        _game.Press("Btn_Upgrade");
        _game.Press("Button_Upgrade");
        _game.Until(() => mine.Level == 2);
        _game.Press("Btn_Close");
        _game.Pass(1);
        _game.Touch(MapView.GetInstance().GetBuildingPosi(_mine, new Vector2(mine.PosX - 6, mine.PosY))); // a tap beside the mine ends the selection

        CloseNewBuildingPanels(); // the player has reached a new level, which allows building vaults
        Select(mine);
        _game.Press(Key.Escape); // also ends the selection, and doesn't ask whether to leave the game
        _game.Until(() => !_game.IsShown("Btn_Upgrade"));
        Assert.False(_game.IsShown("Btn_Cancel")); // a button of the question whether to leave
    }

    /// <summary>Upgrades the towers with a card. A card raises the level of all towers at once.</summary>
    private void UpgradeTowers()
    {
        Give(_towerCards, 1);
        UIMgr.instance.OpenPanel<BuildingInfoPanel>().ShowBuildingInfo(_tower);
        _game.Press("Button_Upgrade");
        _game.Until(() => Island.GetBuildingData(_tower, _anyLevel)!.Level == 1);
        UIMgr.instance.CloseAll();
    }

    /// <summary>Collects what the mine or the crystal well has produced, with a tap on the sign that floats over the building.</summary>
    private void CollectProduction()
    {
        _game.Clock.Pass(400);
        _game.Until(() => _game.IsShown("BuildingTip(Clone)"));
        var before = GoldAndCrystal();
        _game.Press("BuildingTip(Clone)");
        _game.Until(() => GoldAndCrystal() > before);
        // The island's storages show the same amount of gold as the player's data.
        Assert.Equal(Player.GetResource_Gold(), ResourceBuildingSys.GetInstance().GetResourceStore_CurValue(ResourceType.RT_Gold));

        static long GoldAndCrystal() => (long)Player.GetResource_Gold() + Player.GetResource_Crystal();
    }

    /// <summary>Fills the second layout, uses it, and returns to the first one.</summary>
    private void TryAnotherLayout()
    {
        _game.Server!.Game.GiveItem(Player.GetUserId(), -(int)ResourceType.RT_AccountExp, 5000); // resources have negative ids
        _game.Until(() => Player.GetPlayerData().Level >= 7); // allows a second layout
        CloseNewBuildingPanels();
        _game.Press("Btn_LayoutManager");
        _game.Pass(1);
        _game.Press("LayoutItem2"); // the names count from 1
        _game.Press("Button_Edit");
        _game.Pass(1);
        _game.Press("Item0"); // the best building, which is the upgraded tower
        _game.Pass(1);
        _game.Press("Button_Save");
        _game.Until(() => Layouts.GetLayout(_secondLayout)!.Data.Count > 0);
        _game.Press("Btn_Close");
        _game.Until(() => SceneController.CurView == E_ViewStatus.HOME);
        _game.Pass(2);
        _game.Press("LayoutItem2/Button_Edit"); // asks for a name
        _game.Type("InputField", "Fortress");
        _game.Press("Button_OK");
        _game.Press("LayoutItem2/Button_Edit");
        _game.Press("CommonInputPanel(Clone)/Button_Close"); // keeps the name
        Assert.Equal("Fortress", _game.TextOf("LayoutItem2/Text_Name"));
        _game.Press("Btn_Use");
        _game.Until(() => Layouts.CurLayoutId == _secondLayout);
        Assert.Equal(4, Island.GetCityBuildingInfoList().Count); // core, mine, crystal well and tower; this layout has no hero camp
        _game.Pass(1);
        _game.Press("LayoutItem1");
        _game.Press("Btn_Use");
        _game.Until(() => Layouts.CurLayoutId == _firstLayout);
        Assert.Equal(5, Island.GetCityBuildingInfoList().Count);
        Assert.Equal(_heroCamp, Island.GetBuildingData(HeroSys.GetInstance().GetHeroDataByHeroId(_hero)!.BaseId)!.BuildingId);
    }

    /// <summary>Starts an upgrade as a player does.</summary>
    private void StartUpgrade(BuildingData building)
    {
        Select(building);
        _game.Press("Btn_Upgrade");
        _game.Press("Button_Upgrade");
        _game.Until(() => _game.IsShown("UpdateProcess(Clone)"));
    }

    /// <summary>Taps a building, unless its buttons are already shown.</summary>
    private void Select(BuildingData building)
    {
        _game.Pass(1); // until the camera rests
        if (!_game.IsShown("Btn_Upgrade"))
        {
            _game.Touch(MapView.GetInstance().GetBuildingPosi(building.BuildingId, new Vector2(building.PosX, building.PosY)));
            _game.Until(() => _game.IsShown("Btn_Upgrade"));
        }
    }

    /// <summary>Waits for the panels that present new buildings, and closes them.</summary>
    private void CloseNewBuildingPanels()
    {
        _game.Until(() => _game.IsShown("UnLockNewBuildingPanel(Clone)"));
        while (_game.IsShown("UnLockNewBuildingPanel(Clone)"))
        {
            _game.Press("Button_Bg");
            _game.Pass(1);
        }
    }

    private void Give(int item, int count)
    {
        var held = ItemSys.GetInstance().GetItemCount(item);
        _game.Server!.Game.GiveItem(Player.GetUserId(), item, count);
        _game.Until(() => ItemSys.GetInstance().GetItemCount(item) == held + count);
    }

    /// <summary>Describes everything whose loss the player would notice.</summary>
    private static string Describe() => string.Join('\n',
    [
        .. Island.GetCityBuildingInfoList().Select(building => $"{building.IndexId}: {building.BuildingId} at {building.PosX}, {building.PosY}, level {building.Level}, {building.EndTime} s left").Order(),
        .. HeroSys.GetInstance().GetHeroList().Select(hero => $"hero {hero.HeroId} at {hero.BaseId}"),
        $"gold {Player.GetResource_Gold()}, crystal {Player.GetResource_Crystal()}, gems {Player.GetResource_Gemstone()}, level {Player.GetPlayerData().Level}",
        $"layout {Layouts.CurLayoutId} {Layouts.GetLayoutName(_secondLayout)}: {Layouts.GetLayout(_firstLayout)} {Layouts.GetLayout(_secondLayout)}",
        $"bag {string.Join(' ', ItemSys.GetInstance().GetItemDataList()!)}",
    ]);
}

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
public sealed class FirstEveningTests
{
    // Buildings, and the item that is the card of the tower.
    private const int _mine = 2;
    private const int _heroCamp = 7;
    private const int _tower = 40;
    private const int _blueprints = 1_400_040;

    private static BuildingSys Island => BuildingSys.GetInstance();

    private static LayoutManagerSys Layouts => LayoutManagerSys.GetInstance();

    private static PlayerSys Player => PlayerSys.GetInstance();

    [Fact]
    public void Progress_of_the_first_evening_survives_a_restart()
    {
        using var game = TestGame.Playing();
        Assert.Equal([1, 2, 4], Island.GetCityBuildingInfoList().Select(building => building.BuildingId));

        // The player builds a hero camp, chosen from the list, and a tower.
        game.Press("Btn_Building");
        game.Until(() => game.IsShown("BuildingLayListPanel(Clone)"));
        Scene.FindAll<Button>().First(button => button.Owner.Name == "Button_Self").Click();
        game.Until(() => Island.GetBuildingCount(_heroCamp) == 1);
        game.Until(BuildingMove.GetInstance().GetIsMove);
        var core = Island.GetBuildingData(1, -1)!;
        // Puts the camp down beside the core.
        game.Touch(MapView.GetInstance().GetBuildingPosi(1, new Vector2(core.PosX, core.PosY - 8)));
        game.Until(() => game.IsShown("BuildingLayListPanel(Clone)")); // opens again to choose another building
        game.Press(Key.Escape);
        Island.CreateBuilding(_tower, 27, 21, 0);
        game.Until(() => Island.GetBuildingCount(_tower) == 1);
        HeroSys.GetInstance().BindHero(2001, Island.GetBuildingData(_heroCamp, -1)!.IndexId);

        // The player selects the mine and upgrades it twice. The first upgrade takes its full time, the second one is sped up.
        var (gold, mine) = (Player.GetResource_Gold(), Island.GetBuildingData(_mine, -1)!);
        SendBuilders(game, mine);
        Assert.Equal((gold - 120, "0/1"), (Player.GetResource_Gold(), game.TextOf("Text_BuildingList")));
        game.Until(() => mine.Level == 1);
        SendBuilders(game, mine);
        Select(game, mine);
        game.Press("Btn_Upgrade");
        game.Press("Button_Upgrade");
        game.Until(() => mine.Level == 2);
        game.Press("Btn_Close");
        game.Pass(1);
        game.Touch(MapView.GetInstance().GetBuildingPosi(_mine, new Vector2(mine.PosX - 6, mine.PosY))); // beside the mine

        // All this has raised the player's level, which allows building vaults.
        CloseNewBuildings(game);
        Select(game, mine);
        game.Press(Key.Escape); // puts the mine down without asking
        game.Until(() => !game.IsShown("Btn_Upgrade"));
        Assert.False(game.IsShown("Btn_Cancel"));

        // Blueprints upgrade all towers at once.
        Give(game, _blueprints, 1);
        UIMgr.instance.OpenPanel<BuildingInfoPanel>().ShowBuildingInfo(_tower);
        game.Press("Button_Upgrade");
        game.Until(() => Island.GetBuildingData(_tower, -1)!.Level == 1);
        UIMgr.instance.CloseAll(false);

        // Meanwhile the mine has produced gold. A sign floats over it until the player collects the gold.
        game.Clock.Pass(400);
        game.Until(() => game.IsShown("BuildingTip(Clone)"));
        var stored = Stored();
        game.Press("BuildingTip(Clone)");
        game.Until(() => Stored() > stored);
        Assert.Equal(Player.GetResource_Gold(), ResourceBuildingSys.GetInstance().GetResourceStore_CurValue(ResourceType.RT_Gold));

        // Now the player may have a second layout. It gets one building, is used, and then replaced by the first one.
        game.Server!.Game.GiveItem(Player.GetUserId(), -(int)ResourceType.RT_AccountExp, 5000);
        game.Until(() => Player.GetPlayerData().Level >= 7);
        CloseNewBuildings(game);
        game.Press("Btn_LayoutManager");
        game.Pass(1);
        game.Press("LayoutItem2");
        game.Press("Button_Edit");
        game.Pass(1);
        game.Press("Item0"); // the best building, which is the upgraded tower
        game.Pass(1);
        game.Press("Button_Save");
        game.Until(() => Layouts.GetLayout(1)!.Data.Count > 0);
        game.Press("Btn_Close");
        game.Until(() => SceneController.CurView == E_ViewStatus.HOME);
        game.Pass(2);
        Layouts.SetLayoutName(1, "Fortress");
        game.Press("Btn_Use");
        game.Until(() => Layouts.CurLayoutId == 1);
        Assert.Equal(4, Island.GetCityBuildingInfoList().Count);
        game.Pass(1);
        game.Press("LayoutItem1");
        game.Press("Btn_Use");
        game.Until(() => Layouts.CurLayoutId == 0);
        Assert.Equal(5, Island.GetCityBuildingInfoList().Count);
        Assert.Equal(_heroCamp, Island.GetBuildingData(HeroSys.GetInstance().GetHeroDataByHeroId(2001)!.BaseId)!.BuildingId);

        var progress = Describe();
        var cameraPosition = new Vector3(-20.5f, 70, -14);
        CameraMove.GetInstance().SetCameraHeight(cameraPosition);
        game.Restart();
        game.Until(() => game.IsShown("Canvas_Main(Clone)"));
        Assert.Equal(progress, Describe());
        Assert.Equal(cameraPosition, CameraMove.GetInstance().GetCameraPosi());
    }

    private static void SendBuilders(TestGame game, BuildingData building)
    {
        Select(game, building);
        game.Press("Btn_Upgrade");
        game.Press("Button_Upgrade");
        game.Until(() => game.IsShown("UpdateProcess(Clone)"));
    }

    private static void Select(TestGame game, BuildingData building)
    {
        game.Pass(1); // until the camera rests
        if (!game.IsShown("Btn_Upgrade"))
        {
            game.Touch(MapView.GetInstance().GetBuildingPosi(building.BuildingId, new Vector2(building.PosX, building.PosY)));
            game.Until(() => game.IsShown("Btn_Upgrade"));
        }
    }

    private static void CloseNewBuildings(TestGame game)
    {
        game.Until(() => game.IsShown("UnLockNewBuildingPanel(Clone)"));
        while (game.IsShown("UnLockNewBuildingPanel(Clone)"))
        {
            game.Press("Button_Bg");
            game.Pass(1);
        }
    }

    private static void Give(TestGame game, int item, int count)
    {
        var held = ItemSys.GetInstance().GetItemCount(item);
        game.Server!.Game.GiveItem(Player.GetUserId(), item, count);
        game.Until(() => ItemSys.GetInstance().GetItemCount(item) == held + count);
    }

    private static long Stored() => (long)Player.GetResource_Gold() + Player.GetResource_Crystal();

    /// <summary>Describes everything whose loss the player would notice.</summary>
    private static string Describe() => string.Join('\n',
    [
        .. Island.GetCityBuildingInfoList().Select(building => $"{building.IndexId}: {building.BuildingId} at {building.PosX}, {building.PosY}, level {building.Level}, {building.EndTime} s left").Order(),
        .. HeroSys.GetInstance().GetHeroList().Select(hero => $"hero {hero.HeroId} at {hero.BaseId}"),
        $"gold {Player.GetResource_Gold()}, crystal {Player.GetResource_Crystal()}, gems {Player.GetResource_Gemstone()}, level {Player.GetPlayerData().Level}",
        $"layout {Layouts.CurLayoutId} {Layouts.GetLayoutName(1)}: {Layouts.GetLayout(0)} {Layouts.GetLayout(1)}",
        $"bag {string.Join(' ', ItemSys.GetInstance().GetItemDataList()!)}",
    ]);
}

using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.LayoutManager;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Tests.Player;

/// <summary>Tests the buttons that the main screen shows for the selected building on the player's island.</summary>
public sealed partial class BuildingButtonTests
{
    // Kinds of buildings. A new player has one of each, whose id is the same number.
    private const int _core = 1;
    private const int _goldMine = 2;

    [Fact]
    public void Selected_building_shows_its_buttons()
    {
        using var game = AtHome();
        Select(game, _goldMine);
        Assert.Equal("Gold mine Lv.1", game.TextOf("Text_Name"));
        Assert.Equal("Collect", game.TextOf("Btn_Func1")); // what a gold mine can do
        Assert.False(game.IsShown("Btn_UpgradeCancel")); // the button cancels an upgrade or removes the building; neither is possible here

        Select(game, _core);
        Assert.Equal("Grove core Lv.1", game.TextOf("Text_Name"));
        game.Press("Btn_Info");
        game.Until(() => game.IsShown("BuildingInfoPanel(Clone)"));
    }

    [Fact]
    public void Buttons_close_for_a_missing_building_and_open_for_an_existing_one()
    {
        using var game = AtHome();
        const int missing = 999; // no building has this id
        Select(game, _core);
        Assert.True(game.IsShown("Btn_Info"));
        Select(game, missing);
        game.Pass(1);
        Assert.False(game.IsShown("Btn_Info"));

        Send(SysMessageTypes.SMT_UnCheck, 0, _core); // nothing is selected any more
        game.Pass(1);
        Select(game, _core);
        Assert.True(game.IsShown("Btn_Info"));
    }

    [Fact]
    public void Buttons_open_again_after_another_screen()
    {
        using var game = AtHome();
        Select(game, _core);
        Send(SysMessageTypes.SMT_UnCheck, 0, _core); // nothing is selected any more
        game.Pass(1);
        game.Press("Btn_Building");
        game.Until(() => game.IsShown("BuildingLayListPanel(Clone)"));
        game.ClosePanels();
        Select(game, _core);
        game.Pass(1);
        game.Press("Btn_Info");
        game.Until(() => game.IsShown("BuildingInfoPanel(Clone)"));
    }

    [Fact]
    public void Hero_moves_into_a_camp_and_out_again()
    {
        using var game = AtHome();
        const int heroCamp = 7; // kinds of buildings
        const int arrowTower = 40;
        BuildingSys.GetInstance().CreateBuilding(heroCamp, PosX: 25, PosY: 35, Flag: 0);
        game.Until(() => BuildingSys.GetInstance().GetBuildingData(heroCamp, 0) != null);
        var camp = BuildingSys.GetInstance().GetBuildingData(heroCamp, 0)!.IndexId;
        const string emptyCampTip = "HeroSyncTip(Clone)"; // shown above the camp while it is empty; several tips have this skin
        game.Until(() => game.IsShown(emptyCampTip));

        BuildingSys.GetInstance().CreateBuilding(arrowTower, PosX: 25, PosY: 41, Flag: 0); // only the camp connects it with the core
        game.Until(() => BuildingSys.GetInstance().GetBuildingData(arrowTower, 0) != null);
        Select(game, camp);
        game.Press("Btn_UpgradeCancel"); // "Remove"
        game.WaitForMessage("Removing it would split your island.");
        game.Press("Btn_Func1"); // opens the list of heroes
        game.Pass(1);
        game.Hold("Item0", 1); // only shows the hero's description
        game.Press(Key.Escape);
        game.Pass(0.5);
        game.Press("Item0"); // the first hero moves in
        game.Until(() => HeroSys.GetInstance().GetHeroDataByBaseId(camp) != null);
        game.Pass(0.5);
        Assert.False(game.IsShown(emptyCampTip));
        game.Press("Item1"); // the second hero takes over
        game.Until(() => game.IsShown("Item1/Image_garrison"));
        Assert.False(game.IsShown("Item0/Image_garrison"));
        game.Pass(0.5);
        game.Press("Item1"); // the hero moves out again
        game.Until(() => HeroSys.GetInstance().GetHeroDataByBaseId(camp) == null);
        Assert.All(LayoutManagerSys.GetInstance().GetLayout(0)!.Data, static entry => Assert.Equal(0, entry.HeroId)); // the current layout

        game.Press("Close_Button");
        game.Pass(1);
        game.Press("Btn_Building"); // fails unless the buttons of the main screen are back
    }

    [Fact]
    public void Missing_building_function_shows_a_message()
    {
        using var game = AtHome();
        const int collectText = 601002;
        // Gives the gold mine a second button, for which there is no function.
        SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_goldMine)!.BuildingFuncNameIds = [collectText, collectText];
        Select(game, _goldMine);
        game.Press("Btn_Func2");
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal("暂无对应功能商口", game.TextOf("Text_Msg1")); // "This function doesn't exist yet"
    }

    [Fact]
    public void New_building_cannot_be_placed_without_space()
    {
        using var game = AtHome();
        Send(SysMessageTypes.SMT_Building_ShowCreateBuildingPanel, 1, null); // shows the buttons for placing a building
        Send(SysMessageTypes.SMT_CreateMoveBuilding, 1, null); // says that the building doesn't fit where it is
        game.Pass(0.5);
        game.Press("Btn_OK");
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal("It doesn't fit here.", game.TextOf("Text_Msg1"));
        Assert.True(game.IsShown("Btn_OK"));

        game.Press("Btn_Cancel");
        game.Pass(0.5);
        Assert.False(game.IsShown("Btn_OK"));
    }

    private static TestGame AtHome()
    {
        var game = TestGame.Playing();
        game.Pass(1);
        return game;
    }

    /// <summary>Reports that the player has selected a building.</summary>
    private static void Select(TestGame game, int building)
    {
        Send(SysMessageTypes.SMT_Selected, 0, new SM_AddBuilding { SeverID = building });
        game.Pass(0.7);
    }

    private static void Send(SysMessageTypes kind, int result, object? data) => SysMessageMgr.GetInstance().SendMessage(kind, result, data);
}

using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Activity.OperatingActivities;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.Tests.Player;

/// <summary>Tests what the main screen shows for a building on the player's island: buttons for the selected building, and tips above others.</summary>
public sealed partial class BuildingButtonTests
{
    // Kinds of buildings. A new player has one of each, whose id is the same number.
    private const int _core = 1;
    private const int _goldMine = 2;

    /// <summary>A tip above a building. Several kinds of tips have this skin.</summary>
    private const string _tip = "HeroSyncTip(Clone)";

    [Fact]
    public void Building_upgrade_is_announced()
    {
        using var game = AtHome();
        var levels = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_goldMine)!.BuildingLevelInfoList;
        UIMgr.instance.OpenPanel<BuildingCreateOverTip>().Show(_goldMine, 1); // counted from 0, so the player sees level 2
        game.Pass(0.1);
        Assert.Equal("Gold mineLv.2", game.TextOf("BuildingCreateOverTip(Clone)/Text_Name"));
        Assert.Equal($"+{levels[1].ComPow - levels[0].ComPow}", game.TextOf("Text_Power_Add"));
        game.Until(static () => !UIMgr.instance.PanelOpened<BuildingCreateOverTip>(), "its end");
    }

    [Fact]
    public void Selected_building_shows_its_buttons()
    {
        using var game = AtHome();
        Select(game, _goldMine);
        Assert.Equal("Gold mine Lv.1", game.TextOf("Text_Name"));
        Assert.Equal("Collect", game.TextOf("Btn_Func1"));
        Assert.False(game.IsShown("Btn_UpgradeCancel")); // this building can't be removed

        Select(game, _core);
        Assert.Equal("Heart of the Grove Lv.1", game.TextOf("Text_Name"));
        game.Press("Btn_Info");
        game.Until(() => game.IsShown("BuildingInfoPanel(Clone)"));
    }

    [Fact]
    public void Buttons_close_when_the_building_is_gone_and_open_again()
    {
        using var game = AtHome();
        Select(game, _core);
        Select(game, 999); // a building that doesn't exist any more
        game.Pass(1);
        Assert.False(game.IsShown("Btn_Info"));
        Send(SysMessageTypes.SMT_UnCheck, 0, _core); // nothing is selected any more
        game.Pass(1);

        // The buttons also open again after another screen was open.
        game.Press("Btn_Building");
        game.Until(() => game.IsShown("BuildingLayListPanel(Clone)"));
        UIMgr.instance.CloseAll();
        game.Pass(1);
        Select(game, _core);
        game.Pass(1);
        game.Press("Btn_Info");
        game.Until(() => game.IsShown("BuildingInfoPanel(Clone)"));
    }

    [Fact]
    public void Hero_moves_into_a_camp_and_out_again()
    {
        using var game = AtHome();
        const int heroCamp = 7;
        BuildingSys.GetInstance().CreateBuilding(heroCamp, PosX: 25, PosY: 35, Flag: 0);
        game.Until(() => BuildingSys.GetInstance().GetBuildingData(heroCamp, 0) != null);
        var camp = BuildingSys.GetInstance().GetBuildingData(heroCamp, 0)!.IndexId;
        game.Until(() => game.IsShown(_tip)); // shown above the camp while a hero has none

        Select(game, camp);
        game.Press("Btn_Func1");
        game.Pass(1);
        game.Press("Item0");
        game.Until(() => HeroSys.GetInstance().GetHeroDataByBaseId(camp) != null);
        game.Pass(0.5);
        Assert.False(game.IsShown(_tip));
        game.Press("Item0");
        game.Until(() => HeroSys.GetInstance().GetHeroDataByBaseId(camp) == null);

        game.Press("Close_Button");
        game.Pass(1);
        game.Press("Btn_Building"); // fails unless the buttons of the main screen are back
    }

    [Fact]
    public void Tip_about_the_resonance_crystal_selects_the_core()
    {
        using var game = AtHome();
        var tips = new BuildingTipMgr(Scene.Find("GO_Base")!.Transform, SelfSceneController.GetInstance());
        tips.ShowTip(BuildingSys.GetInstance().GetCenterBuildingData()!, TipType.HeroSync);
        game.Pass(0.5);
        game.Press(_tip);
        game.Until(() => game.IsShown("Btn_Info")); // a button of the core, where the crystal is

        tips.SetTipVisible(_core, TipType.HeroSync, false);
        tips.SetTipVisible(_core, TipType.HeroSync, true);
        Assert.False(game.IsShown(_tip)); // a hidden tip isn't shown again
    }

    [Fact]
    public void Tip_about_events_opens_them()
    {
        using var game = AtHome();
        var tips = new BuildingTipMgr(Scene.Find("GO_Base")!.Transform, SelfSceneController.GetInstance());
        tips.ShowTip(BuildingSys.GetInstance().GetCenterBuildingData()!, TipType.Activity);
        game.Pass(0.5);
        game.Press(_tip);
        game.Until(static () => UIMgr.instance.PanelOpened<OperatingActivitiesPanel>());
    }

    [Fact]
    public void Missing_building_function_shows_a_message()
    {
        using var game = AtHome();
        const int collectText = 601002;
        SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_goldMine)!.BuildingFuncNameIds = [collectText, collectText]; // a gold mine has only one function
        Select(game, _goldMine);
        game.Press("Btn_Func2");
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal("暂无对应功能商口", game.TextOf("Text_Msg1")); // "This function doesn't exist yet"
    }

    [Fact]
    public void Collect_tip_stays_hidden_for_five_minutes()
    {
        using var game = AtHome();
        var tips = new BuildingTipMgr(Scene.Find("GO_Base")!.Transform, SelfSceneController.GetInstance());
        var mine = BuildingSys.GetInstance().GetBuildingData(_goldMine)!;
        Assert.False(IsShownWhenFilled(0)); // nothing to collect, so the tip hides
        Assert.False(IsShownWhenFilled(1));
        game.Clock.Pass(301);
        game.Until(() => IsShownWhenFilled(1));

        bool IsShownWhenFilled(int percent)
        {
            tips.ShowTip(mine, TipType.BuildingResource, new SM_ResourceBuilding { ResType = (int)ResourceType.RT_Gold, Status = percent });
            return tips.GetTip(mine.IndexId, TipType.BuildingResource)!.Owner.ActiveSelf;
        }
    }

    [Fact]
    public void New_building_cannot_be_placed_without_space()
    {
        using var game = AtHome();
        Send(SysMessageTypes.SMT_Building_ShowCreateBuildingPanel, 1, null); // shows the buttons for placing a building
        Send(SysMessageTypes.SMT_CreateMoveBuilding, 1, null); // it doesn't fit where it is
        game.Pass(0.5);
        game.Press("Btn_OK");
        game.Until(() => game.IsShown("Text_Msg1"));
        Assert.Equal("It doesn't fit here.", game.TextOf("Text_Msg1"));
        Assert.True(game.IsShown("Btn_OK"));

        game.Press("Btn_Cancel");
        game.Pass(0.5);
        Assert.False(game.IsShown("Btn_OK"));
    }

    [Fact]
    public void Building_under_construction_shows_its_progress()
    {
        using var game = AtHome();
        var mine = BuildingSys.GetInstance().GetBuildingData(_goldMine)!;
        (mine.Duration, mine.EndTime) = (10, 4); // 4 of 10 seconds are left
        PostRefresh(mine);
        game.Pass(0.5);
        Assert.True(game.IsShown("UpdateProcess(Clone)"));
        Assert.Equal("0/1", game.TextOf("Text_BuildingList")); // free builders, and all builders

        Select(game, _goldMine);
        Assert.Equal("Free", game.TextOf("Text_GemNum"));
        game.Pass(5);
        Assert.False(game.IsShown("UpdateProcess(Clone)"));
        Assert.Equal("1/1", game.TextOf("Text_BuildingList"));
    }

    [Fact]
    public void Second_builder_is_counted_at_once()
    {
        using var game = AtHome();
        game.ReachLevel(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.SecondBuilder)!.Level);
        game.Until(() => game.TextOf("Text_BuildingList") == "2/2");
    }

    private static TestGame AtHome()
    {
        var game = TestGame.Playing();
        game.Pass(1);
        return game;
    }

    private static void Select(TestGame game, int building)
    {
        Send(SysMessageTypes.SMT_Selected, 0, new SM_AddBuilding { SeverID = building });
        game.Pass(0.7);
    }

    private static void Send(SysMessageTypes kind, int result, object? data) => SysMessageMgr.GetInstance().SendMessage(kind, result, data);

    private static void PostRefresh(BuildingData building) => SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, building);
}

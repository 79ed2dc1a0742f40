using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Activity.OperatingActivities;
using Vantor.UI.Main.BuildingTips;

namespace Vantor.Tests.Player;

/// <summary>Tests the tips above the buildings of the player's island, and what the main screen shows about builders and upgrades.</summary>
public sealed partial class BuildingTipTests : IDisposable
{
    /// <summary>The name of a tip that leads to a feature. Several kinds of tips have this skin.</summary>
    private const string _tip = "HeroSyncTip(Clone)";

    private readonly TestGame _game = TestGame.Playing();

    public BuildingTipTests() => _game.Pass(1);

    private static BuildingData Core => BuildingSys.GetInstance().GetCenterBuildingData()!;

    private static BuildingData GoldMine => BuildingSys.GetInstance().GetBuildingData(2)!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Tip_about_the_resonance_crystal_selects_the_core()
    {
        NewTips().ShowTip(Core, TipType.HeroSync);
        _game.Pass(0.5);
        _game.Press(_tip);
        _game.Until(() => _game.IsShown("Btn_Info")); // a button of the selected core
    }

    [Fact]
    public void Tip_stays_over_its_building_when_the_window_changes_its_shape()
    {
        NewTips().ShowTip(GoldMine, TipType.HeroSync);
        _game.Pass(0.5);
        _game.Resize(800, 900);
        _game.Pass(0.5);
        var home = SelfSceneController.GetInstance();
        var position = home.GetVerticesUI(GoldMine.IndexId);
        Vantor.Game.Map.MapView.GetInstance().TipPosDicClera(); // forgets the position, so that it is calculated again
        Assert.Equal(home.GetVerticesUI(GoldMine.IndexId), position);
    }

    [Fact]
    public void Hidden_tip_is_not_shown_again()
    {
        var tips = NewTips();
        tips.ShowTip(Core, TipType.HeroSync);
        _game.Pass(0.5);
        Assert.True(_game.IsShown(_tip));
        tips.SetTipVisible(Core.IndexId, TipType.HeroSync, false);
        tips.SetTipVisible(Core.IndexId, TipType.HeroSync, true); // has no effect, because only tips of some other kinds can be shown again
        Assert.False(_game.IsShown(_tip));
    }

    [Fact]
    public void Tip_about_events_opens_them()
    {
        NewTips().ShowTip(Core, TipType.Activity);
        _game.Pass(0.5);
        _game.Press(_tip);
        _game.Until(static () => UIMgr.instance.PanelOpened<OperatingActivitiesPanel>());
    }

    [Fact]
    public void Hidden_collect_tip_returns_only_after_five_minutes()
    {
        var tips = NewTips();
        Assert.False(IsShownWhenFilled(0)); // nothing to collect, so the tip hides
        Assert.False(IsShownWhenFilled(1));
        _game.Clock.Pass(301);
        _game.Until(() => IsShownWhenFilled(1));

        bool IsShownWhenFilled(int percent)
        {
            tips.ShowTip(GoldMine, TipType.BuildingResource, new SM_ResourceBuilding { ResType = (int)ResourceType.RT_Gold, Status = percent });
            return tips.GetTip(GoldMine.IndexId, TipType.BuildingResource)!.Owner.ActiveSelf;
        }
    }

    [Fact]
    public void Building_under_construction_shows_its_progress()
    {
        (GoldMine.Duration, GoldMine.EndTime) = (10, 4); // 4 of 10 seconds are left
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, GoldMine);
        _game.Pass(0.5);
        Assert.True(_game.IsShown("UpdateProcess(Clone)"));
        Assert.Equal("0/1", _game.TextOf("Text_BuildingList")); // free builders, and all builders

        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Selected, 0, new SM_AddBuilding { SeverID = GoldMine.IndexId });
        _game.Pass(0.7);
        Assert.Equal("Free", _game.TextOf("Text_GemNum")); // the price for finishing at once
        _game.Pass(5);
        Assert.False(_game.IsShown("UpdateProcess(Clone)"));
        Assert.Equal("1/1", _game.TextOf("Text_BuildingList"));
    }

    [Fact]
    public void Second_builder_is_counted_at_once()
    {
        _game.ReachLevel(SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.SecondBuilder)!.Level);
        _game.Until(() => _game.TextOf("Text_BuildingList") == "2/2");
    }

    [Fact]
    public void Building_upgrade_is_announced()
    {
        var levels = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(GoldMine.BuildingId)!.BuildingLevelInfoList;
        UIMgr.instance.OpenPanel<BuildingCreateOverTip>().Show(GoldMine.BuildingId, 1); // counted from 0, so the player sees level 2
        _game.Pass(0.1);
        Assert.Equal("Gold mineLv.2", _game.TextOf("BuildingCreateOverTip(Clone)/Text_Name"));
        Assert.Equal($"+{levels[1].ComPow - levels[0].ComPow}", _game.TextOf("Text_Power_Add"));
        _game.Until(static () => !UIMgr.instance.PanelOpened<BuildingCreateOverTip>(), "its end");
    }

    /// <summary>Creates a separate manager for tips. It doesn't contain the tips of the main screen.</summary>
    private static BuildingTipMgr NewTips() => new(Scene.Find("GO_Base")!.Transform, SelfSceneController.GetInstance());
}

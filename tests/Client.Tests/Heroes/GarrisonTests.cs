using System.Collections.Concurrent;
using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.LayoutManager;
using Vantor.UI;
using Vantor.UI.Compents.Hero;
using Vantor.UI.LayoutManager;
using Vantor.UI.Role;

namespace Vantor.Tests.Heroes;

/// <summary>Tests the heroes who guard buildings of the island.</summary>
public sealed class GarrisonTests : IDisposable
{
    // A kind of building that heroes guard, and two heroes.
    private const int _camp = 7;
    private const int _bramble = 2001;
    private const int _fern = 2002;

    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Guards_can_be_dragged_between_camps()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 40_000);
        BuildingSys.GetInstance().CreateBuilding(_camp, 25, 35, Flag: 0); // 0 for a new building
        _game.Until(static () => Camps.Count == 1);
        BuildingSys.GetInstance().CreateBuilding(_camp, 25, 41, Flag: 0);
        _game.Until(static () => Camps.Count == 2);
        do // closes the panels that announce new levels
        {
            UIMgr.instance.CloseAll();
            _game.Pass(2);
        }
        while (UIMgr.instance.HasPanel(Vantor.UI.Base.UILayer.Input));
        var (second, first) = (Camps[0], Camps[1]);

        UIMgr.instance.OpenPanel<GarrisonPanel>().BindHero(first);
        _game.Pass(1);
        _game.Press("Item0");
        _game.Until(() => GuardOf(first) > 0);
        var guard = GuardOf(first);
        CheckRaceColor(Scene.FindAll<HeroSmallCtrl>().Single(flag => flag._Id == guard));

        // The panel has five flags. BtnFlag_5 belongs to the first camp, BtnFlag_4 to the second one. The other flags have no camp yet.
        var toNextFlag = new Vector2(-61, 0);
        _game.Drag("BtnFlag_5", toNextFlag);
        _game.Until(() => GuardOf(second) == guard);
        Assert.Equal(0, GuardOf(first));

        var otherGuard = guard == _bramble ? _fern : _bramble;
        HeroSys.GetInstance().BindHero(otherGuard, first);
        _game.Until(() => GuardOf(first) == otherGuard);
        var requests = new ConcurrentQueue<MsgTypes>();
        _game.Server!.Game.Received += (kind, _) => requests.Enqueue(kind);
        _game.Drag("BtnFlag_5", toNextFlag);
        _game.Until(() => GuardOf(second) == otherGuard && GuardOf(first) == guard);
        // The guards change places: both leave their camps before they move into the new ones.
        Assert.Equal(
            [MsgTypes._MSG_REQUEST_HERO_UNBIND_BUILDBASE, MsgTypes._MSG_REQUEST_HERO_UNBIND_BUILDBASE, MsgTypes._MSG_REQUEST_HERO_BIND_BUILDBASE, MsgTypes._MSG_REQUEST_HERO_BIND_BUILDBASE],
            requests.Where(static kind => kind is MsgTypes._MSG_REQUEST_HERO_UNBIND_BUILDBASE or MsgTypes._MSG_REQUEST_HERO_BIND_BUILDBASE));

        _game.Drag("BtnFlag_5", new Vector2(0, 300)); // dropped over the island
        _game.Drag("BtnFlag_4", toNextFlag); // dropped on a flag without a camp
        _game.Pass(1);
        Assert.Equal((otherGuard, guard), (GuardOf(second), GuardOf(first)));
        _game.Press("BtnFlag_5"); // the last exchange has selected the other camp
        Assert.Equal(guard == _bramble ? "Bramble" : "Fern", _game.TextOf("Text_HeroName"));
        Assert.Equal(1, HeroSys.GetInstance().GetRelationId(TeamRaces.SameRaceBonus)); // level 1 of the bonus, for two guards of the same race

        _game.Drag("BtnFlag_5", toNextFlag);
        _game.StopServer(); // while the exchange is on its way
        _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"));
        _game.StartServer();
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("LoginLoader(Clone)"));
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        // Whether or not the server has received the exchange, both heroes are still guards.
        Assert.Equal([_bramble, _fern], new[] { GuardOf(first), GuardOf(second) }.Order());
    }

    /// <summary>In the layout editor, buildings have other ids than on the island.</summary>
    [Fact]
    public void New_guard_is_not_added_to_another_building_in_the_layout_editor()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 40_000);
        BuildingSys.GetInstance().CreateBuilding(_camp, 25, 35, Flag: 0); // 0 for a new building
        _game.Until(static () => Camps.Count == 1);
        _game.CloseNewPanels();
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout((int)LayoutManagerSys.GetInstance().CurLayoutId);
        HeroSys.GetInstance().BindHero(_bramble, Camps[0]); // as if the answer came late
        _game.Until(() => GuardOf(Camps[0]) == _bramble);
        Assert.Equal(0, LayoutManagerSceneController.GetInstance().GetBindBuildingId(_bramble));

        var editedCamp = LayoutManagerSceneController.GetInstance().GetBuildingDataList().Find(static building => building.BuildingId == _camp)!.IndexId;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_LayoutManager_Garrision, editedCamp, null); // opens the list of heroes
        _game.Pass(1);
        _game.Press("GarrisonPanel(Clone)/Item0");
        _game.Until(() => _game.IsShown("GarrisonPanel(Clone)/Btn_Info"), "the camp's guard in the edited layout");
    }

    [Fact]
    public void Closing_the_garrison_panel_ends_the_move_of_a_building()
    {
        BuildingSys.GetInstance().CreateBuilding(_camp, 25, 35, Flag: 0);
        _game.Until(static () => Camps.Count == 1);
        _game.Pass(2);
        UIMgr.instance.CloseAll();
        UIMgr.instance.OpenPanel<GarrisonPanel>().BindHero(Camps[0]);
        _game.Pass(2);
        _game.Touch(MapView.GetInstance().GetBuildingPosi(_camp, new(25, 35)));
        Assert.True(BuildingMove.GetInstance().GetIsMove());

        _game.Press(Key.Escape);
        _game.Pass(1);
        Assert.False(UIMgr.instance.PanelOpened<GarrisonPanel>());
        Assert.False(BuildingMove.GetInstance().GetIsMove());
    }

    /// <summary>They would cover the buttons of the main screen. A click there could remove the building.</summary>
    [Fact]
    public void Late_guard_closes_the_buttons_of_a_selected_building()
    {
        const string buttons = "Canvas_Main_Building_Button_1(Clone)";
        BuildingSys.GetInstance().CreateBuilding(_camp, 25, 35, Flag: 0);
        _game.Until(static () => Camps.Count == 1);
        _game.Pass(2);
        UIMgr.instance.CloseAll();
        _game.Pass(1);
        _game.Touch(MapView.GetInstance().GetBuildingPosi(_camp, new(25, 35)));
        _game.Until(() => _game.IsShown(buttons), "the building's buttons");
        HeroSys.GetInstance().BindHero(_fern, Camps[0]); // as if the answer came late
        _game.Until(static () => GuardOf(Camps[0]) == _fern);
        _game.Pass(0.5);
        Assert.False(_game.IsShown(buttons));
    }

    [Fact]
    public void Main_buttons_stay_hidden_when_the_details_of_a_guard_close()
    {
        BuildingSys.GetInstance().CreateBuilding(_camp, 25, 35, Flag: 0);
        _game.Until(static () => Camps.Count == 1);
        HeroSys.GetInstance().BindHero(_fern, Camps[0]);
        _game.Until(static () => GuardOf(Camps[0]) == _fern);
        _game.Pass(2);
        UIMgr.instance.CloseAll();
        _game.Pass(1);
        Assert.True(AreMainButtonsShown());

        UIMgr.instance.OpenPanel<GarrisonPanel>().BindHero(Camps[0]);
        _game.Pass(1);
        _game.Press("Btn_Info");
        _game.Until(static () => UIMgr.instance.PanelOpened<HeroShowPanel>());
        _game.Pass(1);
        _game.Press(Key.Escape);
        _game.Until(static () => !UIMgr.instance.PanelOpened<HeroShowPanel>());
        _game.Pass(1);
        Assert.False(AreMainButtonsShown());

        _game.Press(Key.Escape);
        _game.Pass(1);
        Assert.True(AreMainButtonsShown());

        static bool AreMainButtonsShown() => Scene.Find("GO_BL")!.GetComponent<CanvasGroup>()!.TakesTouches;
    }

    /// <summary>The player's hero camps, beginning with the newest.</summary>
    private static List<int> Camps =>
        [.. BuildingSys.GetInstance().GetCityBuildingInfoList().Where(static building => building.BuildingId == _camp).Select(static building => building.IndexId).OrderDescending()];

    /// <summary>Checks that the sign of a guard's race is yellow if the race counts towards a bonus, and otherwise white.</summary>
    private static void CheckRaceColor(HeroSmallCtrl flag)
    {
        var race = flag.Owner.Controls().Get<Image>("Image_Race");
        flag.EnableRaceShip(countsForBonus: true);
        Assert.Equal(Color.Parse("#fff376"), race.Color);
        flag.EnableRaceShip(countsForBonus: false);
        Assert.Equal(Color.White, race.Color);
    }

    private static int GuardOf(int camp) => HeroSys.GetInstance().GetHeroDataByBaseId(camp)?.HeroId ?? 0;
}

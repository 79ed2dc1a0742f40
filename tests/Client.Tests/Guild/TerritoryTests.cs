using Assets.Scripts.Sys.Guild;
using GuildMsg;
using MapMsg;
using Vantor.Game.Alliance;
using Vantor.Game.Map;
using Vantor.Net;
using Vantor.Sys.Guild;
using Vantor.Sys.SysMessage.Msg;
using Vantor.Tests.Scenes;
using Vantor.UI;
using Vantor.UI.Guild;
using Vantor.UI.Main.BuildingButton;
using Vantor.UI.Main.Guild;

namespace Vantor.Tests.Guild;

/// <summary>Tests the guild's territory, an island on which the leader constructs buildings.</summary>
public sealed class TerritoryTests : IDisposable
{
    /// <summary>The hall's kind: its id in the table of the guild's buildings.</summary>
    private const int _hallKind = 102;

    /// <summary>Id of the hall on the territory, once the tests have built it.</summary>
    private const int _hallId = 2;

    /// <summary>More than the hour that it takes to build the hall.</summary>
    private const int _constructionSeconds = 3601;

    private readonly TestGame _game = TestGame.Playing();

    private static GuildBuildingSys Territory => GuildBuildingSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Leader_builds_and_upgrades_a_hall()
    {
        EnterOwnTerritory();
        Territory.RequestCreateBuilding(_hallKind, 1, 1);
        _game.Until(() => _game.IsShown("Text_Msg1") && _game.TextOf("Text_Msg1").Contains("touch", StringComparison.Ordinal), "the refusal of a building without neighbours");

        // The leader builds a hall beside the core. This takes an hour, and only one building can be under construction.
        _game.Press("Btn_Building");
        _game.Press("Item0/Btn_Item");
        _game.Until(() => _game.IsShown("Btn_OK"));
        Input.Feed.SetPointer(Screen.Size / 4);
        Input.Feed.AddWheelSteps(-1); // zooming out doesn't cancel the placement
        _game.Pass(0.5);
        var hall = SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(_hallKind)!;
        // A width of 1 in the table means two cells.
        Assert.Equal(new Vector2(hall.Width, hall.Height) * 2, AllianceBuilding.GetInstance().GetCreatebuildingSize());
        Assert.Equal(new SceneObject?[4], AllianceBuilding.GetInstance().GetArrowArray()); // no separate arrows: the building has its own
        _game.Press("Btn_OK");
        _game.Until(() => Territory.GetBuildingCount(_hallKind) == 1);
        // GetUpgradeLen is the number of buildings under construction.
        Assert.Equal((1, GuildBuildingSys.LayoutState.Unchanged), (Territory.GetUpgradeLen(), Territory.CanSaveLayout()));

        Territory.ReuestUpgradeBuilding(_hallId);
        _game.WaitForMessage("Something is being built already.");

        // In another layout, the hall can already be placed.
        Territory.ShowGuildLayout(2);
        _game.Pass(0.5);
        _game.Press("Btn_Building");
        _game.Until(() => _game.IsShown("Text_Lv") && _game.TextOf("Text_Lv") == "Lv.1");
        _game.Press("Btn_Close");
        Territory.ShowGuildLayout(GuildBuildingSys.LayoutInUse);
        // GetNewBuildingList returns the buildings that a layout lacks: null for the layout in use, the hall for the second one.
        Assert.Null(Territory.GetNewBuildingList(1));
        Assert.Equal(_hallId, Assert.Single(Territory.GetNewBuildingList(2)!).IndexId);
        _game.Clock.Pass(_constructionSeconds);
        _game.Until(() => Territory.GetBuilding(_hallId)!.Level == 1);

        // The hall's next level requires guild level 2, which the members earn in ten days.
        _game.Clock.Pass(10 * 24 * 3600);
        GuildSys.GetInstance().UpgradeLevel();
        _game.Until(static () => GuildSys.GetInstance().GuildData!.GuildMsgData!.Level == 2);
        var funds = GuildSys.GetInstance().GuildData!.GuildMsgData!.Money;
        OpenHall("Btn_Upgrade");
        _game.Press("GuildBuildingInfoPanel(Clone)/Btn_Upgrade");
        _game.Until(() => Territory.GetUpgradeLen() == 1);
        _game.Pass(0.5);
        Assert.True(Scene.Find("upBuilding") != null, "no sign of the construction");
        OpenHall("Btn_Info");
        Assert.False(_game.IsShown("GuildBuildingInfoPanel(Clone)/Btn_Upgrade"));
        _game.Press("GuildBuildingInfoPanel(Clone)/Btn_Close");
        Territory.RequestCancelBuilding(_hallId);
        _game.Until(() => Territory.GetUpgradeLen() == 0);
        Assert.Equal((1, funds), (Territory.GetBuildingLevel(_hallKind), GuildSys.GetInstance().GuildData!.GuildMsgData!.Money)); // the guild gets its money back
        Territory.ReuestUpgradeBuilding(_hallId);
        _game.Until(() => Territory.GetUpgradeLen() == 1);
        _game.Clock.Pass(24 * 3600); // longer than the upgrade takes
        _game.Until(() => Territory.GetBuildingLevel(_hallKind) == 2, "the new level");

        void OpenHall(string button)
        {
            SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_GuildBuilding_Selected, 0, new SM_AddBuilding { SeverID = _hallId, BuildingID = _hallKind });
            _game.Pass(0.5);
            _game.Press(button);
            _game.Until(() => _game.IsShown("GuildBuildingInfoPanel(Clone)"));
        }
    }

    [Theory]
    [InlineData(25, 35)]
    [InlineData(31, 35)] // so near to the resource bar that there is no room above the countdown
    [InlineData(35, 31)]
    public void Name_of_a_building_does_not_cover_its_countdown(short x, short y)
    {
        EnterOwnTerritory();
        Territory.RequestCreateBuilding(_hallKind, x, y);
        _game.Until(() => Territory.GetUpgradeLen() == 1);
        _game.Pass(1);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_GuildBuilding_Selected, 0, new SM_AddBuilding { SeverID = _hallId, BuildingID = _hallKind });
        _game.Pass(0.5);
        var (name, countdown) = (AreaOf(Scene.FindAll<BuildingInfoButton>()[0].Transform.Child(0)), AreaOf(Scene.Find("UpdateProcess(Clone)")!.Transform));
        Assert.False(name.Overlaps(countdown), $"{name} covers {countdown}");

        static Rect AreaOf(Transform element)
        {
            var (control, area) = ((RectTransform)element, ((RectTransform)element).Rect);
            var corner = control.ToScreen(area.Min);
            var size = control.ToScreen(area.Max) - corner;
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    [Theory]
    [InlineData(1, "Nothing more can be built. Upgrade the guild core first.")]
    [InlineData(5, "Your guild has built everything.")] // the highest level
    public void Build_button_says_why_nothing_can_be_built(int coreLevel, string message)
    {
        EnterOwnTerritory();
        var layouts = new MSG_RESP_GET_LAYOUT { CurLayoutId = 1, LayoutData = { new BUILD_LAYOUT { Id = 1, Data = { new BUILD_POSITION { IndexId = 1, X = 25, Y = 25 } } } } };
        layouts.BuildData.Add(new BUILD_INFO { IndexId = 1, BuildId = GuildBuildingSys.CoreCrystaId, Level = coreLevel });
        foreach (var kind in SchemeMgr.singleton.GetGuildBuidingInfoMgr().aGuildBuildingInfoList._List.Keys.Where(static kind => kind != GuildBuildingSys.CoreCrystaId))
        {
            layouts.BuildData.Add(Enumerable.Range(10 * kind, 9).Select(id => new BUILD_INFO { IndexId = id, BuildId = kind, Level = 1 })); // no guild can have more than nine of a kind
        }
        _game.Server!.Game.Send(layouts);
        _game.Until(() => Territory.Buildings.Count > 1);
        _game.Press("Btn_Building");
        _game.WaitForMessage(message);
    }

    /// <summary>The core's model has a form for some levels: Form2 is shown from level 2 on, Form4 from level 4 on.</summary>
    [Fact]
    public void Core_has_the_form_of_its_level()
    {
        EnterOwnTerritory();
        var core = Scene.Find("25,25")!;
        _game.Until(() => AllianceBuilding.GetInstance().FindBuilding(core) != null);
        Assert.Equal(["Form1", "Form2", "Form2", "Form4", "Form4"], Enumerable.Range(1, 5).Select(FormAt));

        string FormAt(int level)
        {
            AllianceBuilding.GetInstance().contrastBuilding(core, GuildBuildingSys.CoreCrystaId, level);
            var model = AllianceBuilding.GetInstance().FindBuilding(core)!.Transform;
            return Enumerable.Range(0, model.ChildCount).Select(part => model.Child(part).Owner).Single(static part => part.ActiveSelf && part.Name.StartsWith("Form", StringComparison.Ordinal)).Name;
        }
    }

    [Fact]
    public void Edited_layout_appears_again_after_a_visit_to_another_island()
    {
        const int core = 1;
        EnterOwnTerritory();
        Territory.ShowGuildLayout(2);
        Territory.MoveBuilding(core, 35, 25);
        SceneController.singleton.EnterVisitor();
        _game.Pass(1);
        SceneController.singleton.Leave(E_ViewStatus.VISITOR);
        _game.Until(() => Scene.Find("35,25") != null && AllianceBuilding.GetInstance().FindBuilding(Scene.Find("35,25")!) != null, "the core in its new place");
        Assert.Equal((2, core), (Territory.ShownLayout, MapData.GetInstance().GetAllianceGrid()[35, 25].SeverID));
    }

    [Fact]
    public void Edited_layout_appears_again_after_the_borderland()
    {
        EnterOwnTerritory();
        Territory.MoveBuilding(1, 35, 25); // the core
        Interruptions.OpenBorderland(_game);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BORDERLAND, "the borderland");
        _game.Pass(1);
        Assert.False(_game.IsShown("GuildBuildingMain(Clone)"));
        _game.Press(Key.Escape);
        _game.Press("Btn_Ok"); // leaves the borderland
        _game.Until(() => _game.IsShown("GuildBuildingMain(Clone)") && !CloudMask.IsClosed(), "the territory");
        Assert.Equal(GuildBuildingSys.LayoutState.Changed, Territory.CanSaveLayout());
    }

    [Fact]
    public void Territory_is_free_for_others_when_the_team_enters_a_dungeon()
    {
        EnterOwnTerritory();
        MultiDungeonSys.GetInstance().OnReceiveCastleMsg(Interruptions.CreateIslandRecord());
        _game.Server!.Game.Send(new MSG_RESP_MAP_ENTRY_DUPLICATE { DuplicateId = 1001 });
        _game.Until(static () => SceneController.CurView == E_ViewStatus.TEAM_DUNGEON, "the dungeon");
        _game.Pass(1);
        var guilds = _game.Server.Game.Guilds;
        Assert.False(guilds.Territories.IsLockedByOther(guilds.Of(PlayerSys.OwnId)!, user: 1)); // for any other user
        Assert.Equal((false, false), (_game.IsShown("GuildBuildingMain(Clone)"), Territory.EditLock));
        Assert.True(_game.IsShown("Canvas_Main(Clone)"));
    }

    [Fact]
    public void Moved_building_is_saved_when_the_leader_leaves()
    {
        BuildHall();
        Territory.MoveBuilding(_hallId, 35, 25); // to another side of the core
        Assert.Equal(GuildBuildingSys.LayoutState.Changed, Territory.CanSaveLayout());
        _game.Press("Btn_Back");
        _game.Press("Btn_Ok"); // saves the layout
        _game.Until(() => SceneController.CurView == E_ViewStatus.HOME && !Territory.EditLock);

        // The territory opens again, as the server has saved it.
        Territory.Clear(); // the client's own copy must not count
        Territory.RequestLockEdit(true);
        _game.Until(() => SceneController.CurView == E_ViewStatus.GUILD_BUILDING && MapData.GetInstance().GetAllianceGrid()[35, 25].SeverID == _hallId);

        var view = AllianceCreateView.GetInstance();
        view.SetCreateAndMoveControl(false); // buildings can still be selected, but not moved
        _game.Touch(Scene.Find("35,25")!.Transform.Position);
        _game.Until(() => _game.IsShown("Btn_Upgrade"));
        view.SetCreateAndMoveControl(true);
        view.EditBuilding(new SM_AddBuilding { SeverID = _hallId, BuildingID = _hallKind, posX = 35, posY = 35 });
        Assert.Equal((-1, _hallId), (MapData.GetInstance().GetAllianceGrid()[35, 25].SeverID, MapData.GetInstance().GetAllianceGrid()[35, 35].SeverID));
    }

    [Fact]
    public void Leader_is_asked_to_save_a_lifted_building()
    {
        BuildHall();
        _game.Pass(1); // until the camera has stopped
        var hall = Scene.Find("25,35")!.Transform.Position;
        var core = Scene.Find("25,25")!.Transform.Position;
        Lift(hall);
        var otherSide = core + new Vector3(hall.Z - core.Z, 0, hall.X - core.X);
        _game.Touch(hall, to: otherSide);
        _game.Press("Btn_Back");
        _game.Until(() => _game.IsShown("Btn_Ok"), "the question");
        _game.Press(Key.Escape); // closes the question without an answer
        _game.Pass(1);
        Assert.Equal((E_ViewStatus.GUILD_BUILDING, GuildBuildingSys.LayoutState.Changed), (SceneController.CurView, Territory.CanSaveLayout()));

        _game.Touch(otherSide);
        _game.Until(() => _game.IsShown("Btn_Upgrade"), "the buttons of the hall");
        _game.Press("Btn_Back");
        Assert.False(_game.IsShown("Btn_Upgrade"), "the hall is still selected");
    }

    [Fact]
    public void Tap_on_another_building_puts_down_the_lifted_one_and_selects_the_other()
    {
        BuildHall();
        _game.Pass(1); // until the camera has stopped
        Lift(Scene.Find("25,35")!.Transform.Position);
        _game.Touch(Scene.Find("25,25")!.Transform.Position);
        _game.Until(() => _game.IsShown("Btn_Upgrade"), "the buttons of the core");
        Assert.Equal(_hallId, MapData.GetInstance().GetAllianceGrid()[25, 35].SeverID); // a lifted building isn't in the grid
    }

    [Fact]
    public void New_building_is_created_beside_the_core()
    {
        EnterOwnTerritory();
        var ground = Scene.Find("Map")!.Transform;
        AllianceBuilding.GetInstance().CreateBuilding(_hallKind, level: 1, Camera.Main!, ground.Find("gridGreen")!.Owner, ground.Find("gridRed")!.Owner, Scene.Find("25,25")!.Transform.Parent!, out var isFitting);
        Assert.True(isFitting);
        Assert.Equal(new Vector3(5.25f, 0, 5.25f), AllianceBuilding.GetInstance().largeGridOrigin(AllianceBuilding.GetInstance().GetCreatebuildingSize()));
    }

    [Fact]
    public void New_building_is_offered_again_if_its_place_is_taken()
    {
        EnterOwnTerritory();
        _game.Press("Btn_Building");
        _game.Press("Item0/Btn_Item");
        _game.Until(() => _game.IsShown("Btn_OK"));
        var core = Scene.Find("25,25")!.Transform;
        var newBuilding = core.Parent!.Child(core.Parent.ChildCount - 1); // the object that was created last
        _game.Touch(newBuilding.Position, to: core.Position);
        _game.Press("Btn_OK");
        _game.WaitForMessage("It can't stand here. It needs free ground that touches another building.");
        _game.Press("Btn_OK"); // at first, the building stands in a free place
        _game.Until(() => Territory.Buildings.Count == 2);
    }

    [Fact]
    public void Back_key_cancels_a_selection_before_it_leaves()
    {
        EnterOwnTerritory();
        _game.Pass(1); // until the camera has stopped
        _game.Touch(Scene.Find("25,25")!.Transform.Position);
        _game.Until(() => _game.IsShown("Btn_Upgrade"), "the buttons of the core");
        GoBack();
        Assert.False(_game.IsShown("Btn_Upgrade"));

        _game.Press("Btn_Building");
        _game.Press("Item0/Btn_Item");
        _game.Until(() => _game.IsShown("Btn_OK"), "the buttons of a new building");
        GoBack();
        Assert.Equal((false, E_ViewStatus.GUILD_BUILDING), (_game.IsShown("Btn_OK"), SceneController.CurView));

        GoBack();
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME);

        void GoBack()
        {
            _game.Press(Key.Escape);
            _game.Pass(0.5);
        }
    }

    [Fact]
    public void Building_can_be_moved_again_while_the_layout_is_being_saved()
    {
        BuildHall();
        Territory.MoveBuilding(_hallId, 35, 25);
        Territory.RequestSaveLayout();
        Territory.MoveBuilding(_hallId, 25, 35); // back to the first place, before the server has answered
        _game.Pass(1);
        Assert.Equal(GuildBuildingSys.LayoutState.Changed, Territory.CanSaveLayout());
        Territory.MoveBuilding(_hallId, 35, 25); // where the server has saved the hall
        Assert.Equal(GuildBuildingSys.LayoutState.Unchanged, Territory.CanSaveLayout());
    }

    [Fact]
    public void Saved_buildings_that_overlap_are_moved_apart()
    {
        BuildHall();
        BUILD_LAYOUT[] layouts = [.. Enumerable.Range(1, 3).Select(static id => new BUILD_LAYOUT { Id = id, Data = { new BUILD_POSITION { IndexId = 1, X = 25, Y = 25 } } })];
        layouts[0].Data.Add(new BUILD_POSITION { IndexId = _hallId, X = 33, Y = 25 }); // the core reaches to column 34
        _game.Server!.Game.Send(new MSG_RESP_GET_LAYOUT { CurLayoutId = 1, BuildData = { Territory.Buildings }, LayoutData = { layouts } });
        _game.Until(static () => Territory.CanSaveLayout() == GuildBuildingSys.LayoutState.Changed);
        Assert.NotEqual(_hallId, MapData.GetInstance().GetAllianceGrid()[33, 25].SeverID);
    }

    [Fact]
    public void Leader_completes_another_layout_and_applies_it()
    {
        BuildHall();
        Territory.MoveBuilding(_hallId, 35, 25); // a change that isn't saved

        // Selecting a layout in the list doesn't show the layout yet.
        SelectLayout(2);
        _game.Press("BtnClose");
        Assert.Equal(1, Territory.ShownLayout);
        _game.Until(() => !_game.IsShown("BtnEdit"));
        _game.Press("Btn_Building");
        _game.Until(() => _game.IsShown("GuildBuildListPanel(Clone)")); // the list of new buildings; in other layouts, the button opens a list of existing ones
        _game.Press("GuildBuildListPanel(Clone)/Btn_Close");

        // To edit another layout, the leader needn't save the current one.
        SelectLayout(2);
        _game.Press("BtnEdit");
        _game.Press("Btn_Cancel"); // doesn't save
        _game.Until(static () => Territory.ShownLayout == 2);

        // A new layout only has the core. Until it is complete, it can't be used or saved, and no other layout can be edited.
        Assert.Equal((_hallId, false), (Assert.Single(Territory.GetNewBuildingList(2)!).IndexId, Territory.CanUsing(2)));
        Assert.Equal(GuildBuildingSys.LayoutState.Incomplete, Territory.CanSaveLayout());
        SelectLayout(1);
        _game.Press("BtnEdit");
        _game.Press("Btn_Ok"); // confirms that the layout is incomplete, which only closes the list
        _game.Until(() => !_game.IsShown("BtnEdit"));
        Assert.Equal(2, Territory.ShownLayout);

        // Applying the shown layout saves its changes first.
        _game.Press("Btn_Building");
        _game.Press("Item0/Btn_Item"); // places the hall
        _game.Until(static () => Territory.CanSaveLayout() == GuildBuildingSys.LayoutState.Changed);
        SelectLayout(2);
        _game.Press("BtnApply");
        _game.Press("Btn_Ok");
        _game.Until(() => Territory.GetCurLayoutId() == 2 && _game.IsShown("Item1/Go_Used"));
        Assert.Equal(GuildBuildingSys.LayoutState.Unchanged, Territory.CanSaveLayout());

        // Before another layout is shown, the changes of the current one can be saved.
        _game.Press("BtnClose");
        Territory.MoveBuilding(_hallId, 35, 25);
        Assert.Equal(GuildBuildingSys.LayoutState.Changed, Territory.CanSaveLayout());
        SelectLayout(1);
        _game.Press("BtnEdit");
        _game.Press("Btn_Ok");
        _game.Until(static () => Territory.ShownLayout == 1);
        Territory.ShowGuildLayout(2);
        _game.Until(static () => MapData.GetInstance().GetAllianceGrid()[35, 25].SeverID == _hallId, "the hall in its new place");

        void SelectLayout(int layout)
        {
            _game.Until(() => !_game.IsShown("BtnEdit"));
            _game.Press("Btn_Edit");
            _game.Press($"Item{layout - 1}/EditItem");
        }
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)] // the guild has no funds
    public void Layout_is_saved_only_if_the_new_building_is_affordable(bool canPay, int hallCount)
    {
        const int core = 1;
        const short coreSize = 10;
        EnterOwnTerritory();
        var cell = MapData.GetInstance().GetAllianceGrid().Cast<MapGridData>().First(static cell => cell.SeverID == core);
        var (x, y) = (cell.posX, cell.posY);
        Territory.MoveBuilding(core, (short)(x - coreSize), y);
        if (!canPay)
        {
            _game.Server!.Game.Guilds.Of(PlayerSys.GetInstance().GetUserId())!.Info.Money = 0;
        }
        Territory.RequestCreateBuilding(_hallKind, (short)(x - coreSize), (short)(y + coreSize)); // beside the core's new place
        _game.Press("Btn_Ok"); // agrees to save the layout with the moved core first
        _game.Pass(1);
        Assert.Equal((hallCount, canPay ? GuildBuildingSys.LayoutState.Unchanged : GuildBuildingSys.LayoutState.Changed), (Territory.GetBuildingCount(_hallKind), Territory.CanSaveLayout()));

        // The client loads the layout again. If the server hasn't saved the move, the core is back in its old place.
        Territory.Clear();
        Territory.ShowGuildLayout(GuildBuildingSys.LayoutInUse);
        _game.Until(static () => Territory.LayoutDataLoaded);
        _game.Pass(0.5);
        Assert.Equal(canPay ? core : -1, MapData.GetInstance().GetAllianceGrid()[x - coreSize, y].SeverID);
    }

    [Fact]
    public void Territory_of_the_previous_guild_is_forgotten()
    {
        _game.CreateOwnGuild();
        Territory.RequestGetLayout();
        _game.Until(static () => Territory.LayoutDataLoaded);
        _game.Server!.Game.Send(new MSG_RESP_APPLY_JOIN_GUILD { Info = new() { Id = 3 } }); // the player has joined another guild
        _game.Until(static () => !Territory.LayoutDataLoaded);
    }

    [Fact]
    public void Guild_screen_leads_to_the_territory_on_the_world_map()
    {
        const ulong joinedGuildId = 3; // the guild that JoinGuild joins
        _game.JoinGuild();
        UIMgr.instance.OpenPanel<GuildViewPanel>();
        _game.Until(() => _game.IsShown("Button_Land"));
        _game.Press("Button_Land");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter, "the world map");
        var territories = MainMapSys.GetInstance().map!.logic.guildLayerLogic.data;
        _game.Until(() => territories.GetUnitData(EUnitType.Guild, joinedGuildId) != null, "the territory");
        _game.Pass(3);
        var territory = territories.GetUnitData(EUnitType.Guild, joinedGuildId)!.worldPos;
        Assert.InRange(Vector3.Distance(territory, WorldMapCameraImpl.GetInstance().currentTargetPosition), 0, 100);
        _game.Touch(territory);
        _game.Until(() => _game.IsShown("Guild_Building_Button(Clone)/Btn_Func1"), "the button for the own guild's territory");
    }

    [Fact]
    public void Second_click_on_the_territory_isnt_sent()
    {
        _game.CreateOwnGuild();
        _game.ClosePanels();
        var requestCount = 0;
        _game.Server!.Game.Received += (kind, _) => requestCount += kind == MsgTypes._MSG_REQUEST_START_EDIT ? 1 : 0;
        _game.Press("Btn_Menu_Guild");
        _game.Until(() => _game.IsShown("Button_Territory"));
        var button = Scene.Find("Button_Territory")!.GetComponent<Button>()!;
        button.Clicked.Invoke();
        button.Clicked.Invoke(); // again, before the server has answered
        _game.Until(static () => Territory.LayoutDataLoaded, "the territory");
        Assert.Equal(1, requestCount); // a second answer could open the territory again after the player has left it
    }

    [Fact]
    public void Territory_can_be_entered_again_if_the_server_has_not_confirmed_the_exit()
    {
        EnterOwnTerritory();
        NetManager.GetInstance().UnregisterReceiveDataCallback(typeof(MSG_RESP_START_EDIT)); // as if this message never came
        _game.Press(Key.Escape);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME);
        _game.Pass(1); // until the panel has closed, which tells the server
        var isRequested = false;
        _game.Server!.Game.Received += (kind, _) => isRequested |= kind == MsgTypes._MSG_REQUEST_START_EDIT;
        Territory.RequestLockEdit(true);
        _game.Pass(1);
        Assert.True(isRequested);
    }

    [Fact]
    public void Territory_stays_closed_if_the_player_has_left_for_the_world_map()
    {
        _game.CreateOwnGuild();
        _game.ClosePanels();
        _game.Press("Btn_World");
        Territory.RequestLockEdit(true); // as if the answer to an earlier click came late
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && !CloudMask.IsClosed(), "the world map");
        _game.Until(static () => !Territory.EditLock, "the end of the reservation");
    }

    [Fact]
    public void Territory_doesnt_replace_the_layout_editor()
    {
        _game.CreateOwnGuild();
        _game.ClosePanels();
        SceneController.singleton.EnterLayoutManager(MapId: 1);
        Territory.RequestLockEdit(true); // as if the answer to an earlier click came late
        _game.Pass(1);
        Assert.Equal((E_ViewStatus.LAYOUT_MANAGER, false), (SceneController.CurView, Territory.EditLock));
    }

    /// <summary>Battles of the showdown and of the expedition are requested when clouds have closed. The server can answer before that.</summary>
    [Fact]
    public void Territory_stays_closed_while_clouds_close_for_a_battle()
    {
        _game.CreateOwnGuild();
        _game.ClosePanels();
        CameraMove.GetInstance().LoadingSet(action: null, setloadingBool: true);
        Territory.RequestLockEdit(true);
        _game.Pass(1);
        Assert.Equal((E_ViewStatus.HOME, false), (SceneController.CurView, Territory.EditLock));
    }

    /// <summary>With a slow server, the player can ask for the territory before a battle begins, and get the answer in the battle.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void Territory_doesnt_cover_a_battle(double secondsUntilAnswer)
    {
        _game.CreateOwnGuild();
        _game.ClosePanels();
        MapView.GetInstance().LoadingSet(static () => BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder)); // requests a raid after a second, behind clouds
        _game.Pass(secondsUntilAnswer);
        Territory.RequestLockEdit(true);
        _game.Until(() => _game.IsShown("SelectOpponentPanel(Clone)"), "the opponent");
        _game.Pass(1);
        Assert.Equal((false, false), (UIMgr.instance.PanelOpened<GuildBuildingMain>(), Territory.EditLock));
    }

    [Fact]
    public void Territory_opens_after_a_lost_connection_on_the_way_to_a_raid()
    {
        _game.CreateOwnGuild();
        _game.ClosePanels();
        MapView.GetInstance().LoadingSet(static () => { }); // the request for the raid is lost
        _game.Pass(2);
        SysMgr.GetInstance().Reload(ForceReload: false); // as if the player agreed to log in again
        _game.Pass(1);
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"), "the way back into the game");
        _game.ClosePanels();
        Territory.RequestLockEdit(true);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.GUILD_BUILDING, "the territory");
    }

    /// <summary>Lifts the building at this point by a long press.</summary>
    private void Lift(Vector3 building)
    {
        var point = Camera.Main!.WorldToScreenPoint(building);
        Input.Feed.Finger(0, new(point.X, point.Y), isDown: true);
        _game.Pass(1);
        Input.Feed.Finger(0, new(point.X, point.Y), isDown: false);
        _game.Pass(0.2);
    }

    /// <summary>Creates a guild, whose leader the player then is, and opens its territory.</summary>
    private void EnterOwnTerritory()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 100_000);
        TestGame.Give(ResourceType.RT_Gem, 500);
        GuildSys.GetInstance().CreateGuild("Tidewater", "TIDE", languageType: 2, warFlagIndex: 0, notice: "");
        _game.Until(() => GuildSys.GetInstance().hasGuild);
        Territory.RequestLockEdit(true); // asks for the right to change the territory, which then opens
        _game.Until(() => SceneController.CurView == E_ViewStatus.GUILD_BUILDING && _game.IsShown("Btn_Building") && Territory.Buildings.Count == 1);
    }

    /// <summary>Opens the territory of the player's new guild, and builds the hall next to the core.</summary>
    private void BuildHall()
    {
        EnterOwnTerritory();
        Territory.RequestCreateBuilding(_hallKind, 25, 35); // the core begins at 25, 25 and is 10 cells long
        _game.Until(() => Territory.GetBuildingCount(_hallKind) == 1);
        _game.Clock.Pass(_constructionSeconds);
        _game.Until(() => Territory.GetBuilding(_hallId)!.Level == 1);
    }
}

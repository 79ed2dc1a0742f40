using MapMsg;
using Vantor.Game.Map;
using Vantor.Net;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.ChatFriend;
using Vantor.UI.Guild.Territory;
using Vantor.UI.Mall;
using Vantor.UI.SimplePlayerInfo;
using Vantor.UI.WorldMap;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the menus that open when a unit on the world map is tapped. A tap also sends the player's island to the unit.</summary>
public sealed class MenuTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public MenuTests()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => Map.isEnter);
        _game.Pass(1);
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    private static HomeData Own => (HomeData)Map.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Duel_starts_in_the_menu_and_returns_to_the_map()
    {
        Tap(Nearest(isOpenForDuels: false));
        Assert.False(_game.IsShown("FuncBtn_Attack"));

        Tap(Nearest(isOpenForDuels: true));
        _game.Press("FuncBtn_Attack");
        _game.Press("Btn_Ok");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the duel");
        _game.Until(() => _game.IsShown("Button_Quit"), "its end");
        _game.Press("Button_Quit");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && Map.isEnter, "the map");
        _game.Pass(2); // until the clouds have opened
        Tap(Nearest(isOpenForDuels: true));
        Assert.True(_game.IsShown("FuncBtn_Attack"));

        _game.Press(Key.Escape); // closes the menu without a question
        _game.Pass(1);
        Assert.False(_game.IsShown("FuncBtn_Attack"));
        Assert.False(_game.IsShown("Btn_Ok"));
    }

    [Fact]
    public void Menu_closes_if_the_challenged_player_is_fighting()
    {
        const int targetIsBusyText = 310005;
        var messages = new List<int>();
        using var toasts = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (message, _) => messages.Add(message));
        var other = Homes.Where(static home => home.role.isPVP).MaxBy(Distance)!;
        Tap(other);
        _game.Press("FuncBtn_Attack");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("FuncBtn_Cancel"), "the way there");

        other.s_status = EM_PLAYER_CASTLE_STATUS.EAtkMonster;
        _game.Until(() => !_game.IsShown("FuncBtn_Cancel"), "the arrival");
        _game.Until(() => messages.Contains(targetIsBusyText), "the message");
        Assert.Equal(E_ViewStatus.WORLD, SceneController.CurView);

        static int Distance(HomeData home) => Math.Abs(home.cellPos.x - Own.cellPos.x) + Math.Abs(home.cellPos.y - Own.cellPos.y);
    }

    [Fact]
    public void Player_open_for_duels_cannot_open_menus_of_other_islands()
    {
        Tap(Own);
        _game.Press("FuncBtn_PK");
        _game.Press("Btn_Ok");
        _game.Until(static () => Own.role.isPVP);
        _game.Pass(1);
        Tap(Nearest(isOpenForDuels: true));
        Assert.False(_game.IsShown("FuncBtn_View"));
        _game.Press("Btn_Cancel"); // the button "End duels" of the dialog that opens instead of the menu
        _game.Until(static () => !Own.role.isPVP);
        _game.Pass(1);
        Tap(Nearest(isOpenForDuels: true));
        Assert.True(_game.IsShown("FuncBtn_View"));
    }

    [Fact]
    public void Duels_can_be_switched_off_on_the_island()
    {
        PlayerSys.GetInstance().GetPlayerData().Level = 6; // from this level on, the world map is open
        MainMapSys.GetInstance().RequestMapPVP(isOn: true);
        _game.Until(static () => Own.role.isPVP);
        SceneController.singleton.EnterHome();
        _game.Pass(3);
        _game.Press("Btn_World");
        _game.Press("Btn_Cancel"); // the button "End duels" of the dialog that opens instead of the map
        _game.Until(static () => !Own.role.isPVP);
        _game.Pass(1);
        _game.Press("Btn_World");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && Map.isEnter, "the sea");
    }

    [Fact]
    public void Player_open_for_duels_is_challenged()
    {
        Tap(Own);
        _game.Press("FuncBtn_PK");
        _game.Press("Btn_Ok");
        _game.Server!.Game.AreSimulatedPlayersActive = true;
        _game.Pass(45);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "a challenger");
        _game.Until(() => _game.IsShown("Button_Quit"), "its end");
        for (var i = 0; i < 10; i++) // challengers wait until the result is closed
        {
            _game.Clock.Pass(60);
            _game.Pass(1);
        }
        _game.Press("Button_Quit");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD, "the map");
        _game.Pass(45);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the next challenger");
    }

    [Fact]
    public void Simulated_players_are_absent_on_another_server()
    {
        var server = _game.Server!.Game;
        server.AreSimulatedPlayersActive = true;
        Assert.Equal((true, true), HasSimulatedPlayers());
        NetManager.GetInstance().SendMessage_ProtoBuf(new LoginMsg.MSG_REQUEST_CHANGE_SERVER { ServerId = 2 });
        _game.Pass(1);
        Assert.Equal((false, false), HasSimulatedPlayers());

        // Whether there are simulated players who hear what the player says on the map, and any who would come for a duel.
        (bool Listeners, bool Challengers) HasSimulatedPlayers() => (server.Map.FindNearby(Own.id).Any(), server.Map.SendChallenger(server.Find(Own.id)!) != null);
    }

    [Fact]
    public void Player_choosing_a_raid_target_is_not_challenged()
    {
        var battle = BattleScheduler.singleton;
        Tap(Own);
        _game.Press("FuncBtn_PK");
        _game.Press("Btn_Ok");
        _game.Server!.Game.AreSimulatedPlayersActive = true;
        MapView.GetInstance().LoadingSet(() => battle.RequestBattle(E_CombatType.Plunder)); // requests the raid after a second, behind clouds
        for (var i = 0; i < 4; i++)
        {
            _game.Until(() => battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "an opponent");
            _game.Pass(25);
            Assert.Equal(E_CombatType.Plunder, battle.comp_DataMgr!.eCombatType);
            battle.RequestBattle_ChangeTarget();
        }
    }

    [Fact]
    public void Other_players_can_be_visited_messaged_and_sent_stickers()
    {
        ReachLevelEight();
        Tap(Nearest(isOpenForDuels: false));
        _game.Press("FuncBtn_View");
        _game.Until(static () => UIMgr.instance.PanelOpened<SimplePlayerInfoPanel>());
        _game.Press("Btn_Home");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.VISITOR, "the visit");
        _game.Pass(3);
        _game.Press("VisitorPanel(Clone)/Btn_Close");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && Map.isEnter, "the sea");
        _game.Pass(3);
        Assert.False(Scene.Find("innerCity") is var ground && ground != null && ground.ActiveInHierarchy); // the visited island would cover the map
        Tap(Nearest(isOpenForDuels: true));
        _game.Press("FuncBtn_Conversation");
        _game.Until(static () => UIMgr.instance.PanelOpened<ChatFriendPanel>());
        UIMgr.instance.CloseAll();

        Tap(Own);
        _game.Press("FuncBtn_Expression");
        _game.Press("WorldSelectEmojiItem(Clone)/Emoji");
        _game.Until(static () => BubbleOf(Own) != null, "the player's speech bubble");
        Assert.True(_game.IsShown("GO_BR"), "the bars of the main screen are shown again");
        _game.Until(static () => Homes.Any(static home => home.id != Own.id && BubbleOf(home) != null), "an answer");
        _game.Until(static () => BubbleOf(Own) == null, "the end of the player's speech bubble");
    }

    [Fact]
    public void Buttons_stay_under_the_finger_while_the_island_sails()
    {
        var distanceOfTenSeconds = new Vector3(-2500, 0, 1500);
        WorldMapSystem.Instance.RequestMoveToTargetPos(Map.GetServerWorldPosByClientWorldPos(Own.worldPos + distanceOfTenSeconds), client_ret_arg: 0); // 0: nothing to do at the arrival
        var other = Nearest(isOpenForDuels: true);
        Map.LocatePosByClientPos(other.worldPos - new Vector3(500, 0, 0)); // the other island is near the edge, so the camera moves towards it
        _game.Pass(2);
        _game.Touch(other.worldPos);
        _game.Pass(0.1);
        var (menu, home) = (FindMenu(), Own.worldPos);
        _game.Pass(3);
        Assert.NotEqual(home, Own.worldPos);
        Assert.InRange(Vector2.Distance(menu, FindMenu()), 0, 0.5f);

        static Vector2 FindMenu() => ((RectTransform)Scene.FindAll<WorldFunctionUI>().Single().Transform).AnchoredPosition;
    }

    /// <summary>The player's island approaches the other unit from different sides. It starts x and y cells away.</summary>
    [Theory]
    [InlineData(EUnitType.Home, 4, 4)]
    [InlineData(EUnitType.Home, 4, 0)]
    [InlineData(EUnitType.Home, 0, 4)]
    [InlineData(EUnitType.Home, -4, 0)]
    [InlineData(EUnitType.Home, 0, -4)]
    [InlineData(EUnitType.LordGuardMonster, 4, 0)] // its name is only shown in the menu, not on the map
    [InlineData(EUnitType.LordGuardMonster, 0, 4)]
    [InlineData(EUnitType.LordGuardMonster, -4, 0)]
    public void Menu_buttons_name_and_own_island_do_not_overlap(EUnitType kind, int x, int y)
    {
        // The least distances from the middle of the player's island, and between the middles of two buttons, in points.
        const float island = 75;
        const float button = 62;
        ReachLevelEight();
        _game.Until(() => Map.data.homeLayerData.GetUnitDatas(kind).Any());
        var other = kind == EUnitType.Home ? Nearest(isOpenForDuels: true) : Map.data.homeLayerData.GetUnitDatas(kind).First();
        var position = Map.GetServerWorldPosByHomePos(other.cellPos + (x, y));
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_MAP_JUMP { TargetPoint = new() { X = position.x, Y = position.y } });
        _game.Pass(3);
        Tap(other);
        _game.Pass(5); // until the player's island is beside the other unit
        var own = UIMgr.instance.GetUIPosition(Own.worldPos);
        var buttons = Scene.FindAll<WorldFunctionBtn>().ConvertAll(static element => (RectTransform)element.Transform)
            .ConvertAll(static element => UIMgr.instance.GetUIPositionByScreenPos(element.ToScreen(element.Rect.Center)));
        Assert.Equal(3, buttons.Count);
        Assert.All(buttons, position => Assert.True(Vector2.Distance(position, own) > island, $"{position} lies over {own}"));
        Assert.All(buttons, position => Assert.Single(buttons, near => Vector2.Distance(near, position) < button));

        var plate = (RectTransform)Scene.Find("GO_Name")!.Transform;
        var name = AreaAround(UIMgr.instance.GetUIPositionByScreenPos(plate.ToScreen(plate.Rect.Center)), plate.Size);
        // The area of a button includes the caption below it.
        Assert.All(buttons, position => Assert.False(name.Overlaps(AreaAround(position - new Vector2(0, 10), new(button, button + 20))), $"{name} touches the button at {position}"));
        Assert.False(name.Overlaps(AreaAround(own, new(120, 80))), $"{name} lies over {own}");

        static Rect AreaAround(Vector2 middle, Vector2 size) => new(middle.X - (size.X / 2), middle.Y - (size.Y / 2), size.X, size.Y);
    }

    [Fact]
    public void World_map_releases_the_camera_when_left()
    {
        var distanceOfTenSeconds = new Vector3(-2500, 0, 1500);
        WorldMapSystem.Instance.RequestMoveToTargetPos(Map.GetServerWorldPosByClientWorldPos(Own.worldPos + distanceOfTenSeconds), client_ret_arg: 0); // 0: nothing to do at the arrival
        Tap(Nearest(isOpenForDuels: true));
        SceneController.singleton.Back();
        _game.Until(static () => !Map.isEnter, "the island");
        var (cameraTarget, home) = (WorldMapCameraImpl.GetInstance().cameraCtrl.targetAiming.Position, Own.worldPos);
        _game.Pass(1);
        Assert.NotEqual(home, Own.worldPos);
        Assert.Equal(cameraTarget, WorldMapCameraImpl.GetInstance().cameraCtrl.targetAiming.Position);
    }

    [Fact]
    public void Camera_follows_a_jump_from_an_open_menu()
    {
        Tap(Nearest(isOpenForDuels: true));
        _game.Pass(2);
        var person = Map.data.homeLayerData.GetUnitDatas(EUnitType.NormalNpc).MaxBy(static person => Vector3.Distance(person.worldPos, Own.worldPos))!;
        WorldMapSystem.Instance.RequestTransfer(Map.GetServerWorldPosByClientWorldPos(person.worldPos), EPathSource.ToTransferNpc, ((NormalNpcData)person).npcId);
        _game.Until(() => Vector3.Distance(person.worldPos, Own.worldPos) < 1000, "the jump");
        _game.Pass(4);
        Assert.InRange(Vector3.Distance(WorldMapCameraImpl.GetInstance().cameraCtrl.target.Position, Own.worldPos), 0, 1000);
    }

    [Fact]
    public void Islands_at_the_same_place_are_chosen_from_a_list()
    {
        var (one, other) = (Nearest(isOpenForDuels: true), Nearest(isOpenForDuels: false));
        var tap = new GestureInfo { unitType = EUnitType.Home, id = one.id, worldPos = one.worldPos };
        tap.cellUnits.UnionWith([(one.id, EUnitType.Home), (other.id, EUnitType.Home)]);
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_WorldMap_Gesture_Event, 0, tap);
        _game.Pass(0.5);
        Assert.True(_game.IsShown("FuncBtn_Attack"), "the first is chosen at once");

        _game.Press("Item1");
        _game.Pass(0.5);
        Assert.Contains(other.role.name, _game.TextOf("GO_Name"));
        Assert.True(_game.IsShown("Item0"), "the list stays");
        Tap(Own);
        Assert.False(_game.IsShown("Item0"));
    }

    /// <summary>The buttons become active at the level at which a guide sends the player to the world map.</summary>
    [Fact]
    public void Menu_buttons_are_grey_for_newcomers()
    {
        const uint callToSea = 3024; // the guide
        const int lampKeeper = 2021; // an NPC
        var guide = SchemeTable.Read<GuideTypeList>()._List.Values.SelectMany(static guides => guides._List).Single(static guide => guide.GuideId == callToSea);
        _game.Until(static () => Map.data.homeLayerData.GetUnitDatas(EUnitType.LordMonster).Any(), "a lord");
        var lord = Map.data.homeLayerData.GetUnitDatas(EUnitType.LordMonster).First();
        var (monster, person) = (new Function_Monster(), new Function_NPC());
        monster.InitData(OpenSource.Click, lord.uType, lord.id);
        person.InitData(OpenSource.OtherUI, lampKeeper);
        Assert.Equal((true, true), (IsGrey(monster, WorldBtnType.Attack), IsGrey(person, WorldBtnType.View)));
        _game.ReachLevel(guide.ValueList[0]); // the level at which the guide begins
        Assert.Equal((false, false), (IsGrey(monster, WorldBtnType.Attack), IsGrey(person, WorldBtnType.View)));

        static bool IsGrey(Function_Base menu, WorldBtnType button) => menu.showBtns.Single(shown => shown.btnType == button).isGray?.Invoke() == true;
    }

    [Fact]
    public void Npc_of_the_town_shop_opens_the_mall()
    {
        const int shop = 2007;
        _game.ReachLevel(6); // at this level, the world map and the mall are open, but not yet the town shop
        Tap(FindNpc(shop));
        _game.Press("FuncBtn_Buy");
        _game.Until(static () => UIMgr.instance.PanelOpened<MallPanel>());
    }

    [Fact]
    public void Npc_without_a_feature_can_talk()
    {
        const int skyGate = 801;
        Tap(FindNpc(skyGate));
        _game.Press("FuncBtn_Conversation");
        _game.Until(() => _game.IsShown("Text_Dialogue") && _game.TextOf("Text_Dialogue") != "");
    }

    [Fact]
    public void Island_sails_to_decorations_as_to_open_water()
    {
        var rocks = Scene.FindAll<Vantor.Game.WorldMap.OpenWater>().Select(static sea => sea.Transform).SelectMany(static sea => Enumerable.Range(0, sea.ChildCount).Select(sea.Child))
            .Where(static decoration => decoration.Name == "Rocks").OrderBy(static decoration => Vector3.Distance(decoration.Position, Own.worldPos)).First(decoration =>
            {
                Map.LocatePosByClientPos(decoration.Position);
                _game.Pass(2);
                return decoration.LocalScale.X == 1; // hidden rocks have the scale 0
            });
        _game.Touch(rocks.Position);
        _game.Until(static () => Own.state == EUnitState.Move);
    }

    [Fact]
    public void Guild_building_opens_its_information()
    {
        var (x, y) = (_game.Server!.Game.Map.Territories.First().GuildPoint.X, _game.Server.Game.Map.Territories.First().GuildPoint.Y);
        Map.LocateHomePosByTruePos(new(x, y));
        _game.Until(static () => Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).Any());
        _game.Pass(2);
        _game.Touch(Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).First().worldPos);
        _game.Pass(1);
        _game.Press("Btn_Upgrade");
        _game.Until(static () => UIMgr.instance.PanelOpened<GuildBuildingInfoPanel>());
    }

    [Fact]
    public void Guild_buttons_stay_in_place_while_the_island_sails()
    {
        var site = _game.Server!.Game.Map.Territories.First().GuildPoint;
        Map.LocateHomePosByTruePos(new(site.X, site.Y));
        _game.Until(static () => Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).Any());
        var land = Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).First().worldPos;
        var below = Map.GetServerWorldPosByClientWorldPos(land - new Vector3(430, 0, 800));
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_MAP_JUMP { TargetPoint = new() { X = below.x, Y = below.y } });
        _game.Pass(4);
        WorldMapSystem.Instance.RequestMoveToTargetPos(Map.GetServerWorldPosByClientWorldPos(Own.worldPos + new Vector3(0, 0, 2500)), client_ret_arg: 0); // 0: nothing to do at the arrival
        _game.Pass(2);
        _game.Touch(land);
        _game.Pass(0.1);
        var (button, home) = (FindButton(), Own.worldPos);
        _game.Pass(2);
        Assert.NotEqual(home, Own.worldPos);
        Assert.InRange(Vector2.Distance(button, FindButton()), 0, 1);

        static Vector2 FindButton() => ((RectTransform)Scene.Find("Btn_Upgrade")!.Transform).ToScreen(default);
    }

    private static UnitData FindNpc(int npc) => Map.logic.homeLayerLogic.GetUnitDataByNpcId(npc)!;

    private static IEnumerable<HomeData> Homes => Map.data.homeLayerData.GetUnitDatas(EUnitType.Home).Cast<HomeData>();

    private static UnitView? ViewOf(UnitData unit) => Map.logic.homeLayerLogic.GetUnitLogic(unit.uType, unit.id)!.view;

    private static HUD_Base? BubbleOf(HomeData home) => ViewOf(home) is var view && view != null ? view.GetHUD(HUDType.ChatBubble) : null;

    /// <summary>Returns the nearest other island whose player accepts duels or, if <paramref name="isOpenForDuels"/> is false, doesn't.</summary>
    private static HomeData Nearest(bool isOpenForDuels) => Homes
        .Where(home => home.id != Own.id && home.role.isPVP == isOpenForDuels)
        .MinBy(static home => System.Numerics.Vector3.Distance(home.worldPos, Own.worldPos))!;

    /// <summary>Raises the player to level 8, which the chat and the shops need.</summary>
    private void ReachLevelEight()
    {
        _game.Server!.Game.GiveItem(Own.id, -(int)ResourceType.RT_AccountExp, 1_600);
        _game.Until(static () => PlayerSys.GetInstance().GetPlayerData().Level >= 8);
        _game.Pass(6);
        _game.ClosePanels(); // closes the panels that announce new levels
    }

    private void Tap(UnitData unit)
    {
        Map.LocatePosByClientPos(unit.worldPos);
        _game.Pass(2);
        _game.Until(() => ViewOf(unit) is var view && view != null && view.GetViewGo(EViewGo.Island) != null, "the island");
        _game.Touch(unit.worldPos);
        _game.Pass(0.7);
    }
}

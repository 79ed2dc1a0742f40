using GuildMsg;
using MapMsg;
using Vantor.Game.Map;
using Vantor.Net;
using Vantor.Sys.Chat;
using Vantor.Sys.WorldMap.Data;
using Vantor.Tests.Core;
using Vantor.UI.ChatFriend;
using Vantor.UI.Guild.Territory;
using Vantor.UI.Mail;
using Vantor.UI.Mall;
using Vantor.UI.SimplePlayerInfo;
using Vantor.UI.WorldMap;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the menus that open when a unit on the world map is tapped. A tap also sends the player's island to the unit.</summary>
public sealed class MenuTests : IDisposable
{
    /// <summary>The way to a place that the player's island reaches after 10 seconds.</summary>
    private static readonly Vector3 _longWay = new(-2500, 0, 1500);

    private readonly TestGame _game = TestGame.Playing();

    public MenuTests()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => Map.isEnter);
        _game.Pass(1);
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    private static HomeData OwnIsland => (HomeData)Map.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Duel_starts_in_the_menu_and_returns_to_the_map()
    {
        _game.Tap(FindNearestIsland(acceptsDuels: false));
        Assert.False(_game.IsShown("FuncBtn_Attack"));

        _game.Tap(FindNearestIsland(acceptsDuels: true));
        _game.Press("FuncBtn_Attack");
        _game.Press("Btn_Ok");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the duel");
        _game.Until(() => _game.IsShown("Button_Quit"), "the end of the duel");
        _game.Press("Button_Quit");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && Map.isEnter, "the world map");
        _game.Pass(2); // until the clouds have opened
        _game.Tap(FindNearestIsland(acceptsDuels: true));
        Assert.True(_game.IsShown("FuncBtn_Attack"));
        _game.Until(static () => OwnIsland.state == EUnitState.Idle, "the arrival");
        _game.Touch(FreeWater.FindNear(Map, OwnIsland.worldPos)); // only closes the menu
        _game.Pass(0.5);
        Assert.Equal((false, EUnitState.Idle), (_game.IsShown("FuncBtn_Attack"), OwnIsland.state));

        _game.Tap(FindNearestIsland(acceptsDuels: true));
        _game.Press(Key.Escape); // closes the menu, and doesn't ask whether to leave the game
        _game.Pass(1);
        Assert.False(_game.IsShown("FuncBtn_Attack"));
        Assert.False(_game.IsShown("Btn_Ok"));

        UIMgr.instance.OpenPanel<WorldSelectEmojiUI>();
        _game.Pass(1);
        _game.Press(Key.Escape); // closes the stickers
        _game.Pass(1);
        Assert.Equal((false, false), (_game.IsShown("Btn_EmojiList"), _game.IsShown("Btn_Ok")));
    }

    [Fact]
    public void Menu_closes_if_the_challenged_player_is_fighting()
    {
        const int targetIsBusyText = 310005;
        var messages = new List<int>();
        using var subscription = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (message, _) => messages.Add(message));
        var other = Islands.Where(static island => island.role.isPVP).MaxBy(Distance)!; // the farthest one, so that sailing there takes time
        _game.Tap(other);
        _game.Press("FuncBtn_Attack");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("FuncBtn_Cancel"), "the way to the other island");

        other.s_status = EM_PLAYER_CASTLE_STATUS.EAtkMonster; // meanwhile, the other player has begun to fight
        _game.Until(() => !_game.IsShown("FuncBtn_Cancel"), "the arrival");
        _game.Until(() => messages.Contains(targetIsBusyText), "the message");
        Assert.Equal(E_ViewStatus.WORLD, SceneController.CurView);

        static int Distance(HomeData island) => Math.Abs(island.cellPos.x - OwnIsland.cellPos.x) + Math.Abs(island.cellPos.y - OwnIsland.cellPos.y);
    }

    [Fact]
    public void Click_hits_no_water_if_the_menu_closes_because_its_island_leaves()
    {
        var other = FindNearestIsland(acceptsDuels: true);
        _game.Tap(other);
        _game.Until(static () => OwnIsland.state == EUnitState.Idle, "the arrival");
        var point = Finger.MiddleOf((RectTransform)Scene.Find("FuncBtn_View")!.Transform);
        MainMapSys.GetInstance().RemoveIsland(other.id);
        _game.Pass(0.1);
        Assert.False(_game.IsShown("FuncBtn_View"));
        Finger.Touch(_game, point);
        _game.Pass(0.5);
        Assert.Equal(EUnitState.Idle, OwnIsland.state);
    }

    [Fact]
    public void Team_member_can_challenge_another_player()
    {
        TeamController.singleton.CreateTeam(1, new SimpleMemberInfo { userId = OwnIsland.id });
        _game.Tap(FindNearestIsland(acceptsDuels: true));
        _game.Press("FuncBtn_Attack");
        _game.Until(() => _game.IsShown("Btn_Ok"), "the question whether to challenge the other player");
    }

    [Fact]
    public void Player_who_accepts_duels_cannot_open_menus_of_other_islands()
    {
        _game.Tap(OwnIsland);
        _game.Press("FuncBtn_PK");
        _game.Press("Btn_Close"); // closes the question whether to accept duels
        _game.Pass(0.5);
        Assert.False(OwnIsland.role.isPVP);
        _game.Press("FuncBtn_PK");
        _game.Press("Btn_Ok");
        _game.Until(static () => OwnIsland.role.isPVP);
        _game.Pass(1);
        Assert.True(ViewOf(OwnIsland)!.GetHUD(HUDType.PkFlag) != null);
        Assert.False(_game.IsShown("GO_NormalShow")); // buttons for other features
        _game.Tap(FindNearestIsland(acceptsDuels: true));
        Assert.False(_game.IsShown("FuncBtn_View"));
        _game.Press("Btn_Cancel"); // the button "Refuse duels" of the dialog that opens instead of the menu
        _game.Until(static () => !OwnIsland.role.isPVP);
        _game.Pass(1);
        Assert.True(_game.IsShown("GO_NormalShow"));
        _game.Tap(FindNearestIsland(acceptsDuels: true));
        Assert.True(_game.IsShown("FuncBtn_View"));

        MainMapSys.GetInstance().RequestMapPVP(isOn: true);
        _game.Until(static () => OwnIsland.role.isPVP);
        _game.Tap(OwnIsland);
        _game.Press("FuncBtn_Cancel"); // the button "Refuse duels" in the menu of the player's island
        _game.Until(static () => !OwnIsland.role.isPVP);
    }

    [Fact]
    public void Duels_can_be_switched_off_on_the_island()
    {
        PlayerSys.GetInstance().GetPlayerData().Level = 6; // at this level, the world map is open
        MainMapSys.GetInstance().RequestMapPVP(isOn: true);
        _game.Until(static () => OwnIsland.role.isPVP);
        SceneController.singleton.EnterHome();
        _game.Pass(3);
        _game.Press("Btn_World");
        _game.Press("Btn_Cancel"); // the button "Refuse duels" of the dialog that opens instead of the map
        _game.Until(static () => !OwnIsland.role.isPVP);
        _game.Pass(1);
        _game.Press("Btn_World");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && Map.isEnter, "the world map");
    }

    [Fact]
    public void Player_who_accepts_duels_is_challenged()
    {
        _game.Tap(OwnIsland);
        _game.Press("FuncBtn_PK");
        _game.Press("Btn_Ok");
        _game.Server!.Game.AreSimulatedPlayersActive = true;
        _game.Pass(45);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the first duel");
        _game.Until(() => _game.IsShown("Button_Quit"), "the end of the duel");
        for (var minute = 0; minute < 10; minute++) // no challenger comes while the result is shown
        {
            _game.Clock.Pass(60);
            _game.Pass(1);
        }
        _game.Press("Button_Quit");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD, "the world map");
        _game.Pass(2);
        UIMgr.instance.OpenPanel<MailListPanel>(); // hides the map, but not the next duel
        _game.Pass(43);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the next duel");
        Assert.False(UIMgr.instance.PanelOpened<MailListPanel>());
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

        // Whether simulated players read what the player writes to players nearby, and whether one of them comes for a duel.
        (bool Listeners, bool Challengers) HasSimulatedPlayers() => (server.Map.FindNearby(OwnIsland.id).Any(), server.Map.SendChallenger(server.Find(OwnIsland.id)!) != null);
    }

    [Fact]
    public void Player_choosing_a_raid_target_is_not_challenged()
    {
        var battle = BattleScheduler.singleton;
        _game.Tap(OwnIsland);
        _game.Press("FuncBtn_PK");
        _game.Press("Btn_Ok");
        _game.Server!.Game.AreSimulatedPlayersActive = true;
        MapView.GetInstance().LoadingSet(() => battle.RequestBattle(E_CombatType.Plunder)); // requests a raid after a second, behind clouds
        for (var i = 0; i < 4; i++)
        {
            _game.Until(() => battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "the choice of an opponent");
            _game.Pass(25);
            Assert.Equal(E_CombatType.Plunder, battle.comp_DataMgr!.eCombatType);
            battle.RequestBattle_ChangeTarget();
        }
    }

    [Fact]
    public void Other_players_can_be_visited_messaged_and_sent_stickers()
    {
        ReachLevelEight();
        _game.Tap(FindNearestIsland(acceptsDuels: false));
        _game.Press("FuncBtn_View");
        _game.Until(static () => UIMgr.instance.PanelOpened<SimplePlayerInfoPanel>());
        _game.Press("Btn_Home");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.VISITOR, "the visit");
        _game.Pass(3);
        _game.Press("VisitorPanel(Clone)/Btn_Close");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && Map.isEnter, "the world map");
        _game.Pass(3);
        Assert.False(Scene.Find("innerCity") is var ground && ground != null && ground.ActiveInHierarchy); // the visited island would cover the map
        var other = FindNearestIsland(acceptsDuels: true);
        _game.Tap(other);
        _game.Press("FuncBtn_Conversation");
        _game.Until(static () => UIMgr.instance.PanelOpened<ChatFriendPanel>());
        _game.Type("InputField", "Hello");
        _game.Press("Btn_Send");
        _game.Until(() => ChatSys.GetInstance().GetChannelData_UI((int)ChannelType.PrivateChat, other.id)?.msgList.Count > 0, "the message");
        UIMgr.instance.CloseAll();

        _game.Tap(OwnIsland);
        _game.Press("FuncBtn_Expression");
        _game.Press("WorldSelectEmojiItem(Clone)/Emoji"); // ignored, because it can be the second click of a double click
        _game.Pass(0.5);
        _game.Press("WorldSelectEmojiItem(Clone)/Emoji");
        _game.Until(static () => BubbleOf(OwnIsland) != null, "the player's speech bubble");
        Assert.True(_game.IsShown("GO_BR"), "the bars of the main screen are shown again");
        _game.Until(static () => Islands.Any(static island => island.id != OwnIsland.id && BubbleOf(island) != null), "an answer");
        _game.Until(static () => BubbleOf(OwnIsland) == null, "the end of the player's speech bubble");
    }

    [Fact]
    public void Buttons_stay_under_the_finger_while_the_island_sails()
    {
        Sail(_longWay);
        var other = FindNearestIsland(acceptsDuels: true);
        // The other island is near the edge of the screen, so the camera moves towards the island when its menu opens.
        Map.LocatePosByClientPos(other.worldPos - new Vector3(500, 0, 0));
        _game.Pass(2);
        _game.Touch(other.worldPos);
        _game.Pass(0.1);
        var (menuPosition, islandPosition) = (GetMenuPosition(), OwnIsland.worldPos);
        _game.Pass(3);
        Assert.NotEqual(islandPosition, OwnIsland.worldPos);
        Assert.InRange(Vector2.Distance(menuPosition, GetMenuPosition()), 0, 0.5f);

        _game.Press(Key.Escape);
        Sail(_longWay);
        _game.Pass(3);
        Assert.InRange(Vector3.Distance(WorldMapCameraImpl.GetInstance().cameraCtrl.target.Position, OwnIsland.worldPos), 0, 300); // the camera follows the island again

        static Vector2 GetMenuPosition() => ((RectTransform)Scene.FindAll<WorldFunctionUI>().Single().Transform).AnchoredPosition;
    }

    /// <summary>The player's island approaches the other unit from different sides. It starts x and y cells away.</summary>
    /// <param name="distanceFromCenter">How far the unit is above the centre of the screen when it is tapped.</param>
    [Theory]
    [InlineData(EUnitType.Home, 4, 4, 0)]
    [InlineData(EUnitType.Home, 4, 0, 0)]
    [InlineData(EUnitType.Home, 0, 4, 0)]
    [InlineData(EUnitType.Home, -4, 0, 0)]
    [InlineData(EUnitType.Home, 0, -4, 0)]
    [InlineData(EUnitType.LordGuardMonster, 4, 0, 0)]
    [InlineData(EUnitType.LordGuardMonster, 0, 4, 0)]
    [InlineData(EUnitType.LordGuardMonster, -4, 0, 0)]
    [InlineData(EUnitType.LordGuardMonster, 4, 0, 550)]
    [InlineData(EUnitType.LordGuardMonster, 0, -4, 550)]
    public void Parts_of_a_menu_cover_neither_each_other_nor_the_players_island(EUnitType kind, int x, int y, float distanceFromCenter)
    {
        const float minIslandDistance = 75; // between the middles of a button and the player's island
        const float buttonSize = 62;
        const float captionHeight = 20; // below each button
        ReachLevelEight();
        _game.Until(() => Map.data.homeLayerData.GetUnitDatas(kind).Any());
        var other = kind == EUnitType.Home ? FindNearestIsland(acceptsDuels: true) : Map.data.homeLayerData.GetUnitDatas(kind).First();
        var start = Map.GetServerWorldPosByHomePos(other.cellPos + (x, y));
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_MAP_JUMP { TargetPoint = new() { X = start.x, Y = start.y } });
        _game.Pass(3);
        _game.Tap(other, distanceFromCenter);
        _game.Pass(5); // until the player's island is beside the other unit
        var ownPosition = UIMgr.instance.GetUIPosition(OwnIsland.worldPos);
        var buttons = Scene.FindAll<WorldFunctionBtn>().ConvertAll(static element => (RectTransform)element.Transform)
            .ConvertAll(static element => UIMgr.instance.GetUIPositionByScreenPos(element.ToScreen(element.Rect.Center)));
        Assert.Equal(3, buttons.Count);
        Assert.All(buttons, position => Assert.True(Vector2.Distance(position, ownPosition) > minIslandDistance, $"{position} lies over {ownPosition}"));
        Assert.All(buttons, position => Assert.Single(buttons, button => Vector2.Distance(button, position) < buttonSize)); // only the button itself is so near

        var name = AssertNameBelongsTo(other);
        Assert.All(buttons, position => Assert.False(name.Overlaps(AreaWithCaption(position)), $"{name} touches the button at {position}"));

        static Rect AreaWithCaption(Vector2 button) => AreaAround(button - new Vector2(0, captionHeight / 2), new(buttonSize, buttonSize + captionHeight));
    }

    [Fact]
    public void Name_in_a_menu_avoids_the_players_island_after_a_long_jump()
    {
        const int hollowHill = 2001; // id of an NPC far away
        var npc = FindNpc(hollowHill);
        var below = Map.GetServerWorldPosByHomePos(npc.cellPos + (3, -3)); // on the screen
        WorldMapSystem.Instance.RequestTransfer(below, EPathSource.ToTransferNpc, hollowHill);
        _game.Until(() => _game.IsShown("GO_Name"), "the menu");
        _game.Pass(5); // until the camera has stopped
        AssertNameBelongsTo(npc);
    }

    [Fact]
    public void Leaving_the_world_map_stops_its_camera_and_plays_no_arrival_sound()
    {
        Sail(_longWay);
        _game.Tap(FindNearestIsland(acceptsDuels: true));
        SceneController.singleton.Back();
        _game.Until(static () => !Map.isEnter, "the island");
        var (cameraTarget, startPosition) = (WorldMapCameraImpl.GetInstance().cameraCtrl.targetAiming.Position, OwnIsland.worldPos);
        _game.Pass(1);
        Assert.NotEqual(startPosition, OwnIsland.worldPos);
        Assert.Equal(cameraTarget, WorldMapCameraImpl.GetInstance().cameraCtrl.targetAiming.Position);
        Assert.DoesNotContain("Island_Arrives", Sounds.Heard); // the island is still sailing
    }

    [Fact]
    public void Camera_follows_a_jump_from_an_open_menu()
    {
        _game.Tap(FindNearestIsland(acceptsDuels: true));
        _game.Pass(2);
        var npc = Map.data.homeLayerData.GetUnitDatas(EUnitType.NormalNpc).MaxBy(static npc => Vector3.Distance(npc.worldPos, OwnIsland.worldPos))!;
        WorldMapSystem.Instance.RequestTransfer(Map.GetServerWorldPosByClientWorldPos(npc.worldPos), EPathSource.ToTransferNpc, ((NormalNpcData)npc).npcId);
        _game.Until(() => Vector3.Distance(npc.worldPos, OwnIsland.worldPos) < 1000, "the jump");
        _game.Pass(4);
        Assert.InRange(Vector3.Distance(WorldMapCameraImpl.GetInstance().cameraCtrl.target.Position, OwnIsland.worldPos), 0, 1000);
    }

    [Fact]
    public void Islands_at_the_same_place_are_chosen_from_a_list()
    {
        var (first, second) = (FindNearestIsland(acceptsDuels: true), FindNearestIsland(acceptsDuels: false));
        var tap = new GestureInfo { unitType = EUnitType.Home, id = first.id, worldPos = first.worldPos };
        tap.cellUnits.UnionWith([(first.id, EUnitType.Home), (second.id, EUnitType.Home)]);
        TapBoth();
        _game.Press(Key.Escape);
        TapBoth();

        _game.Press("Item1");
        _game.Pass(0.5);
        Assert.Contains(second.role.name, _game.TextOf("GO_Name"));
        Assert.True(_game.IsShown("Item0"), "the list stays");
        _game.Tap(OwnIsland);
        Assert.False(_game.IsShown("Item0"));

        void TapBoth()
        {
            SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_WorldMap_Gesture_Event, 0, tap);
            _game.Pass(0.5);
            Assert.True(_game.IsShown("FuncBtn_Attack"), "the menu of the first island opens at once");
        }
    }

    /// <summary>The buttons become active at the level at which a guide of the tutorial sends the player to the world map.</summary>
    [Fact]
    public void Menu_buttons_are_grey_for_newcomers()
    {
        const uint callToSea = 3024; // id of the guide
        const int lampKeeper = 2021; // id of an NPC
        var guide = SchemeTable.Read<GuideTypeList>()._List.Values.SelectMany(static guides => guides._List).Single(static guide => guide.GuideId == callToSea);
        _game.Until(static () => Map.data.homeLayerData.GetUnitDatas(EUnitType.LordMonster).Any(), "a lord");
        var lord = Map.data.homeLayerData.GetUnitDatas(EUnitType.LordMonster).First();
        var (lordMenu, npcMenu) = (new Function_Monster(), new Function_NPC());
        lordMenu.InitData(OpenSource.Click, lord.uType, lord.id);
        npcMenu.InitData(OpenSource.OtherUI, lampKeeper);
        Assert.Equal((true, true), (IsGrey(lordMenu, WorldBtnType.Attack), IsGrey(npcMenu, WorldBtnType.View)));
        _game.ReachLevel(guide.ValueList[0]); // the level at which the guide begins
        Assert.Equal((false, false), (IsGrey(lordMenu, WorldBtnType.Attack), IsGrey(npcMenu, WorldBtnType.View)));

        static bool IsGrey(Function_Base menu, WorldBtnType button) => menu.showBtns.Single(shown => shown.btnType == button).isGray?.Invoke() == true;
    }

    [Fact]
    public void Npc_of_the_locked_town_shop_opens_the_mall()
    {
        const int shopkeeper = 2007; // id of the NPC
        _game.ReachLevel(6); // at this level, the world map and the mall are open, but not yet the town shop
        _game.Tap(FindNpc(shopkeeper));
        _game.Press("FuncBtn_Buy");
        _game.Until(static () => UIMgr.instance.PanelOpened<MallPanel>());
    }

    [Fact]
    public void Npc_without_a_feature_can_talk()
    {
        const int skyGate = 801; // id of the NPC
        _game.Tap(FindNpc(skyGate));
        _game.Press("FuncBtn_Conversation");
        _game.Until(() => _game.IsShown("Text_Dialogue") && _game.TextOf("Text_Dialogue") != "");
    }

    [Fact]
    public void Tap_on_a_decoration_sends_the_island_there()
    {
        var decorations = Scene.FindAll<Vantor.Game.WorldMap.OpenWater>().Select(static sea => sea.Transform)
            .SelectMany(static sea => Enumerable.Range(0, sea.ChildCount).Select(sea.Child));
        var rocks = decorations.Where(static decoration => decoration.Name == "Rocks")
            .OrderBy(static decoration => Vector3.Distance(decoration.Position, OwnIsland.worldPos)).First(IsVisible);
        _game.Touch(rocks.Position);
        _game.Until(static () => OwnIsland.state == EUnitState.Move);

        bool IsVisible(Transform decoration)
        {
            Map.LocatePosByClientPos(decoration.Position); // moves the camera there
            _game.Pass(2);
            return decoration.LocalScale.X == 1; // hidden rocks have the scale 0
        }
    }

    [Fact]
    public void Guild_building_opens_its_information()
    {
        _game.Touch(ShowTerritory());
        _game.Pass(1);
        Assert.False(AreMainButtonsShown()); // they could cover the building's buttons
        UIMgr.instance.OpenPanel<MailListPanel>();
        _game.Pass(1);
        UIMgr.instance.ClosePanel<MailListPanel>();
        _game.Pass(1);
        Assert.False(AreMainButtonsShown());
        _game.Press("Btn_Upgrade");
        _game.Until(static () => UIMgr.instance.PanelOpened<GuildBuildingInfoPanel>());
        Assert.True(AreMainButtonsShown());
        Assert.False(_game.IsShown("GuildBuildingInfoPanel(Clone)/Btn_Upgrade")); // only possible on the territory itself
    }

    [Fact]
    public void Guild_buttons_close_when_the_player_drags_the_map_away()
    {
        Sail(new Vector3(-2500, 0, 2500));
        _game.Pass(0.5);
        _game.Touch(ShowTerritory());
        _game.Pass(1);
        Assert.False(AreMainButtonsShown());
        for (var i = 0; i < 2; i++)
        {
            var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
            _game.Touch(middle - new Vector3(400, 0, 250), to: middle + new Vector3(300, 0, -250));
        }
        var end = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        _game.Pass(1);
        Assert.Equal((true, EUnitState.Move), (AreMainButtonsShown(), OwnIsland.state));
        Assert.InRange(Vector3.Distance(end, WorldMapCameraImpl.GetInstance().currentTargetPosition), 0, 10); // the camera doesn't return to the player's island
    }

    [Fact]
    public void Map_stays_in_place_if_the_tapped_guild_building_is_in_the_middle()
    {
        const int institute = 104; // the kind of building
        const int index = 2;
        var territory = _game.Server!.Game.Guilds.Find(1)!.TerritoryAt(0);
        territory.BuildData.Add(new BUILD_INFO { IndexId = index, BuildId = institute, Level = 1 });
        territory.LayoutData[0].Data.Add(new BUILD_POSITION { IndexId = index, X = 3, Y = 3 }); // far from the core
        ShowTerritory();
        var building = Map.GetGuildBuildingView(1, index)!.Position;
        Map.LocatePosByClientPos(building);
        _game.Pass(3);
        var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        _game.Touch(building);
        _game.Pass(1);
        Assert.False(AreMainButtonsShown());
        Assert.InRange(Vector3.Distance(middle, WorldMapCameraImpl.GetInstance().currentTargetPosition), 0, 30);
    }

    [Fact]
    public void Guild_buttons_stay_in_place_until_the_island_jumps()
    {
        const int shopkeeper = 2007; // id of an NPC
        var land = ShowTerritory();
        var below = Map.GetServerWorldPosByClientWorldPos(land - new Vector3(430, 0, 800));
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_MAP_JUMP { TargetPoint = new() { X = below.x, Y = below.y } });
        _game.Pass(4);
        Sail(new Vector3(0, 0, 2500));
        _game.Pass(2);
        _game.Touch(land);
        _game.Pass(0.1);
        var (button, startPosition) = (FindButton(), OwnIsland.worldPos);
        _game.Pass(2);
        Assert.NotEqual(startPosition, OwnIsland.worldPos);
        Assert.InRange(Vector2.Distance(button, FindButton()), 0, 1);
        WorldMapSystem.Instance.RequestTransfer(below, EPathSource.ToTransferNpc, shopkeeper);
        _game.Until(static () => Scene.Find("Btn_Upgrade") == null);

        static Vector2 FindButton() => ((RectTransform)Scene.Find("Btn_Upgrade")!.Transform).ToScreen(default);
    }

    private static bool AreMainButtonsShown() => Scene.Find("GO_BL")!.GetComponent<CanvasGroup>()!.TakesTouches;

    /// <summary>Moves the camera to the territory of a guild, and returns the position of its core.</summary>
    private Vector3 ShowTerritory()
    {
        var site = _game.Server!.Game.Map.Territories.First().GuildPoint;
        Map.LocateHomePosByTruePos(new(site.X, site.Y));
        _game.Until(static () => Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).Any());
        _game.Pass(2);
        return Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).First().worldPos;
    }

    /// <summary>Checks that the name in the open menu is nearer to its unit than to the player's island, and doesn't cover that island. Returns its area.</summary>
    private static Rect AssertNameBelongsTo(UnitData unit)
    {
        var control = (RectTransform)Scene.Find("GO_Name")!.Transform;
        var middle = UIMgr.instance.GetUIPositionByScreenPos(control.ToScreen(control.Rect.Center));
        var (name, ownPosition) = (AreaAround(middle, control.Size), UIMgr.instance.GetUIPosition(OwnIsland.worldPos));
        Assert.False(name.Overlaps(AreaAround(ownPosition, new(120, 80))), $"{name} lies over {ownPosition}");
        Assert.True(Vector2.Distance(middle, UIMgr.instance.GetUIPosition(unit.worldPos)) < Vector2.Distance(middle, ownPosition), $"{name} seems to belong to {ownPosition}");
        return name;
    }

    private static Rect AreaAround(Vector2 middle, Vector2 size) => new(middle.X - (size.X / 2), middle.Y - (size.Y / 2), size.X, size.Y);

    /// <summary>Makes the player's island sail away. Nothing happens when the island arrives.</summary>
    private static void Sail(Vector3 way) =>
        WorldMapSystem.Instance.RequestMoveToTargetPos(Map.GetServerWorldPosByClientWorldPos(OwnIsland.worldPos + way), client_ret_arg: 0);

    private static UnitData FindNpc(int npc) => Map.logic.homeLayerLogic.GetUnitDataByNpcId(npc)!;

    private static IEnumerable<HomeData> Islands => Map.data.homeLayerData.GetUnitDatas(EUnitType.Home).Cast<HomeData>();

    private static UnitView? ViewOf(UnitData unit) => Map.logic.homeLayerLogic.GetUnitLogic(unit.uType, unit.id)!.view;

    private static HUD_Base? BubbleOf(HomeData island) => ViewOf(island) is var view && view != null ? view.GetHUD(HUDType.ChatBubble) : null;

    private static HomeData FindNearestIsland(bool acceptsDuels) => Islands
        .Where(island => island.id != OwnIsland.id && island.role.isPVP == acceptsDuels)
        .MinBy(static island => System.Numerics.Vector3.Distance(island.worldPos, OwnIsland.worldPos))!;

    /// <summary>Raises the player to level 8, which the chat and the shops need.</summary>
    private void ReachLevelEight()
    {
        _game.Server!.Game.GiveItem(OwnIsland.id, -(int)ResourceType.RT_AccountExp, 1_600);
        _game.Until(static () => PlayerSys.GetInstance().GetPlayerData().Level >= 8);
        _game.Pass(6);
        _game.ClosePanels(); // closes the panels that announce new levels
    }
}

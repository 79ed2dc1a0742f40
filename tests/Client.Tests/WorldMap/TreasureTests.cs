using MapMsg;
using TreasureMsg;
using Vantor.BattleEngine;
using Vantor.Net;
using Vantor.Sys.Item;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.CommonDialogBox;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests treasures: a treasure map leads the player to a small island, where the player digs.</summary>
public sealed class TreasureTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public TreasureTests()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 1_000_000);
        _game.Pass(6);
        UIMgr.instance.CloseAll(); // closes the panels that announce new levels
        EnterMap();
    }

    private static MainMapSys MapSystem => MainMapSys.GetInstance();

    /// <summary>The island with the treasure; null if there is none.</summary>
    private static TreasureNpcData? TreasureIsland => MapSystem.map!.data.homeLayerData.GetUnitDatas(EUnitType.TreasureNpc).OfType<TreasureNpcData>().SingleOrDefault();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Treasure_island_stays_until_the_player_digs()
    {
        OpenTreasureMaps();
        Assert.Equal("Left today: 3/3", _game.TextOf("Text_PrimaryTimes"));
        _game.Press("Item_Primary");
        Assert.True(_game.IsShown("RewardTipBg"));
        _game.Press(Key.Escape); // closes only the tip with the rewards
        Assert.False(_game.IsShown("RewardTipBg"));
        _game.Press("Btn_Primary");
        _game.Pass(1);
        _game.Press("Btn_Go");
        MapSystem.RequestOpenTreasure(TreasureIsland!.id); // refused because the treasure is still too far away
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.Equal("The target is gone.", _game.TextOf("Text_Msg1")); // every refused attempt to dig has this text
        Assert.NotNull(TreasureIsland);
        _game.Pass(12); // meanwhile, the player's island sails to the treasure

        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        EnterMap();
        _game.Press("Button_Later"); // closes the reminder of the treasure
        _game.Pass(1);
        MapSystem.RequestOpenTreasure(TreasureIsland!.id);
        _game.Pass(1);
        Assert.True(UIMgr.instance.PanelOpened<RewardInfo>());
        Assert.Null(TreasureIsland);
        Assert.Equal((1ul, 3ul), (MapSystem.treasureInfo!.UsedPersonalTimes, MapSystem.treasureInfo.TotalPersonalTimes));
    }

    [Fact]
    public void Player_can_dig_after_sailing_to_the_treasure()
    {
        const int hunter = 2031; // id of the NPC who offers treasure maps
        var position = MapSystem.map!.data.homeLayerData.GetUnitDatas(EUnitType.NormalNpc).OfType<NormalNpcData>().Single(static person => person.npcId == hunter).worldPos;
        WorldMapSystem.Instance.RequestTransfer(MapSystem.map.GetServerWorldPosByClientWorldPos(position), EPathSource.ToTransferNpc, hunter);
        _game.Until(() => _game.IsShown("FuncBtn_Conversation"), "the hunter");
        _game.Press("FuncBtn_Conversation");
        _game.Until(() => _game.IsShown("Btn_Primary"), "the treasure maps");
        _game.Press("Btn_Primary");
        _game.Until(() => _game.IsShown("Btn_Go"), "the island");
        _game.Press("Btn_Go");
        _game.Until(() => _game.IsShown("FuncBtn_Open"), "the menu");
        _game.Press("FuncBtn_Open");
        _game.Pass(1);
        _game.Press("FuncBtn_Cancel");
        _game.Pass(4); // digging takes 3 seconds
        Assert.NotNull(TreasureIsland);

        _game.Tap(TreasureIsland);
        _game.Press("FuncBtn_Open");
        // The button "Cancel" appears where the player has just clicked. A double click cancels nothing, even if the game is slow.
        _game.Pass(1, frame: 0.5);
        Scene.Find("FuncBtn_Cancel")!.GetComponent<Button>()!.Click();
        _game.Until(static () => UIMgr.instance.PanelOpened<RewardInfo>(), "the treasure");
    }

    [Fact]
    public void Escape_on_the_way_to_a_treasure_calls_off_the_digging()
    {
        MapSystem.RequestUseTreasure(TREASURE_TYPE.TtPersonal);
        _game.Until(static () => TreasureIsland != null, "the island");
        UIMgr.instance.CloseAll();
        _game.Tap(TreasureIsland!);
        _game.Press("FuncBtn_Open");
        _game.Pass(0.5);
        _game.Press(Key.Escape);
        _game.Pass(20); // the player's island arrives after about 10 seconds
        Assert.NotNull(TreasureIsland);
    }

    [Fact]
    public void Free_treasure_maps_come_back_on_a_new_day()
    {
        var player = _game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!;
        (player.OwnMapsUsed, player.TeamMapsUsed) = ((int)MapSystem.treasureInfo!.TotalPersonalTimes, (int)MapSystem.treasureInfo.TotalTeamTimes);
        MapSystem.RequestRefreshTreasure();
        _game.Until(static () => !MapSystem.HasTreasureCanUse, "the last map");
        _game.Clock.Pass(SysMgr.SecondsADay);
        _game.Until(static () => MapSystem.HasTreasureCanUse, "the new maps");
    }

    /// <summary>The second treasure would replace the first, without the question that normally comes before.</summary>
    [Fact]
    public void Second_treasure_map_waits_for_the_first_treasure()
    {
        OpenTreasureMaps();
        MapSystem.RequestUseTreasure(TREASURE_TYPE.TtPersonal);
        Scene.Find("Btn_Senior")!.GetComponent<Button>()!.Click(); // before the server has answered
        _game.Until(() => _game.IsShown("Btn_Go"), "the treasure");
        _game.Pass(1);
        Assert.Equal((1ul, 0ul), (MapSystem.treasureInfo!.UsedPersonalTimes, MapSystem.treasureInfo.UsedTeamTimes));
    }

    /// <summary>A player can use a treasure map just before a raid. The treasure is then announced during the raid's preparation.</summary>
    [Fact]
    public void Treasure_does_not_close_the_preparation_of_a_raid()
    {
        SceneController.singleton.EnterHome();
        _game.Pass(2);
        BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder);
        _game.Until(() => _game.IsShown("SelectOpponentPanel(Clone)"), "the preparation");
        _game.Pass(3);
        MapSystem.RequestUseTreasure(TREASURE_TYPE.TtPersonal);
        _game.Until(() => _game.IsShown("Btn_Go"), "the island");
        _game.Pass(1);
        _game.Press("Btn_Go");
        _game.Pass(1);
        Assert.True(_game.IsShown("SelectOpponentPanel(Clone)"));
    }

    [Fact]
    public void Guard_of_a_team_treasure_must_be_defeated_first()
    {
        const int left = 2; // the side from which the player attacks
        const int compass = 5403; // id of an item that is among the rewards
        const int treasureIsGuardedText = 507010;
        var compasses = ItemSys.GetInstance().GetItemCount(compass);
        OpenTreasureMaps();
        _game.Press("Btn_Senior"); // the team's map
        _game.Until(() => _game.IsShown("Btn_Team"), "the island");
        _game.Press("Btn_Team");
        _game.Press("Btn_Send"); // looks for members in the chat
        _game.Until(HasTeam);
        UIMgr.instance.CloseAll();
        JumpTo(TreasureIsland!);
        var messages = new List<int>();
        using var subscription = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (message, _) => messages.Add(message));
        MapSystem.RequestOpenTreasure(TreasureIsland!.id);
        _game.Until(static () => Guard != null && TreasureIsland == null, "the guard, who appears instead of the island");
        Assert.False(UIMgr.instance.PanelOpened<RewardInfo>());
        Assert.Contains(treasureIsGuardedText, messages);

        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        EnterMap();
        _game.Until(static () => Guard != null, "the guard");
        TeamSys.GetInstance().RequestTeamExit();
        _game.Until(static () => !HasTeam());
        _game.Tap(Guard!);
        _game.Press("FuncBtn_Team"); // looks for members again
        _game.Press("Btn_Ok");
        _game.Until(HasTeam);
        _game.Tap(Guard!);
        _game.Press("FuncBtn_Attack");
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)"), "the choice of a side");
        _game.Pass(3);
        BattleScheduler.singleton.Request_BattleStart(BattleScheduler.singleton.comp_DataMgr!.battleID, left, angle: 0);
        _game.Until(() => _game.IsShown("Button_Exit"), "the battle");
        _game.Pass(3);
        BattleRuleMessages.Send(BMsgTypes._BMSG_RESULT, new BMSG_RESULT { result = 1 }); // the attacker has won
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Pass(1);
        Assert.True(ItemSys.GetInstance().GetItemCount(compass) > compasses);
        _game.Press("Button_Quit");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MapSystem.map!.isEnter, "the world map");
        _game.Pass(15);
        Assert.Null(Guard);
        Assert.Empty(MapSystem.treasureInfo!.Data); // no treasures are left
    }

    [Fact]
    public void Guard_of_a_treasure_disappears_when_its_owner_leaves_the_team()
    {
        const ulong mirabel = 1005; // a simulated player
        const int guard = 2033; // its id in the table of NPCs
        var server = _game.Server!.Game;
        using (server.TakeTurn())
        {
            var (x, y) = MapSystem.map!.currentViewPoint;
            server.Map.Monsters.AddTreasureGuard(mirabel, guard, (x + 5, y), server.Clock.Seconds + 600);
            server.Teams.Join(server.Teams.Create(mirabel), PlayerSys.OwnId);
        }
        _game.Until(static () => Guard != null, "the guard");
        using (server.TakeTurn())
        {
            server.Teams.Leave(mirabel);
        }
        _game.Pass(1);
        Assert.Null(Guard);
    }

    [Fact]
    public void Treasure_survives_a_visit_to_another_map()
    {
        MapSystem.RequestUseTreasure(TREASURE_TYPE.TtTeam);
        _game.Until(static () => TreasureIsland != null, "the island");
        UIMgr.instance.CloseAll();
        // Puts the player's island on the map of the guild's boss, as the server would do.
        GuildBossSys.GetInstance().OnReceiveCastleMsg(new() { Info = new() { BaseInfo = new() { UserId = PlayerSys.GetInstance().GetUserId() }, StayPoint = new() { X = 2000, Y = 2000 } } });
        SceneController.singleton.EnterGuildBoss();
        _game.Until(static () => GuildBossSys.GetInstance().map is var boss && boss != null && boss.isEnter, "the map of the guild's boss");
        _game.Pass(1);
        Assert.NotNull(TreasureIsland);
        SceneController.singleton.LeaveGuildBoss();
        _game.Until(static () => MapSystem.map!.isEnter, "the world map");
        _game.Pass(2);

        // When the player uses another treasure map, the guard of the first treasure disappears.
        JumpTo(TreasureIsland!);
        MapSystem.RequestOpenTreasure(TreasureIsland!.id);
        _game.Until(static () => Guard != null, "the guard");
        OpenTreasureMaps();
        _game.Press("Btn_Primary");
        _game.Until(() => _game.IsShown("Button_OK"), "the warning");
        _game.Press("Button_OK");
        _game.Until(static () => Guard == null && TreasureIsland != null, "another treasure");
        UIMgr.instance.CloseAll();
        _game.Tap(TreasureIsland!);
        _game.Press("FuncBtn_Open"); // the player's island sails there first
        _game.Until(static () => UIMgr.instance.PanelOpened<RewardInfo>(), "the treasure");
    }

    [Fact]
    public void Expired_treasure_is_refreshed_from_the_server()
    {
        MapSystem.RequestUseTreasure(TREASURE_TYPE.TtPersonal);
        _game.Until(static () => TreasureIsland != null, "the island");
        _game.Pass(1);
        var requestCount = 0;
        _game.Server!.Game.Received += (kind, _) => requestCount += kind == MsgTypes._MSG_REQUEST_TREASURE_REFRESH ? 1 : 0;
        for (var i = 0; i < 2; i++)
        {
            var before = requestCount;
            TreasureIsland!.disappear_at = 1; // long ago, until the server's answer corrects the time
            _game.Pass(1);
            Assert.True(requestCount > before);

            before = requestCount; // no more requests are needed
            _game.Pass(1);
            Assert.Equal(before, requestCount);
        }
    }

    /// <summary>The monster that guards the treasure; null if there is none.</summary>
    private static TreasureMonsterData? Guard => MapSystem.map!.data.homeLayerData.GetUnitDatas(EUnitType.TreasureMonster).OfType<TreasureMonsterData>().SingleOrDefault();

    private static bool HasTeam() => TeamController.singleton.HasTeam(PlayerSys.OwnId);

    private void OpenTreasureMaps()
    {
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.TreasureMaps, null);
        _game.Pass(2);
    }

    /// <summary>Moves the player's island beside a unit.</summary>
    private void JumpTo(UnitData unit)
    {
        var position = MapSystem.map!.GetNearestValidPoint(PlayerSys.GetInstance().GetUserPos(), MapSystem.map.GetServerWorldPosByHomePos(unit.cellPos));
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_MAP_JUMP { TargetPoint = new ST_WORLD_POINT { X = position.x, Y = position.y } });
        _game.Pass(3);
    }

    private void EnterMap()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MapSystem.map!.isEnter);
        _game.Pass(2);
    }
}

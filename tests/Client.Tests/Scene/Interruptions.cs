using BattleServerMsg;
using Google.Protobuf;
using MapMsg;
using Vantor.BattleEngine;
using Vantor.Game.Map;
using Vantor.Sys.WorldMap.Data;
using Vantor.Tests.Battle;
using Vantor.Tests.Guild;
using Vantor.UI;
using Vantor.UI.Battle;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.Role;
using static Vantor.Controller.Scene.E_ViewStatus;

namespace Vantor.Tests.Scenes;

/// <summary>Situations in which the servers, a quest or a link in the chat interrupt the player, and lead to another view.</summary>
internal static class Interruptions
{
    /// <summary>Id of a dungeon for teams.</summary>
    private const int _hollowHill = 1001;

    public static readonly Dictionary<string, Action<TestGame>> All = new()
    {
        ["the borderland opens over the expedition's panel"] = static game =>
        {
            OpenExpedition(game);
            OpenBorderland(game);
        },
        ["the borderland opens during a battle of the expedition"] = static game =>
        {
            BeginBattle(game);
            OpenBorderland(game);
            EndBattle(game);
        },
        ["the borderland opens during a raid"] = static game =>
        {
            game.ReachHighestLevel();
            BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder);
            game.Until(() => game.IsShown("SelectOpponentPanel(Clone)"), "the opponent");
            game.Pass(3);
            OpenBorderland(game);
            Win(game);
        },
        ["a raid begins while the clouds close before the borderland"] = static game => WinRaidOnTheWay(game, OpenBorderland),
        ["a raid begins while the clouds close before a dungeon"] = static game => WinRaidOnTheWay(game, OpenDungeon),
        ["a captain enters a dungeon during a battle of the expedition"] = static game =>
        {
            BeginBattle(game);
            OpenDungeon(game);
            EndBattle(game);
        },
        ["a captain enters a dungeon on the way to a showdown"] = static game =>
        {
            game.ReachHighestLevel();
            EnterWorldMap(game);
            UIMgr.instance.OpenPanel<BattleInletPanel>().OpenArenaTab();
            game.Until(() => game.IsShown("Button_Challenge"), "the opponents");
            game.Pass(1);
            game.Press("ChallengeListContent/Button_Challenge");
            OpenDungeon(game); // as if the answer to an earlier click came late
            game.Until(() => game.IsShown("ArenaMatchPanel(Clone)"), "the formation");
            game.Pass(3);
            game.Press(Key.Escape);
        },
        ["a duel begins while the player leaves the preparation of another battle"] = static game =>
        {
            BeginBattle(game);
            game.Press("Btn_Close");
            WinDuel(game);
            game.Until(() => game.IsShown("Text_Stage") && !CloudMask.IsClosed(), "the expedition");
            game.Pass(2);
            game.Press(Key.Escape);
        },
        ["a duel begins while the player leaves the result of a raid"] = static game =>
        {
            BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder);
            game.Until(() => game.IsShown("SelectOpponentPanel(Clone)"), "the opponent");
            game.Pass(3);
            Win(game);
            WinDuel(game);
        },
        ["a duel begins just after the player has missed a battle"] = static game =>
        {
            BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder);
            game.Until(() => game.IsShown("SelectOpponentPanel(Clone)"), "the opponent");
            game.Pass(3);
            CancelBattle(game, isMissed: true);
            WinDuel(game);
        },
        ["a challenger leaves while the duel is being loaded"] = static game =>
        {
            EnterWorldMap(game);
            RequestDuel(game);
            game.Until(static () => UIMgr.instance.PanelOpened<SelectOpponentPanel>(), "the screen behind the clouds");
            CancelBattle(game, isMissed: false);
        },
        ["a duel begins during the replay of a showdown"] = static game => ReceiveDuelDuringReplay(game, E_CombatType.Arena),
        ["a duel begins during the replay of a raid"] = static game => ReceiveDuelDuringReplay(game, E_CombatType.Plunder),
        ["a quest leads home from a dungeon, and the player returns"] = static game =>
        {
            EnterDungeon(game);
            EnterHomeAndReturn(game);
        },
        ["a quest leads home from a guild hunt, and the player opens the world map"] = static game =>
        {
            game.JoinGuild();
            game.Clock.Pass(7.2 * 3600); // 7.2 hours, until the evening, when the hunt takes place
            GuildHuntingSys.GetInstance().RequestEnterScene();
            game.Until(static () => GuildHuntingSys.GetInstance().map is var map && map != null && map.isEnter, "the hunting ground");
            game.Pass(3);
            EnterHomeAndReturn(game);
        },
        ["a captain calls the team while a panel is open"] = static game =>
        {
            game.ReachHighestLevel();
            UIMgr.instance.OpenPanel<RoleListViewPanel>().ShowHeroList();
            game.Pass(1);
            // A team member who follows the call jumps to the captain's position. Here, the player jumps to the player's own position instead.
            WorldMapSystem.Instance.RequestTransfer(OwnPosition, EPathSource.ToTarget, id: 0);
        },
        ["a dungeon closes during a battle"] = static game =>
        {
            EnterDungeon(game);
            var monster = MultiDungeonSys.GetInstance().map!.data.homeLayerData.GetUnitDatas(EUnitType.NormalMonster).First();
            MultiDungeonSys.GetInstance().RequestChallenge(monster.id);
            game.Until(() => game.IsShown("SelectOpponentPanel(Clone)"), "the preparation");
            game.Pass(3);
            TeamSys.GetInstance().RequestTeamExit(); // closes the dungeon for the player
            EndBattle(game);
        },
        ["a link leads to the world map after a visit to the guild's boss"] = static game =>
        {
            GuildBossSys.GetInstance().OnReceiveCastleMsg(CreateIslandRecord());
            SceneController.singleton.EnterGuildBoss();
            game.Until(static () => GuildBossSys.GetInstance().map is var map && map != null && map.isEnter, "the boss");
            SceneController.singleton.LeaveGuildBoss();
            game.Until(static () => SceneController.CurView == HOME, "the way home");
            game.Pass(2);
            Assert.IsType<MainMap>(WorldMapSystem.Instance.currentMap); // the world map, and no longer the boss's map
            WorldMapSystem.Instance.RequestMoveToTargetPos(OwnPosition, client_ret_arg: 0);
        },
    };

    /// <summary>The position of the player's island on the world map.</summary>
    private static Vector2Int OwnPosition
    {
        get
        {
            var point = MainMapSys.GetInstance().GetPlayerCacheMsg(PlayerSys.GetInstance().GetUserId())!.Info.StayPoint;
            return (point.X, point.Y);
        }
    }

    private static void OpenExpedition(TestGame game)
    {
        SceneController.singleton.EnterKingExpedition();
        game.Until(() => game.IsShown("Text_Stage"), "the expedition");
        game.Pass(2);
    }

    private static void BeginBattle(TestGame game)
    {
        OpenExpedition(game);
        game.Press("Button_Battle");
        game.Until(() => game.IsShown("SelectAttackDestPanel(Clone)"), "the choice of a side");
        game.Pass(3);
    }

    /// <summary>Checks that nothing has interrupted the battle, then leaves it.</summary>
    private static void EndBattle(TestGame game)
    {
        game.Pass(3);
        Assert.Equal(BATTLE_A, SceneController.CurView);
        game.Press(Key.Escape);
    }

    /// <summary>Begins and wins a raid while the clouds close before another map, as if a slow server had announced the raid late.</summary>
    private static void WinRaidOnTheWay(TestGame game, Action<TestGame> openMap)
    {
        game.ReachHighestLevel();
        openMap(game);
        game.Until(static () => CameraMove.GetInstance().HasPendingChange, "the clouds");
        BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder);
        game.Until(() => game.IsShown("SelectOpponentPanel(Clone)"), "the opponent");
        game.Pass(3);
        Win(game);
    }

    /// <summary>Opens the borderland, as the server does when it has found opponents.</summary>
    public static void OpenBorderland(TestGame game)
    {
        BorderlandSys.GetInstance().OnReceiveCastleMsg(CreateIslandRecord());
        game.Server!.Game.Send(new MSG_PUSH_MAP_PVP_INFO());
    }

    /// <summary>Opens a dungeon, as the server does when the team's captain enters it.</summary>
    private static void OpenDungeon(TestGame game)
    {
        MultiDungeonSys.GetInstance().OnReceiveCastleMsg(CreateIslandRecord());
        game.Server!.Game.Send(new MSG_RESP_MAP_ENTRY_DUPLICATE { DuplicateId = _hollowHill });
    }

    /// <summary>Creates the server's record of the player's island. The player can only enter a map whose system has received this record.</summary>
    public static MSG_PUSH_MAP_PLAYER_CASTLE_STATE CreateIslandRecord() => new()
    {
        Info = new() { BaseInfo = new() { UserId = PlayerSys.GetInstance().GetUserId() }, StayPoint = new() { X = 2000, Y = 2000 } },
    };

    private static void EnterWorldMap(TestGame game)
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        game.Until(static () => MainMapSys.GetInstance().map!.isEnter, "the world map");
        game.Pass(2);
    }

    private static void EnterDungeon(TestGame game)
    {
        game.ReachHighestLevel();
        EnterWorldMap(game);
        TeamSys.GetInstance().RequestTeamCreate();
        game.Until(static () => TeamController.singleton.HasTeam(PlayerSys.GetInstance().GetUserId()), "the team");
        MainMapSys.GetInstance().RequestEnterMultiDungeon(_hollowHill);
        game.Until(static () => MultiDungeonSys.GetInstance().map is var map && map != null && map.isEnter, "the dungeon");
        game.Pass(3);
    }

    /// <summary>Enters the player's island. Then clicks the button that leads to the world map, or back to the team's dungeon.</summary>
    private static void EnterHomeAndReturn(TestGame game)
    {
        UIMgr.instance.CloseAll();
        SceneController.singleton.EnterHome();
        game.Pass(3);
        Assert.Equal(HOME, SceneController.CurView);
        game.Press("Btn_World");
    }

    /// <summary>Shows the replay of a battle of this kind until another player begins a duel. Then wins the duel.</summary>
    private static void ReceiveDuelDuringReplay(TestGame game, E_CombatType kind)
    {
        var battle = BattleScheduler.singleton;
        var report = ReplayTests.NewReportWithoutHeroes();
        report.BattleType = (int)kind;
        var file = Path.GetTempFileName();
        File.WriteAllBytes(file, report.ToByteArray());
        EnterWorldMap(game);
        MainMapSys.GetInstance().RequestMapPVP(isOn: true);
        game.Server!.Game.AreSimulatedPlayersActive = true; // one of them begins the duel
        battle.ShowBattleRecord(new Uri(file).AbsoluteUri).Forget();
        game.Until(() => battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the replay");
        File.Delete(file);

        game.Until(() => game.IsShown("SelectOpponentPanel(Clone)"), "the duel");
        game.Pass(3);
        Win(game);
    }

    /// <summary>Requests a duel. The server answers as it does when a challenger arrives.</summary>
    private static void RequestDuel(TestGame game) =>
        MainMapSys.GetInstance().RequestAttackPlayer(game.Server!.Game.Map.Islands.First(static island => island.Info.IsPvp).Info.BaseInfo.UserId);

    /// <summary>Ends the battle before it has started, as the server does.</summary>
    /// <param name="isMissed">Whether the reason is that the player hasn't joined a team's battle in time.</param>
    private static void CancelBattle(TestGame game, bool isMissed) => game.Server!.Game.Send(new MSG_RESP_BATTLE_END
    {
        BattleId = BattleScheduler.singleton.comp_DataMgr!.battleID,
        EndType = BATTLE_RESULT_TYPE.EPlayerExitNotStart,
        BForceEnd = isMissed,
    });

    /// <summary>Begins and wins a duel.</summary>
    private static void WinDuel(TestGame game)
    {
        RequestDuel(game);
        game.Until(() => game.IsShown("Button_Exit"), "the duel");
        game.Pass(3);
        Assert.Equal(BATTLE_A, SceneController.CurView);
        WinRunningBattle(game);
    }

    /// <summary>Starts the battle that is being prepared, ends it with a victory, and leaves it.</summary>
    private static void Win(TestGame game)
    {
        var battle = BattleScheduler.singleton;
        battle.Request_BattleStart(battle.comp_DataMgr!.battleID, direction: 2, angle: 0); // from the left
        game.Until(() => game.IsShown("Button_Exit"), "the battle");
        game.Pass(3);
        WinRunningBattle(game);
    }

    /// <summary>Ends the battle with a victory, and leaves it.</summary>
    private static void WinRunningBattle(TestGame game)
    {
        const short victory = 1;
        BattleRuleMessages.Send(BMsgTypes._BMSG_RESULT, new BMSG_RESULT { result = victory });
        game.Until(() => game.IsShown("Button_Mask"), "the end of the battle");
        game.Until(() => game.IsShown("Button_Quit"), "the result of the battle");
        game.Pass(1);
        game.Press("Button_Quit");
    }
}

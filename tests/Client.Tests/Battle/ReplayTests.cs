using System.Collections.Concurrent;
using BattleServerMsg;
using Google.Protobuf;
using R3;
using Vantor.Game.Map;
using Vantor.Net;
using Vantor.Net.Msg.ProtoBuf;
using Vantor.Tools;
using Vantor.UI.Arena.Peak;

namespace Vantor.Tests.Battle;

/// <summary>Tests replays, which compute a battle again from its report.</summary>
public sealed class ReplayTests : IDisposable
{
    /// <summary>
    /// The folder with the tests' reports, named after the day and the hour of their battles, at UTC-5. All battles take place at the Unix time 0.
    /// </summary>
    private static readonly string _reportFolder = Path.Combine("19691231", "19");

    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The file with the report that is replayed.</summary>
    private readonly string _file = Path.GetTempFileName();

    /// <summary>The folder that stands for the report server.</summary>
    private readonly string _serverFolder = Directory.CreateTempSubdirectory("reports").FullName;

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose()
    {
        _game.Dispose();
        File.Delete(_file);
        Directory.Delete(_serverFolder, true);
    }

    [Fact]
    public void Replay_always_ends_in_the_same_way()
    {
        File.WriteAllBytes(_file, NewReport());
        var first = PlayReplay();
        Assert.Equal(first, PlayReplay());
    }

    /// <param name="isOwnIsland">Whether the player defends the island. Otherwise the player watches the battle from the attacker's side.</param>
    /// <param name="expected">The result for the player's side: 1 is a victory, 0 a defeat.</param>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Attacker_loses_an_undecided_battle_after_two_minutes(bool isOwnIsland, int expected)
    {
        const int twoMinutes = 3600; // in logic frames
        var report = NewReportWithoutHeroes();
        report.EndTag = 90; // only servers use this value; it must not shorten the replay
        if (isOwnIsland)
        {
            report.TargetId = report.Players[1].PlayerId = PlayerSys.GetInstance().GetUserId();
        }
        File.WriteAllBytes(_file, report.ToByteArray());
        var (frame, result) = PlayReplay();
        Assert.InRange(frame, twoMinutes - 3, twoMinutes + 3);
        Assert.Equal(expected, result);
    }

    /// <summary>Servers can name the captain of a team before the player who follows.</summary>
    [Fact]
    public void Ally_who_is_listed_before_the_player_is_no_enemy()
    {
        var report = NewReportWithoutHeroes();
        report.Players.Insert(0, new ST_PLAYER_DATA(report.Players[0]) { Id = 30_000, PlayerId = 3, Direct = (int)E_Direction.Right });
        File.WriteAllBytes(_file, report.ToByteArray());
        Battle.ShowBattleRecord(new Uri(_file).AbsoluteUri).Forget();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        var data = Battle.comp_DataMgr!;
        Assert.Equal([E_CampSide.Ally_Side, E_CampSide.Player_Side, E_CampSide.Enemy_Side], data.roleDatas.Values.Select(data.GetCampSide));
    }

    [Fact]
    public void Replay_of_an_attack_on_the_player_names_the_attacker()
    {
        var report = NewReportWithoutHeroes();
        report.Players[0].NickName = "Bjorn";
        report.TargetId = report.Players[1].PlayerId = PlayerSys.OwnId;
        File.WriteAllBytes(_file, report.ToByteArray());
        Battle.ShowBattleRecord(new Uri(_file).AbsoluteUri).Forget();
        _game.Until(() => _game.IsShown("BattleInfoPanel(Clone)/Text_RName"), "the battle");
        Assert.Equal("Bjorn", _game.TextOf("BattleInfoPanel(Clone)/Text_RName"));
    }

    [Fact]
    public void Late_battle_messages_are_ignored_after_the_player_has_left()
    {
        File.WriteAllBytes(_file, NewReport());
        PlayReplay();
        foreach (var message in (IMessage[])[new MSG_RESP_BATTLE_START(), new MSG_RESP_JOIN_BATTLE { Player = Player(3, E_Camp.Attack, E_Direction.Up, dungeon: 3) }, new MSG_RESP_BATTLE(), new MSG_RESP_BATTLE_DATA(), new MSG_RESP_BATTLE_DATA_END()])
        {
            NetManager.GetInstance().BuiltIn_DoRespMsg(new ProtobufContainer(MsgBinding.IdOf(message.GetType()), message.ToByteArray()));
        }
        _game.Pass(3);
        Assert.Equal(E_CombatPhase.Exit, Battle.ECombatPhase);
    }

    [Fact]
    public void Downloaded_report_is_cached_unless_it_is_damaged()
    {
        const ulong id = 7;
        byte[] report = [.. NewReport(), 0x58, 0]; // ends with a field of value 0, which would be lost if the cache wrote the report anew
        foreach (var (sent, isFound) in ((byte[], bool)[])[([0xFF], false), ([], false), (NewHugeReport(players: 0, heroes: 2000), false), (NewHugeReport(players: 2000, heroes: 0), false), (report, true)])
        {
            SaveReport(id, sent);
            Assert.Equal(isFound, TryReplay(id));
        }
        var cachedFile = Path.Combine(Folders.Data, "gzc", _reportFolder, $"{BuildSettings.Get("GameId")}.{id}.gz");
        Assert.Equal(report, File.ReadAllBytes(cachedFile));

        Battle.FinishBattle(onFinish: null);
        using var inUse = new FileStream(cachedFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Assert.True(TryReplay(id)); // the cached file can't be opened, so the report is downloaded again
    }

    [Fact]
    public void Missing_report_is_an_error()
    {
        const ulong unknown = 9;
        BuildSettings.Set("ReportServer", new Uri(_serverFolder).AbsoluteUri);
        bool? isFound = null;
        Battle.ShowBattleRecord(utcTimeStamp: 0, unknown, found => isFound = found).Forget();
        Assert.Throws<InvalidOperationException>(() => _game.Pass(1)); // because of the error in the log
        _game.AcceptError();
        _game.Until(() => isFound == false, "the answer");
    }

    [Fact]
    public void Loading_progress_and_buildings_of_a_battle_can_be_read()
    {
        File.WriteAllBytes(_file, NewReportWithoutHeroes().ToByteArray());
        var progress = new List<float>();
        Battle.ShowBattleRecord(new Uri(_file).AbsoluteUri).Forget();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.Enter, "the announcement of the battle");
        Battle.loadProgressAction += progress.Add;
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        // Both players have only the core, whose table id is 1. The progress counts the finished buildings.
        Assert.Equal([0.5f, 1], progress);
        Assert.All(Battle.comp_DataMgr!.roleDatas.Values, static role => Assert.Equal([1], BattleScheduler.CreatePlayerBuildingsByID(role)));
        // The result is empty for a player who doesn't meet the condition.
        Assert.Empty(BattleScheduler.CreatePlayerBuildingsByID(Battle.comp_DataMgr!.roleDatas.Values.First(), static role => role.camp == E_Camp.Static));
    }

    [Fact]
    public void Replay_asks_no_server_to_start_the_battle()
    {
        var report = NewReportWithoutHeroes();
        report.BattleType = (int)E_CombatType.RealTime_Arena; // in these battles, the client itself asks the server to start
        File.WriteAllBytes(_file, report.ToByteArray());
        var requests = new ConcurrentQueue<MsgTypes>();
        _game.Server!.Game.Received += (kind, _) => requests.Enqueue(kind);
        Battle.ShowBattleRecord(new Uri(_file).AbsoluteUri).Forget();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        _game.Pass(1);
        Assert.DoesNotContain(MsgTypes._MSG_REQUEST_BATTLE_START, requests);
    }

    [Fact]
    public void Player_returns_home_if_a_replay_cannot_be_loaded()
    {
        const int unknownBuilding = 9999;
        var report = MSG_BATTLE_REPORT.Parser.ParseFrom(NewReport());
        report.Players[0].Builds[0].ConfigId = unknownBuilding;
        File.WriteAllBytes(_file, report.ToByteArray());
        Battle.ShowBattleRecord(new Uri(_file).AbsoluteUri).Forget();
        Assert.Throws<InvalidOperationException>(() => _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle"));
        _game.AcceptError();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.Exit && SceneController.CurView == E_ViewStatus.HOME, "the way home");
        _game.Pass(3);
        Replay_always_ends_in_the_same_way(); // later replays still work
    }

    [Fact]
    public void Practice_battle_can_start_while_a_replay_is_still_open()
    {
        File.WriteAllBytes(_file, NewReport());
        Battle.ShowBattleRecord(new Uri(_file).AbsoluteUri).Forget();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        Battle.RequestBattle(E_CombatType.Trial, 0, 1, 1); // the 0 isn't used; both sides get the buildings of dungeon 1
        _game.Until(static () => Battle is { ECombatPhase: E_CombatPhase.IN_BATTLE, comp_DataMgr.eCombatType: E_CombatType.Trial, ActionFps: > 30 }, "the battle");
    }

    /// <summary>A report arrives after some time. The player may have left by then, or be in another battle.</summary>
    [Fact]
    public void Late_report_does_not_disturb_other_battles()
    {
        const ulong id = 8;
        SaveReport(id, NewReport());

        bool? isFound = null;
        Battle.ShowBattleRecord(utcTimeStamp: 0, id, found => isFound = found).Forget();
        Battle.FinishBattle(onFinish: null); // the player leaves
        _game.Pass(5);
        Assert.Equal((E_CombatPhase.Exit, true), (Battle.ECombatPhase, isFound));

        SaveReport(id + 1, NewReport());
        Battle.ShowBattleRecord(utcTimeStamp: 0, id + 1).Forget();
        SceneController.singleton.EnterLayoutManager(MapId: 1); // the player begins to edit a layout
        _game.Pass(5);
        Assert.Equal((E_CombatPhase.Exit, E_ViewStatus.LAYOUT_MANAGER), (Battle.ECombatPhase, SceneController.CurView));
        SceneController.singleton.Leave(E_ViewStatus.LAYOUT_MANAGER);

        CameraMove.GetInstance().LoadingSet(action: null, setloadingBool: true); // clouds close, and then the player's next battle would be requested
        Battle.ShowBattleRecord(utcTimeStamp: 0, id).Forget();
        _game.Pass(5);
        Assert.Equal(E_CombatPhase.Exit, Battle.ECombatPhase);
        CameraMove.GetInstance().LoadingCloseWorld(); // despite its name, opens the clouds

        UIMgr.instance.OpenPanel<RealTimeMatchingPanel>(); // the player searches for an opponent
        Battle.ShowBattleRecord(utcTimeStamp: 0, id).Forget();
        _game.Pass(5);
        Assert.Equal(E_CombatPhase.Exit, Battle.ECombatPhase);
        UIMgr.instance.ClosePanelImmediately<RealTimeMatchingPanel>();

        // Only one of these replays begins, and the other one doesn't disturb it.
        Battle.ShowBattleRecord(utcTimeStamp: 0, id).Forget();
        Battle.ShowBattleRecord(utcTimeStamp: 0, id).Forget();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        _game.Pass(5);
        Assert.Equal(E_CombatPhase.IN_BATTLE, Battle.ECombatPhase);
    }

    [Fact]
    public void Duel_replaces_a_replay_and_returns_to_the_world_map()
    {
        File.WriteAllBytes(_file, NewReportWithoutHeroes().ToByteArray());
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MainMapSys.GetInstance().map!.isEnter);
        MainMapSys.GetInstance().RequestMapPVP(isOn: true); // others can challenge the player to a duel
        _game.Server!.Game.AreSimulatedPlayersActive = true; // during the replay, one of them does so

        Battle.ShowBattleRecord(new Uri(_file).AbsoluteUri).Forget();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        _game.Until(static () => Battle is { ECombatPhase: E_CombatPhase.IN_BATTLE, comp_DataMgr.eCombatType: E_CombatType.PVP }, "the duel");

        Battle.FinishBattle(onFinish: null);
        SceneController.singleton.Back();
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD, "the world map");
    }

    /// <summary>Creates the report of a raid between two players with the buildings and heroes of dungeons.</summary>
    internal static byte[] NewReport() => new MSG_BATTLE_REPORT
    {
        BattleId = 77,
        InitiatorId = 1,
        TargetId = 2,
        BattleType = (int)E_CombatType.Plunder,
        RandomSeed = 5,
        Players = { Player(1, E_Camp.Attack, E_Direction.Left, dungeon: 3), Player(2, E_Camp.Defend, E_Direction.Middle, dungeon: 1) },
    }.ToByteArray();

    /// <summary>Creates a report of a battle in which there are only two cores, so that nothing happens.</summary>
    internal static MSG_BATTLE_REPORT NewReportWithoutHeroes()
    {
        const int core = 1;
        var report = MSG_BATTLE_REPORT.Parser.ParseFrom(NewReport());
        foreach (var player in report.Players)
        {
            player.Armys.Clear();
            player.Builds.Where(static building => building.ConfigId != core).ToList().ForEach(building => player.Builds.Remove(building));
        }
        return report;
    }

    /// <summary>Creates a report with more players or heroes than a battle can have.</summary>
    private static byte[] NewHugeReport(int players, int heroes)
    {
        var report = NewReportWithoutHeroes();
        report.Players[0].Armys.Add(Enumerable.Range(1, heroes).Select(static id => new ST_HERO { ArmyId = id }));
        report.Players.Add(Enumerable.Range(1, players).Select(static _ => new ST_PLAYER_DATA()));
        return report.ToByteArray();
    }

    /// <summary>Creates a player with the buildings and heroes of a dungeon.</summary>
    private static ST_PLAYER_DATA Player(ulong user, E_Camp camp, E_Direction side, int dungeon)
    {
        Vantor.Battle.Services.Utils.GetDungeonInfoArmies(dungeon, createTag: 1, out var builds, out var heroes); // 1: the heroes enter the field on their own
        return new ST_PLAYER_DATA { Id = (int)user * 10_000, PlayerId = user, Camp = (int)camp, Direct = (int)side, Builds = { builds }, Armys = { heroes } };
    }

    /// <summary>Saves a report on the report server.</summary>
    private void SaveReport(ulong id, byte[] report)
    {
        BuildSettings.Set("ReportServer", new Uri(_serverFolder).AbsoluteUri);
        var folder = Directory.CreateDirectory(Path.Combine(_serverFolder, "storage", "data_8days", _reportFolder)).FullName;
        File.WriteAllBytes(Path.Combine(folder, $"{BuildSettings.Get("GameId")}.{id}.gz"), report);
    }

    /// <summary>Starts the replay of a report from the report server. Returns whether the report was found.</summary>
    private bool TryReplay(ulong id)
    {
        bool? answer = null;
        Battle.ShowBattleRecord(utcTimeStamp: 0, id, found => answer = found).Forget();
        _game.Until(() => answer != null, "the answer");
        return answer!.Value;
    }

    /// <summary>Plays the report in the file to its end. Returns the last frame and the result, which is 1 if the player has won.</summary>
    private (int Frame, int Result) PlayReplay()
    {
        const int maxSeconds = 150;
        (int, int)? end = null;
        using var listening = MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => end ??= (Battle.ActionFps, message.result));
        Battle.ShowBattleRecord(new Uri(_file).AbsoluteUri).Forget();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the battle");
        for (var i = 0; i < maxSeconds && end == null; i++)
        {
            _game.Pass(1);
        }
        Battle.ForceCloseBattle();
        SceneController.singleton.Back();
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.Exit, "the end");
        _game.Pass(2);
        return end!.Value;
    }
}

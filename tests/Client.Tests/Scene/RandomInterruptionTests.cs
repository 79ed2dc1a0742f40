using Google.Protobuf;
using MapMsg;
using Vantor.Tests.Battle;
using Vantor.Tests.Core;
using Vantor.UI;
using static Vantor.Controller.Scene.E_ViewStatus;

namespace Vantor.Tests.Scenes;

/// <summary>
/// Plays the game with random steps and interruptions. After each of them, there must soon be a button that the player can press.
/// The environment variable WALK sets the random seed, which is otherwise 1:
/// <c>WALK=7 dotnet test --project tests/Client.Tests -c Release --filter-class '*RandomInterruptionTests'</c>.
/// </summary>
public sealed class RandomInterruptionTests : IDisposable
{
    private const int _stepCount = 60;
    private const ulong _simulatedPlayer = 1004;
    private const int _teamDungeon = 1001;

    private static readonly string _battleReportFile = Path.Combine(Path.GetTempPath(), $"walk-{Environment.ProcessId}.gz");

    /// <summary>Steps outside battles.</summary>
    private static readonly (string Name, Action<TestGame> Do)[] _steps =
    [
        ("to the expedition", static _ => OpenFeature(Feature.Expedition)),
        ("to the arena", static _ => OpenFeature(Feature.SkyArena)),
        ("to the bag", static _ => OpenFeature(Feature.Bag)),
        ("to the heroes", static _ => OpenFeature(Feature.Heroes)),
        ("to the layouts", static _ => OpenFeature(Feature.Layout1)),
        ("to the world map", static _ => OpenFeature(Feature.WorldMap)),
        ("to the world map, from any view", static _ => WorldMapSystem.Instance.RequestMoveToTargetPos((4000, 4000), 0)),
        ("home", static _ =>
        {
            UIMgr.instance.CloseAll();
            SceneController.singleton.EnterHome();
        }),
        ("back", static game => game.Press(Key.Escape)),
        ("into a raid", static _ => OnlyIn(HOME, static () => BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder))),
        ("into a replay", static _ => BattleScheduler.singleton.ShowBattleRecord(new Uri(_battleReportFile).AbsoluteUri).Forget()),
        ("to another player's island", static _ =>
        {
            if (SceneController.CurView is HOME or WORLD)
            {
                UIMgr.instance.CloseAll();
                VisitorSceneController.GetInstance().Visit(_simulatedPlayer);
            }
        }),
        ("to the guild's boss", static _ => OnlyIn(HOME, static () =>
        {
            UIMgr.instance.CloseAll();
            GuildBossSys.GetInstance().OnReceiveCastleMsg(Interruptions.CreateIslandRecord()); // the client needs this record to enter the boss's map
            SceneController.singleton.EnterGuildBoss();
        })),
        ("into a dungeon", static game => OnlyIn(WORLD, () =>
        {
            TeamSys.GetInstance().RequestTeamCreate();
            game.Pass(1);
            MainMapSys.GetInstance().RequestEnterMultiDungeon(_teamDungeon);
        })),
    ];

    /// <summary>Steps during a battle: leave it, or let time pass.</summary>
    private static readonly (string Name, Action<TestGame> Do)[] _battleSteps =
    [
        ("back", static game => game.Press(Key.Escape)),
        ("wait", static game => game.Pass(20)),
    ];

    /// <summary>Interruptions, which can come in any view.</summary>
    private static readonly (string Name, Action<TestGame> Do)[] _interruptions =
    [
        ("a duel", static _ =>
        {
            // Other players can only begin a duel while the player looks at the world map or a replay. Here, the player requests the duel, which
            // leads to the same battle.
            if (SceneController.CurView == WORLD || BattleScheduler.singleton is { ECombatPhase: E_CombatPhase.IN_BATTLE, comp_DataMgr.ePattern: E_Pattern.Record })
            {
                MessageShortcuts.Send(new BattleServerMsg.MSG_REQUEST_BATTLE { Type = (int)E_CombatType.PVP, TargetId = _simulatedPlayer });
            }
        }),
        ("an invitation", static game => game.Server!.Game.Send(new MSG_NOTICE_MAP_TEAM_INVITE { User = new() { UserId = _simulatedPlayer, Name = "Bjorn" } })),
        ("the borderland opens", Interruptions.OpenBorderland),
        ("the borderland closes", static game => game.Server!.Game.Send(new MSG_RESP_MAP_PVP_EXIT())),
        ("the boss has gone", static game => game.Server!.Game.Send(new MSG_RESP_MAP_GUILD_BOSS_EXIT())),
        ("the dungeon closes", static _ => TeamSys.GetInstance().RequestTeamExit()),
        ("midnight", static game => game.Clock.Pass(SysMgr.SecondsADay - (game.Clock.GetUtcNow().TimeOfDay.TotalSeconds - 1))), // until one second after midnight
        ("a lost connection", static game =>
        {
            game.StopServer();
            game.StartServer();
            game.Pass(2);
            SysMgr.GetInstance().Reload(ForceReload: false); // as if the player agreed to log in again
            game.Pass(1);
            game.Until(() => game.IsShown("Canvas_Main(Clone)") && !game.IsShown("LoginLoader(Clone)"), "the way back into the game");
        }),
    ];

    private readonly List<string> _log = [];

    private static bool IsInBattle => SceneController.CurView is BATTLE_A or BATTLE_ARENA || BattleScheduler.singleton.ECombatPhase != E_CombatPhase.Exit;

    public void Dispose() => File.Delete(_battleReportFile);

    [Fact]
    public void Random_play_never_gets_stuck()
    {
        const int level = 20;
        var random = new Random(int.TryParse(Environment.GetEnvironmentVariable("WALK"), out var seed) ? seed : 1);
        using var game = TestGame.Playing();
        File.WriteAllBytes(_battleReportFile, ReplayTests.NewReportWithoutHeroes().ToByteArray());
        game.ReachLevel(level);
        game.CloseNewPanels();
        for (var step = 0; step < _stepCount; step++)
        {
            var choices = random.Next(3) == 0 ? _interruptions : IsInBattle ? _battleSteps : _steps;
            var (name, action) = choices[random.Next(choices.Length)];
            _log.Add($"{SceneController.CurView}: {name}");
            action(game);
            game.Pass(random.NextSingle() * 6);
            if (random.Next(2) == 0)
            {
                _log.Add($"{SceneController.CurView}: {Finger.PressRandomButton(game, random)}");
            }
            WaitUntilPlayable(game);
        }
    }

    private static void OpenFeature(FunctionOpenType feature) => MessageShortcuts.Post(SysMessageTypes.SMT_OpenFunction, (int)feature);

    /// <summary>Does a step if the player is in this view. Otherwise does nothing.</summary>
    private static void OnlyIn(E_ViewStatus view, Action step)
    {
        if (SceneController.CurView == view)
        {
            step();
        }
    }

    /// <summary>Waits until the clouds are open and a button can be pressed. Fails after a minute.</summary>
    private void WaitUntilPlayable(TestGame game)
    {
        const int maxSeconds = 60;
        for (var waited = 0; CloudMask.IsClosed() || !Finger.HasReachableButton(); waited++)
        {
            Assert.True(waited < maxSeconds, $"Nothing can be pressed in {SceneController.CurView}{(CloudMask.IsClosed() ? ", behind clouds" : "")}:\n{string.Join('\n', _log.TakeLast(12))}");
            game.Pass(1);
        }
    }
}

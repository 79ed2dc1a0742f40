using BattleServerMsg;
using Google.Protobuf;
using R3;
using Vantor.Battle.Components;
using Vantor.BattleEngine;
using Vantor.Game.Map;
using Vantor.Net;
using Vantor.Net.Msg.ProtoBuf;

namespace Vantor.Tests.Battle;

/// <summary>Tests that each device computes the same battle.</summary>
public sealed class LockstepTests
{
    private const ulong _teamBattle = 77;

    /// <summary>The sides from which a monster can be attacked: bits 2 to 5.</summary>
    private const int _allSides = 0b111100;

    /// <param name="frames">Lengths of the frames that the game draws, in seconds. A tick, which updates what is seen of the battle, takes 0.0333 seconds.</param>
    /// <param name="ticks">How many ticks are due in each of these frames.</param>
    [Theory]
    [InlineData("0.05 0.05", "1 2")]
    [InlineData("0.02 0.02 0.02", "0 1 0")]
    [InlineData("0.0333 1", "1 30")]
    public void Remaining_frame_time_counts_towards_the_next_tick(string frames, string ticks)
    {
        var remainingSeconds = 0.0;
        Assert.Equal(ticks, string.Join(' ', frames.Split(' ').Select(frame => Sys_FrameScheduler.GetTickTimes(float.Parse(frame), ref remainingSeconds))));
    }

    /// <summary>When a player returns to a battle, the game computes the battle again with all actions.</summary>
    [Fact]
    public void Recomputed_battle_is_identical_in_every_logic_frame()
    {
        using var game = TestGame.Playing();
        var originalStates = RecordStates();
        MapView.GetInstance().LoadingSet(static () => BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder));
        game.Until(static () => BattleScheduler.singleton.ECombatPhase == E_CombatPhase.PREPARE, "the opponent");
        game.Until(() => game.IsShown("Button_Battle"), "the button");
        game.Pass(2);
        game.Press("Button_Battle");
        game.Until(() => originalStates.Count > RaidTests.FramesUntilCollision, "the collision of the islands");
        var data = BattleScheduler.singleton.comp_DataMgr!;
        foreach (var hero in data.TryGetRoleData(data.ownerUID)!.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero))
        {
            RaidTests.SendHero(hero);
        }
        game.Until(() => originalStates.Count > 600, "the fight");

        game.Restart();
        var recomputedStates = RecordStates();
        game.Until(() => recomputedStates.Count >= originalStates.Count, "the return to the battle");
        Assert.Equal(originalStates, recomputedStates[..originalStates.Count]);
    }

    /// <summary>In a team's battle, the captain can attack and send heroes while another member's game is still loading the battle.</summary>
    [Fact]
    public void Nothing_is_lost_while_a_battle_is_loading()
    {
        const int frames = 200;
        const int captainsCore = 88 * 1500; // a position on the field: the core covers the cell (66, 88)
        using var game = TestGame.Playing();
        var captain = BeginTeamBattle();
        var hero = captain.Armys[0];
        hero.CreateTag = 0; // enters the field when the captain sends it
        Receive(new MSG_RESP_JOIN_BATTLE { BattleId = _teamBattle, Player = captain });
        Receive(new MSG_RESP_SYNC_FPS
        {
            BattleId = _teamBattle,
            FpsEnd = frames,
            Action = { new ST_ACTION { Fps = 150, PlayerId = captain.PlayerId, Type = PLAYER_ACTION_TYPE.EReleaseHero, ConfigId = hero.ArmyId, TPosX = 66 * 1500, TPosY = captainsCore } },
        });
        game.Until(static () => BattleScheduler.singleton.ActionFps == frames, "the last frame");
        var battle = BattleLibrary.Find(_teamBattle)!;
        Assert.Equal(frames, battle.Frame);
        Assert.Contains(battle.Units, unit => unit.ArmyId == hero.ArmyId);
    }

    /// <summary>The other devices place the player's island where the player has chosen first. So another choice would lead to another battle.</summary>
    [Fact]
    public void Player_chooses_a_side_only_once_when_others_join()
    {
        using var game = TestGame.Playing();
        var captain = BeginTeamBattle();
        game.Until(() => game.IsShown("SelectAttackDestPanel(Clone)"), "the choice of a side");
        Assert.True(IsArrowShown(E_Direction.Up));
        const int withoutLowerSide = _allSides & ~(1 << (int)E_Direction.Down);
        Receive(new MSG_RESP_JOIN_BATTLE { BattleId = _teamBattle, Player = new(captain) { Id = 40_000, PlayerId = 4, Direct = (int)E_Direction.Down }, OptionalDir = withoutLowerSide });
        game.Until(() => !IsArrowShown(E_Direction.Down), "the removal of the side that another member has taken");
        Assert.True(IsArrowShown(E_Direction.Up));

        MapFight.GetInstance().GuideSelectDir(); // attacks from the left
        Receive(new MSG_RESP_JOIN_BATTLE { BattleId = _teamBattle, Player = captain, OptionalDir = _allSides }); // before the server has answered
        Assert.False(IsArrowShown(E_Direction.Up));

        static bool IsArrowShown(E_Direction side) => Scene.FindAll<BoxCollider>().Any(arrow => arrow.Owner.Name == $"{(int)side}");
    }

    /// <summary>Leads the player into a team's battle against a monster, as the server does. Returns the captain, who hasn't joined yet.</summary>
    private static ST_PLAYER_DATA BeginTeamBattle()
    {
        const int type = (int)E_CombatType.Monster;
        var players = MSG_BATTLE_REPORT.Parser.ParseFrom(ReplayTests.NewReport()).Players;
        var (captain, monster) = (players[0], players[1]);
        var own = new ST_PLAYER_DATA(captain) { Id = 30_000, PlayerId = PlayerSys.OwnId };
        Receive(new MSG_RESP_PREPARE_BATTLE { BattleType = type });
        Receive(new MSG_RESP_BATTLE_MAP_MOSTER { BattleId = _teamBattle, Type = type });
        Receive(new MSG_RESP_BATTLE_DATA
        {
            BattleId = _teamBattle,
            BattleType = type,
            Width = 174,
            Height = 174,
            TotalTime = 180_000,
            OptionalDirection = _allSides,
            Players = { own, monster },
        });
        Receive(new MSG_RESP_BATTLE_DATA_END { BattleId = _teamBattle, BattleType = type });
        return captain;
    }

    private static void Receive(IMessage message) =>
        NetManager.GetInstance().BuiltIn_DoRespMsg(new ProtobufContainer(MsgBinding.IdOf(message.GetType()), message.ToByteArray()));

    /// <summary>Records the state of the next battle after each of its logic frames, as a hash.</summary>
    private static List<int> RecordStates()
    {
        var states = new List<int>();
        MessageBroker.Default.Receive<Comp_MsgLogic>().Subscribe(logic =>
            logic.Action_RefreshFPS.Add(_ => states.Add(StateOf(BattleLibrary.Find(logic.BattleID)!))));
        return states;
    }

    private static int StateOf(BattleEngine.Battle battle)
    {
        var state = new HashCode();
        foreach (var unit in battle.Units)
        {
            state.Add((unit.Id, unit.X, unit.Y, unit.Health, unit.Shield, unit.Energy, unit.Target?.Id));
        }
        return state.ToHashCode();
    }
}

using R3;
using Vantor.Battle.Components;
using Vantor.BattleEngine;
using Vantor.Game.Map;

namespace Vantor.Tests.Battle;

/// <summary>Tests that each device computes the same battle.</summary>
public sealed class LockstepTests
{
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

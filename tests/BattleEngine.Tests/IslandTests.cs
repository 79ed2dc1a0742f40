namespace Vantor.BattleEngine.Tests;

/// <summary>Tests how an attacker's island turns, flies to the defender's and lands there.</summary>
public sealed class IslandTests
{
    /// <summary>
    /// The attacker's island flies 37 cells, until the cores touch. A cell is 1.5 world units wide. Before the flight, the first cells of the cores are
    /// 47 cells apart: an island's width of 42, and a gap of 5. A core is 10 cells wide.
    /// </summary>
    /// <param name="side">The side of the defender's island from which the attacker comes.</param>
    /// <param name="x">Column of the first cell of the attacker's core before the flight. The defender's core is at 83, 83.</param>
    /// <param name="y">Row of the first cell of the attacker's core before the flight.</param>
    /// <param name="distance">The distance in thousandths of a world unit; negative towards smaller coordinates.</param>
    [Theory]
    [InlineData(2, 36, 83, 55_500)] // from the left
    [InlineData(3, 83, 130, -55_500)] // from above
    [InlineData(4, 130, 83, -55_500)] // from the right
    [InlineData(5, 83, 36, 55_500)] // from below
    public void Attacking_island_lands_from_every_side(int side, int x, int y, int distance)
    {
        using var battle = new TestBattle();
        battle.Prepare(side).Start().Run(0.1);

        const int core = 101;
        Assert.Equal((x, y), (battle.Unit(core).posX, battle.Unit(core).posY));
        var move = Assert.Single(battle.Messages<BMSG_ENTITY_MOVE>(BMsgTypes._BMSG_ENTITY_MOVE));
        Assert.Equal((1, TestBattle.Attacker, (int)UnitKind.Island, side, side, distance), (move.fps, move.id, move.type, move.dir, move.NewDir, move.value));
    }

    /// <summary>In the Homeland Defence, the next attacker lands when the previous one is beaten.</summary>
    [Fact]
    public void Attackers_of_the_next_round_land_where_the_previous_ones_did()
    {
        const int homelandDefence = 10;
        using var battle = new TestBattle(kind: homelandDefence, seconds: 60);
        TestBattle.AddBuilding(TestBattle.Defender, id: 5, TestBattle.Tower, x: 21, y: 25, attack: 60, skill: TestBattle.Bow);
        battle.Prepare().StartAndLetIslandsMeet().Run(40);
        battle.Join(player: 3, (int)Side.Left);
        battle.Run(50);
        Assert.Equal([TestBattle.Attacker, 3], battle.Messages<BMSG_DESTORY_PLAYER>(BMsgTypes._BMSG_DESTORY_PLAYER).Select(static message => message.id[0]));
        var distances = battle.Messages<BMSG_ENTITY_MOVE>(BMsgTypes._BMSG_ENTITY_MOVE).Where(static move => move.type == (int)UnitKind.Island).Select(static move => move.value).ToArray();
        Assert.Equal(distances[0], distances[1]);
        battle.Run(60);
        // The defender wins two rounds. Then time is up.
        Assert.Equal([0, 0, 2], battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT).Select(static message => message.result));
    }

    [Fact]
    public void Island_can_turn_and_change_sides_before_the_start()
    {
        using var battle = new TestBattle();
        TestBattle.AddBuilding(TestBattle.Attacker, id: 102, TestBattle.Tower, x: 35, y: 25); // beside the core
        battle.Prepare();

        BattleLibrary.ChangePlayerAngle(TestBattle.Id, TestBattle.Attacker, 270);
        BattleLibrary.ChangePlayerDir(TestBattle.Id, TestBattle.Attacker, 3); // 3: above the defender's island

        var moves = battle.Messages<BMSG_ENTITY_MOVE>(BMsgTypes._BMSG_ENTITY_MOVE).ToArray();
        // When the island turns, the core doesn't move. The tower moves from the right of the core to below it: 10 cells left, 4 down.
        // Then the island moves from the left of the defender's island to above it: 47 cells along each axis.
        Assert.Equal([((int)UnitKind.Building, 0, 0), ((int)UnitKind.Building, -15_000, -6_000), ((int)UnitKind.Island, 0, 0)], moves.Select(static move => (move.type, move.TargetX, move.TargetY)));
        Assert.Equal((2, 3, 47, 47), (moves[2].dir, moves[2].NewDir, moves[2].PosX, moves[2].PosY));

        battle.ClearMessages();
        battle.Start().Run(0.1);
        // The tower is 4 cells wide, and now stands between the cores. This leaves 33 of the 37 free cells.
        Assert.Equal(-33 * 1500, Assert.Single(battle.Messages<BMSG_ENTITY_MOVE>(BMsgTypes._BMSG_ENTITY_MOVE)).value);
    }
}

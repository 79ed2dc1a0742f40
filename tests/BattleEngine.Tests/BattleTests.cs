namespace Vantor.BattleEngine.Tests;

/// <summary>
/// Tests the course and the result of battles. The attacker has the user id 1001 and a core with the army id 101, the defender 1002 and 201. Cores have
/// 1,000 health.
/// </summary>
public sealed partial class BattleTests
{
    // Ids of the skill and the buff that these tests define.
    private const int _thunder = 21;
    private const int _dizzy = 31;

    /// <summary>Runs a battle of each kind. The numbers are values of the game's E_CombatType.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(9)]
    [InlineData(10)]
    [InlineData(11)]
    [InlineData(12)]
    [InlineData(13)]
    [InlineData(14)]
    [InlineData(998)]
    [InlineData(999)]
    [InlineData(1000)]
    public void Battle_is_deterministic_and_ends(int kind)
    {
        const int showdown = 4;
        Assert.Equal(Play(seed: 5, kind), Play(seed: 5, kind));
        Assert.NotEqual(Play(seed: 5, kind), Play(seed: 6, kind));

        static string Play(int seed, int kind)
        {
            using var battle = new TestBattle(seed, kind);
            TestBattle.AddBuilding(TestBattle.Defender, 202, TestBattle.Tower, 21, 25, attack: 20, skill: TestBattle.Bow);
            BattleLibrary.AddBuffArg(TestBattle.Id, Buff(_dizzy, BuffEffect.Dizzy, harmful: true));
            BattleLibrary.AddSkillArg(TestBattle.Id, Thunder(_dizzy));
            TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 101, energySkill: _thunder, crit: 300);
            TestBattle.AddHero(TestBattle.Attacker, 111, 2002, baseId: 101, skill: TestBattle.Bow, flies: true, crit: 300);
            TestBattle.AddHero(TestBattle.Defender, 210, 2003, baseId: 201, crit: 300);
            battle.Prepare().StartAndLetIslandsMeet();
            if (kind != showdown) // in a showdown all heroes fight from the start
            {
                battle.SendHero(110);
                battle.SendHero(111, x: 1);
            }
            battle.Run(180);
            Assert.Single(battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT));
            return battle.Digest;
        }
    }

    [Fact]
    public void Attackers_that_are_added_early_do_not_change_the_battle()
    {
        Assert.Equal(Play(isComputedAgain: false), Play(isComputedAgain: true));

        // In a replay, all attackers are added at the start, each with the frame in which its round begins.
        static string Play(bool isComputedAgain)
        {
            const int homelandDefence = 10;
            using var battle = new TestBattle(kind: homelandDefence);
            TestBattle.AddBuilding(TestBattle.Defender, 5, TestBattle.Tower, 21, 25, attack: 60, skill: TestBattle.Bow);
            battle.Prepare().Start();
            for (var player = 3; player < 7; player++) // in each round, another player attacks; players 1 and 2 are there from the start
            {
                if (!isComputedAgain)
                {
                    battle.Run(40);
                }
                battle.Join(player, (int)Side.Left, frame: (player - 2) * 1200); // 1200 frames are 40 seconds
            }
            battle.Run(isComputedAgain ? 200 : 40);
            Assert.Equal(5, battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT).Count()); // one for each round
            return battle.Digest;
        }
    }

    /// <summary>
    /// In a team's battle, each device has its own player from the beginning, and adds the others when they attack. The captain attacks in frame 1.
    /// </summary>
    /// <param name="frame">The frame in which the other member attacks.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(150)]
    public void All_members_of_a_team_see_the_same_battle(int frame)
    {
        const int member = 0;
        const int lightning = 13;
        Assert.Equal(Play(isCaptain: true), Play(isCaptain: false));

        (int, int, int, int)[] Play(bool isCaptain)
        {
            using var battle = new TestBattle(seconds: 60);
            BattleLibrary.AddSkillArg(TestBattle.Id, new SkillArg { id = lightning, skillType = 2, camp = 2, maxRange = 6000, coolDown = 1000, enhance = 10_000 });
            TestBattle.AddBuilding(TestBattle.Attacker, 102, TestBattle.Tower, 35, 25, attack: 20, skill: TestBattle.Bow);
            TestBattle.AddBuilding(member, 2, TestBattle.Tower, 21, 25, attack: 30, skill: lightning);
            TestBattle.AddHero(TestBattle.Defender, 210, 2001, baseId: 201, crit: 300);
            TestBattle.AddHero(TestBattle.Defender, 211, 2001, baseId: 201, crit: 300);
            if (!isCaptain)
            {
                battle.Join(member, (int)Side.Right);
                BattleLibrary.PlayerRequestStart(TestBattle.Id, 1000 + member, frame);
            }
            battle.Prepare().Start().Run((frame - 1) / 30.0);
            if (isCaptain)
            {
                battle.Join(member, (int)Side.Right, frame - 1);
            }
            battle.Run(60);
            var moves = battle.Messages<BMSG_ENTITY_MOVE>(BMsgTypes._BMSG_ENTITY_MOVE).Where(static move => move.type == (int)UnitKind.Hero);
            var end = Assert.Single(battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT));
            return [.. moves.Select(static move => (move.fps, move.id, move.TargetX, move.TargetY)), (end.fps, end.lastSkillFps, end.lastSkillCaster, end.lastSkillTarget)];
        }
    }

    /// <summary>A tower on one island shoots at the core of the other island.</summary>
    [Theory]
    [InlineData(TestBattle.Attacker, 60, 1)] // the attacker wins
    [InlineData(TestBattle.Defender, 60, 0)] // the defender wins
    [InlineData(TestBattle.Defender, 0, 2)] // the tower does no damage, so time runs out
    public void Player_loses_when_the_core_is_destroyed(int towerOwner, int attack, int result)
    {
        using var battle = new TestBattle(seconds: 60);
        var x = towerOwner == TestBattle.Attacker ? 35 : 21; // on the side of the core where the other island is
        TestBattle.AddBuilding(towerOwner, 5, TestBattle.Tower, x, 25, attack, skill: TestBattle.Bow);
        battle.Prepare().StartAndLetIslandsMeet().Run(60);

        var end = Assert.Single(battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT));
        Assert.Equal(result, end.result);
        Assert.Equal((1001UL, 1002UL), (end.playerId[0], end.playerId[1]));
        // The damage that each player has done to the other's core.
        Assert.Equal((result == 1, result == 0), (end.defCoreDamage[0] == 1000, end.defCoreDamage[1] == 1000));
        // The health bar of the attacked core, which is empty after a victory or defeat.
        var bar = battle.Messages<BMSG_SYNC_PLAYER_PROPERTY>(BMsgTypes._BMSG_MARK_PARAMETER).Last();
        Assert.Equal((towerOwner == TestBattle.Attacker ? TestBattle.Defender : TestBattle.Attacker, result != 2), (bar.ids[0], bar.reduceValue[0] == bar.totalValue[0]));
        // After a victory or defeat, QuitBattle still destroys the player's island and returns true. After a timeout, it does nothing.
        Assert.Equal(result != 2, BattleLibrary.QuitBattle(TestBattle.Id, 1001));
    }

    [Fact]
    public void Player_loses_by_giving_up()
    {
        using var battle = new TestBattle();
        battle.Prepare().StartAndLetIslandsMeet();
        const int giveUp = 2;
        BattleLibrary.PlayerOperationArg(TestBattle.Id, new OperationArg { type = giveUp, playerId = 1001, fps = battle.Frame });
        battle.Run(3);

        Assert.Equal(TestBattle.Attacker, Assert.Single(battle.Messages<BMSG_DESTORY_PLAYER>(BMsgTypes._BMSG_DESTORY_PLAYER)).id[0]);
        Assert.Equal(0, Assert.Single(battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT)).result);
    }

    /// <summary>
    /// In a team's battle, only a member's own device knows that the member still chooses a side. So the battle must end there when it ends for the captain. A
    /// captain who gives up doesn't see the end, and leaves the battle to the others.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Member_can_only_replace_a_captain_who_has_given_up(bool hasGivenUp)
    {
        const int member = 3;
        const int giveUp = 2;
        using var battle = new TestBattle();
        TestBattle.AddBuilding(TestBattle.Defender, 5, TestBattle.Tower, 21, 25, attack: 60, skill: TestBattle.Bow); // destroys the captain's core
        battle.Join(member, (int)Side.Right);
        BattleLibrary.PlayerRequestStart(TestBattle.Id, 1000 + member, int.MaxValue);
        battle.Prepare().StartAndLetIslandsMeet();
        if (hasGivenUp)
        {
            BattleLibrary.PlayerOperationArg(TestBattle.Id, new OperationArg { type = giveUp, playerId = 1001, fps = battle.Frame });
        }
        battle.Run(60);
        (int, int)[] defeatOfOneAttacker = [(0, 2)]; // the result, and the number of players who have taken part
        Assert.Equal(hasGivenUp ? [] : defeatOfOneAttacker, battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT).Select(static end => (end.result, (int)end.dataLen)));
    }

    [Fact]
    public void Many_orders_do_not_slow_the_battle_down()
    {
        const int sendArmy = 1;
        using var battle = new TestBattle();
        battle.Prepare().StartAndLetIslandsMeet();
        var start = ThreadClock.Milliseconds;
        for (var id = 0; id < 60_000; id++)
        {
            BattleLibrary.PlayerOperationArg(TestBattle.Id, new OperationArg { type = sendArmy, playerId = 1001, fps = battle.Frame, id = id });
        }
        battle.Run(1);
        Assert.InRange(ThreadClock.Milliseconds - start, 0, 1000);
    }

    [Fact]
    public void Each_player_is_created_before_their_own_units()
    {
        using var battle = new TestBattle();
        TestBattle.AddHero(TestBattle.Defender, 210, 2001, baseId: 201);
        battle.Prepare();

        Assert.Equal([1, 2], battle.Messages<BMSG_CREATE_PLAYER>(BMsgTypes._BMSG_CREATE_PLAYER).Select(static player => player.id));
        // Both cores and the defender's hero, with the cells on which they stand.
        Assert.Equal([(101, 1, 36, 83), (201, 2, 83, 83), (210, 2, 88, 88)],
            battle.Messages<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY).Select(static unit => (unit.armyId, unit.playerId, unit.posX, unit.posY)));
        var (player, unit) = (BMsgTypes._BMSG_CREATE_PLAYER, BMsgTypes._BMSG_CREATE_ENTITY);
        Assert.Equal([player, unit, player, unit, unit], battle.Kinds.Where(kind => kind == player || kind == unit));

        battle.ClearMessages();
        BattleLibrary.ClientProcess(TestBattle.Id, 33);
        Assert.Empty(battle.Kinds); // the next frame doesn't create them again
    }

    [Fact]
    public void Quitting_removes_the_players_island_without_a_result()
    {
        using var battle = new TestBattle();
        battle.Prepare().StartAndLetIslandsMeet();

        BattleLibrary.GetStatisticsData(TestBattle.Id);
        Assert.True(BattleLibrary.QuitBattle(TestBattle.Id, 1001));
        Assert.False(BattleLibrary.QuitBattle(TestBattle.Id, 1001));
        battle.Run(10);

        Assert.Equal(2, Assert.Single(battle.Messages<BMSG_STATISTICS_DATA>(BMsgTypes._BMSG_STATISTICS_DATA)).dataLen); // one entry for each player
        Assert.Equal((short)DeathKind.Fall, Assert.Single(battle.Messages<BMSG_ENTITY_DEAD>(BMsgTypes._BMSG_ENTITY_DEAD)).deathType[0]);
        Assert.Equal(TestBattle.Attacker, Assert.Single(battle.Messages<BMSG_DESTORY_PLAYER>(BMsgTypes._BMSG_DESTORY_PLAYER)).id[0]);
        Assert.Empty(battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT));
    }

    /// <summary>A game server computes the battles of many players again.</summary>
    [Fact]
    public void Several_threads_can_add_and_remove_battles()
    {
        const int firstId = 1000;
        const int count = 2000;
        Parallel.For(firstId, firstId + count, static id => BattleLibrary.CreateBattle((ulong)id, type: 2, curPlayerId: 0, exId: 0, random: 5, width: 1, height: 1));
        Assert.Equal(count, Enumerable.Range(firstId, count).Count(static id => BattleLibrary.Find((ulong)id) != null));
        Parallel.For(firstId, firstId + count, static id => BattleLibrary.RemoveBattle((ulong)id));
        Assert.DoesNotContain(Enumerable.Range(firstId, count), static id => BattleLibrary.Find((ulong)id) != null);
    }

    /// <param name="strength">Strength of the effect in ten-thousandths; 0 for the strength of the skill that gives the buff.</param>
    /// <param name="time">Duration in milliseconds.</param>
    /// <param name="interval">Milliseconds between two changes of health; 0 for none.</param>
    /// <param name="source">The value that determines each change of health: 0 none, 1 the attack of the unit that gives the buff, 3 the maximum health.</param>
    internal static BuffArg Buff(int id, BuffEffect effect, int strength = 0, bool harmful = false, int time = 2000, int interval = 0, int source = 0)
    {
        var camp = (short)(harmful ? 2 : 1);
        var buff = new BuffArg { id = id, type = (short)effect, camp = camp, lastTime = time, heartbeatTime = interval, effectNum = 1 };
        (buff.effects[0], buff.enhances[0], buff.damageSource[0]) = ((short)effect, strength, source);
        return buff;
    }

    /// <summary>Creates a skill that hits up to five enemies in a circle as soon as the hero's energy is full.</summary>
    internal static SkillArg Thunder(int buff = 0)
    {
        var skill = new SkillArg { id = _thunder, skillType = 2, camp = 2, targetFavorite = 1, maxRange = 4000, areaEffect = 1, rangeValue = 8000, maxNum = 5, enhance = 20_000, buffNum = 1 };
        (skill.buffs[0], skill.buffPros[0]) = (buff, 10_000);
        return skill;
    }
}

namespace Vantor.BattleEngine.Tests;

/// <summary>
/// Tests heroes and soldiers. The attacker has the core 101, further buildings from 102, and armies from 110. The defender has the core 201, buildings from
/// 202, and armies from 210.
/// </summary>
/// <remarks>
/// The table id says what a unit is: from 2001 a hero, 60001 a soldier. The favorite is what a hero attacks first: 2 heroes, 3 buildings, 6 the farthest
/// building. Tests send heroes to a cell that is x and y cells away from the middle of the attacker's core.
/// </remarks>
public sealed partial class ArmyTests
{
    // User ids.
    private const ulong _attackingUser = 1001;
    private const ulong _defendingUser = 1002;

    /// <summary>The type of order that sends a hero onto the field.</summary>
    private const int _sendHero = 1;

    [Fact]
    public void Heroes_can_be_sent_only_when_and_where_allowed()
    {
        using var battle = new TestBattle();
        TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 101, cost: 250);
        TestBattle.AddHero(TestBattle.Attacker, 111, 2002, baseId: 101, cost: 250);
        battle.Prepare().Start().Run(0.1);

        Assert.Equal(OrderError.NotReady, Send(110)); // the islands haven't met yet
        battle.Run(3);
        Assert.Equal(OrderError.NotReady, Send(999)); // there is no such hero
        battle.Run(4);
        Assert.InRange(ShownEnergy(), 350, 450); // the energy at the start is 300
        Assert.Equal(OrderError.BadPlace, Send(110, x: 12)); // on the enemy's core
        Assert.Equal(OrderError.BadPlace, Send(110, y: 20)); // beside the islands, where there is no ground
        Assert.Equal(OrderError.None, Send(110, x: 3));
        Assert.Equal(OrderError.NotReady, Send(110)); // already on the field
        Assert.Equal(OrderError.NoEnergy, Send(111));
        Assert.InRange(ShownEnergy(), 100, 249); // the first hero has cost 250
        battle.Run(10);
        Assert.Equal(OrderError.None, Send(111));

        var hero = battle.Unit(110); // has 500 health, and is on the cell 81, 88, where it entered; arg is 0 for heroes
        Assert.Equal((2001, 500L, 81, 88, 0), (hero.tableId, hero.hp, hero.posX, hero.posY, hero.arg));

        int ShownEnergy() => battle.Messages<BMSG_SYNC_ENTITY_PROPERTY>(BMsgTypes._BMSG_SYNC_ENTITY_PROPERTY)
            .Last(static change => change.type == (short)Property.SummonEnergy && change.ids[0] == TestBattle.Attacker).value[0];

        OrderError Send(int army, int x = 0, int y = 0)
        {
            battle.SendHero(army, x, y);
            battle.Run(0.1);
            return (OrderError)battle.Messages<BMSG_OPERATION_CONFIRM>(BMsgTypes._BMSG_OPERATION_CONFIRM).Last().error;
        }
    }

    [Fact]
    public void Only_stationed_heroes_fight_in_the_showdown()
    {
        const int showdown = 4;
        using var battle = new TestBattle(kind: showdown);
        TestBattle.AddBuilding(TestBattle.Attacker, 102, TestBattle.Tower, 15, 15);
        TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 0);
        TestBattle.AddHero(TestBattle.Attacker, 111, 2002, baseId: 0);
        battle.Prepare();
        BattleLibrary.StationArmies(TestBattle.Id, (long)_attackingUser, new Dictionary<int, int> { [111] = 102 }); // only hero 111, at the tower
        battle.StartAndLetIslandsMeet();

        var (tower, hero) = (battle.Unit(102), Assert.Single(battle.Messages<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY), static unit => unit.armyId is 110 or 111));
        Assert.Equal(111, hero.armyId);
        Assert.Equal(tower.posY + 2, hero.posY); // beside the tower
    }

    /// <summary>Both heroes have 50 attack. Against the weak race, the attacker does 60 damage, of which armour of the same strength takes half.</summary>
    [Fact]
    public void Damage_depends_on_races_and_armour()
    {
        const int strongRace = 1;
        const int weakRace = 2;
        using var battle = new TestBattle();
        BattleLibrary.AddCacheRaceDamageArg(TestBattle.Id, strongRace, weakRace, 12_000); // in ten-thousandths
        TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 101, favorite: 2, race: strongRace);
        TestBattle.AddHero(TestBattle.Defender, 210, 2002, baseId: 201, favorite: 2, race: weakRace, armor: 60);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(110, x: 3);
        battle.Run(10);
        Assert.Equal((30, 50), (DamageOf(110), DamageOf(210)));

        int DamageOf(int army) => battle.Messages<BMSG_ENTITY_BEATTACK>(BMsgTypes._BMSG_ENTITY_BEATTACK).First(hit => hit.id == battle.Unit(army).id).powers[0];
    }

    [Fact]
    public void Repeated_order_is_executed_once()
    {
        using var battle = new TestBattle();
        TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 101);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(110);
        battle.SendHero(110);
        battle.Run(1);
        Assert.Single(battle.Messages<BMSG_OPERATION_CONFIRM>(BMsgTypes._BMSG_OPERATION_CONFIRM));
    }

    [Fact]
    public void Fallen_hero_can_return_a_limited_number_of_times()
    {
        using var battle = new TestBattle();
        TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 101, health: 10, cost: 100);
        TestBattle.AddBuilding(TestBattle.Defender, 202, TestBattle.Tower, 21, 21, attack: 10, skill: TestBattle.Bow);
        battle.Prepare().StartAndLetIslandsMeet();

        var restMilliseconds = new List<int>();
        for (var life = 0; life < 2; life++)
        {
            battle.SendHero(110, x: 3, y: -3);
            battle.Run(7);
            restMilliseconds.Add(battle.Messages<BMSG_REVIVI_HERO>(BMsgTypes._BMSG_REVIVI_HERO).Last().time);
        }
        battle.SendHero(110, x: 3, y: -3);
        battle.Run(1);

        Assert.Equal(2, battle.Messages<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY).Count(static unit => unit.armyId == 110));
        Assert.Equal(5000, restMilliseconds[0]);
        Assert.InRange(restMilliseconds[1], 165_000, 172_000); // until the battle ends
    }

    [Fact]
    public void Hero_who_is_sent_home_after_a_won_round_can_return_at_the_same_cost()
    {
        const int homelandDefence = 10;
        using var battle = new TestBattle(kind: homelandDefence);
        TestBattle.AddHero(TestBattle.Defender, 210, 2001, baseId: 201, attack: 200, cost: 100, isPlayerOnline: true);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(210, x: 8, user: _defendingUser);
        battle.Run(20);

        Assert.Equal(3000, Assert.Single(battle.Messages<BMSG_REVIVI_HERO>(BMsgTypes._BMSG_REVIVI_HERO)).time); // milliseconds until the hero can fight again
        Assert.Equal(100, BattleLibrary.Find(TestBattle.Id)!.FindPlayer(TestBattle.Defender)!.Armies.Single().Cost);
    }

    [Fact]
    public void Attacker_without_core_loses_when_no_hero_can_return()
    {
        using var battle = new TestBattle();
        BattleLibrary.ClearBattleData(TestBattle.Id); // removes everything; the test adds what it needs, but no core for the attacker
        BattleLibrary.AddSkillArg(TestBattle.Id, new SkillArg { id = TestBattle.Bow, skillType = 1, camp = 2, maxRange = 6000, maxNum = 1, coolDown = 1000, enhance = 10_000 });
        TestBattle.AddBuilding(TestBattle.Defender, 201, TestBattle.Core, 25, 25);
        TestBattle.AddBuilding(TestBattle.Defender, 202, TestBattle.Tower, 21, 21, attack: 10, skill: TestBattle.Bow);
        TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 0, health: 10);
        TestBattle.AddHero(TestBattle.Attacker, 111, 2001, baseId: 0);
        battle.Prepare().StartAndLetIslandsMeet();

        // The corner of the defender's core, in column 83 and row 83. A cell is 1500 units wide. Heroes can land there, because a building's edge is walkable.
        const int coreCorner = 83 * 1500;
        foreach (var hero in (ReadOnlySpan<int>)[110, 111, 110, 111]) // each hero falls, returns once and falls again
        {
            Assert.Empty(battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT));
            BattleLibrary.PlayerOperationArg(TestBattle.Id, new OperationArg { id = hero, type = _sendHero, tPosX = coreCorner, tPosY = coreCorner, playerId = _attackingUser, fps = battle.Frame });
            battle.Run(7);
        }
        Assert.Equal(0, Assert.Single(battle.Messages<BMSG_RESULT>(BMsgTypes._BMSG_RESULT)).result); // 0: the defenders have won
    }

    [Fact]
    public void Orders_are_executed_by_frame_then_by_arrival()
    {
        using var battle = new TestBattle();
        battle.Prepare().Start();
        foreach (var (hero, frame) in ((int, int)[])[(1, 12), (2, 12), (3, 10)])
        {
            BattleLibrary.PlayerOperationArg(TestBattle.Id, new OperationArg { id = hero, type = _sendHero, playerId = _attackingUser, fps = frame });
        }
        battle.Run(1);
        Assert.Equal([(3, 10), (1, 12), (2, 12)], battle.Messages<BMSG_OPERATION_CONFIRM>(BMsgTypes._BMSG_OPERATION_CONFIRM).Select(static order => (order.id, order.fps)));
    }

    [Fact]
    public void Soldiers_respawn_while_their_building_stands()
    {
        using var battle = new TestBattle();
        TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 101, health: 100_000, attack: 200, favorite: 2);
        TestBattle.AddHero(TestBattle.Defender, 999, 60001, baseId: 0, health: 20, attack: 1); // defines the soldiers' values
        TestBattle.AddBuilding(TestBattle.Defender, 202, TestBattle.Tower, 21, 25, health: 4000);
        BattleLibrary.AddSoliderArg(TestBattle.Id, new SoliderArg { baseId = 202, tableId = 60001, playerId = TestBattle.Defender, num = 2, lv = 1 });
        battle.Prepare().StartAndLetIslandsMeet();
        Assert.Equal(2, battle.Messages<BMSG_CREATE_ARMY>(BMsgTypes._BMSG_CREATE_ARMY).Count(static army => army is { type: (short)UnitKind.Soldier, tableId: 60001 }));

        battle.SendHero(110, x: 3);
        battle.Run(60);

        var tower = battle.Unit(202).id;
        var towerFall = battle.Messages<BMSG_ENTITY_DEAD>(BMsgTypes._BMSG_ENTITY_DEAD).First(dead => dead.id[0] == tower).fps;
        var soldiers = battle.Messages<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY).Where(static unit => unit.arg == 1).ToArray(); // 1 for soldiers
        Assert.InRange(soldiers.Length, 4, 40);
        Assert.All(soldiers, soldier => Assert.True(soldier.fps <= towerFall));
    }

    /// <summary>Heroes keep a small distance from each other, which must not take them out of reach of their target.</summary>
    [Fact]
    public void All_heroes_reach_their_target_wherever_they_enter()
    {
        for (var y = -4; y <= 4; y += 2)
        {
            using var battle = new TestBattle();
            for (var army = 110; army < 115; army++)
            {
                TestBattle.AddHero(TestBattle.Attacker, army, 2001, baseId: 101, attack: 1);
            }
            battle.Prepare().StartAndLetIslandsMeet();
            for (var army = 110; army < 115; army++)
            {
                battle.SendHero(army, x: 110 - army, y);
            }
            battle.Run(12);
            Assert.Equal(5, battle.Messages<BMSG_ENTITY_ATTACK>(BMsgTypes._BMSG_ENTITY_ATTACK).Select(static attack => attack.id).Distinct().Count());
        }
    }

    /// <summary>The only enemy hero flies over the gap between the islands, where a sword can't reach him. So the swordsman attacks the core.</summary>
    [Fact]
    public void Hero_attacks_another_enemy_if_the_preferred_one_is_unreachable()
    {
        const int flyingArcher = 110;
        const int swordsman = 210;
        using var battle = new TestBattle();
        TestBattle.AddBuilding(TestBattle.Defender, 202, TestBattle.Tower, 21, 21, health: 100_000); // the archer's target
        TestBattle.AddBuilding(TestBattle.Attacker, 102, TestBattle.Tower, 21, 15); // where the archer enters, since heroes can't enter over the gap
        TestBattle.AddHero(TestBattle.Attacker, flyingArcher, 2001, baseId: 101, health: 100_000, attack: 1, skill: TestBattle.Bow, flies: true, favorite: 3);
        TestBattle.AddHero(TestBattle.Defender, swordsman, 2002, baseId: 202, health: 100_000, attack: 1, favorite: 2);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(flyingArcher, x: -7, y: -13);
        battle.Run(20);

        const int framesIn15Seconds = 450; // by then, the archer has long been over the gap
        Assert.Contains(battle.Messages<BMSG_ENTITY_ATTACK>(BMsgTypes._BMSG_ENTITY_ATTACK), attack => attack.id == battle.Unit(swordsman).id && attack.fps > framesIn15Seconds);
    }

    /// <summary>The tower blocks the only way to the enemy's core.</summary>
    [Theory]
    [InlineData(false, 1000, "tower core")]
    [InlineData(false, 0, "core")] // buildings without health, like a fountain, can't be attacked and don't block the way
    [InlineData(true, 1000, "core")]
    public void Only_walking_heroes_attack_a_building_in_their_way(bool flies, int health, string fallen)
    {
        using var battle = new TestBattle();
        TestBattle.AddBuilding(TestBattle.Defender, 202, TestBattle.Tower, 21, 28, health: health);
        TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 101, health: 100_000, attack: 200, flies: flies, favorite: 6);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(110, x: 3);
        battle.Run(60);

        var names = new Dictionary<int, string> { [battle.Unit(202).id] = "tower", [battle.Unit(201).id] = "core" };
        Assert.Equal(fallen, string.Join(' ', battle.Messages<BMSG_ENTITY_DEAD>(BMsgTypes._BMSG_ENTITY_DEAD).Select(dead => names[dead.id[0]])));
    }
}

namespace Vantor.BattleEngine.Tests;

/// <summary>Tests skills, talents and buffs. Heroes have 50 attack, and no unit has armour.</summary>
/// <remarks>
/// Strengths are in ten-thousandths. A battle has 30 frames a second. The attacker's core has the id 101, the defender's 201. Armies whose ids begin
/// with 1 belong to the attacker.
/// </remarks>
public sealed class SkillTests
{
    // Ids of the skills and the buff that these tests define.
    private const int _thunder = 21;
    private const int _buff = 31;
    private const int _talent = 22;
    private const int _towerShot = 24;

    /// <summary>Without the talent's buff, the hero does 50 damage per hit and has 500 health.</summary>
    [Theory]
    [InlineData(BuffEffect.Attack, 2000, 60, 500)]
    [InlineData(BuffEffect.MoreDamage, 2000, 60, 500)]
    [InlineData(BuffEffect.MoreDamageToBuildings, 5000, 75, 500)]
    [InlineData(BuffEffect.Crit, 10_000, 75, 500)]
    [InlineData(BuffEffect.MaxHealth, 1000, 50, 550)]
    [InlineData(BuffEffect.Rage, 2000, 50, 500)] // only strengthens a hero who was hurt
    public void A_talent_lasts_as_long_as_the_hero(BuffEffect effect, int strength, int damage, long health)
    {
        using var battle = StartArcherBattle(Talent(trigger: 0, strength), Buff(effect, strength: 0)); // trigger 0: the talent is for the hero itself
        battle.Run(seconds: 8);

        Assert.All(Hits(battle), hit => Assert.Equal(damage, hit.powers[0]));
        Assert.Equal(health, battle.Unit(110).totalHp);
    }

    /// <param name="speed">In world units per second. Without the talent, it is 4.5.</param>
    [Theory]
    [InlineData(5000, 6.75f)]
    [InlineData(-5000, 2.25f)]
    public void A_talent_can_change_the_speed(int strength, float speed)
    {
        using var battle = StartArcherBattle(Talent(trigger: 0, strength), Buff(BuffEffect.MoveSpeed, strength: 0), x: -4);
        battle.Run(seconds: 2);

        var move = battle.Messages<BMSG_ENTITY_MOVE>(BMsgTypes._BMSG_ENTITY_MOVE).First(static move => move.type == (int)UnitKind.Hero);
        Assert.Equal(speed, new Vector2(move.TargetX, move.TargetY).Length() / move.time, 0.1f);
    }

    /// <param name="handbook">What the hero's page in the player's handbook adds to the attack speed.</param>
    [Theory]
    [InlineData(10_000, 0)]
    [InlineData(0, 10_000)]
    public void A_talent_or_the_handbook_can_double_the_attack_speed(int talent, int handbook)
    {
        using var battle = StartArcherBattle(Talent(trigger: 0, talent), Buff(BuffEffect.AttackSpeed, strength: 0), handbook: new() { bskillcd = handbook });
        battle.Run(seconds: 4);

        var frames = battle.Messages<BMSG_ENTITY_ATTACK>(BMsgTypes._BMSG_ENTITY_ATTACK).Select(static attack => attack.fps).ToArray();
        Assert.InRange(frames[1] - frames[0], 15, 16); // usually 30
    }

    [Theory]
    [InlineData(BuffEffect.None, true)]
    [InlineData(BuffEffect.Unseen, false)]
    public void Unseen_hero_is_not_attacked(BuffEffect effect, bool isAttacked)
    {
        using var battle = RunBattleWithTower(effect, strength: 0);
        Assert.Equal(isAttacked, Hits(battle).Any(static hit => hit.skillId == _towerShot));
    }

    /// <summary>The hero has 500 health, and is hit four times.</summary>
    [Theory]
    [InlineData(BuffEffect.Drain, 10_000, 499)] // the hero's own hits heal the hero, but never above the full health
    [InlineData(BuffEffect.Shield, 20, 497)] // the shield only takes the first point of damage
    public void A_talent_can_preserve_the_heros_health(BuffEffect effect, int strength, long health)
    {
        using var battle = RunBattleWithTower(effect, strength);
        Assert.Equal(health, BattleLibrary.Find(TestBattle.Id)!.Units.First(static unit => unit.ArmyId == 110).Health);
    }

    /// <param name="trigger">Whom the building's talent strengthens: all heroes of the island, or only those stationed at the building.</param>
    /// <param name="stationed">Health of the hero who is stationed at the building.</param>
    /// <param name="other">Health of a hero who is stationed elsewhere.</param>
    [Theory]
    [InlineData(Skill.ForIsland, 600, 600)]
    [InlineData(Skill.ForGarrison, 600, 500)]
    public void A_building_strengthens_its_heroes(int trigger, long stationed, long other)
    {
        using var battle = new TestBattle();
        BattleLibrary.AddSkillArg(TestBattle.Id, Talent(trigger, strength: 2000));
        BattleLibrary.AddBuffArg(TestBattle.Id, Buff(BuffEffect.MaxHealth, strength: 0));
        TestBattle.AddBuilding(TestBattle.Defender, id: 202, TestBattle.Tower, x: 21, y: 25, skill: _talent);
        TestBattle.AddHero(TestBattle.Defender, id: 210, tableId: 2001, baseId: 202);
        TestBattle.AddHero(TestBattle.Defender, id: 211, tableId: 2001, baseId: 201);
        battle.Prepare();

        Assert.Equal((stationed, other), (battle.Unit(210).totalHp, battle.Unit(211).totalHp));
    }

    [Fact]
    public void Full_energy_triggers_the_skill_with_its_buffs_and_summons()
    {
        using var battle = new TestBattle();
        TestBattle.AddBuilding(TestBattle.Defender, id: 202, TestBattle.Tower, x: 21, y: 21);
        TestBattle.AddHero(TestBattle.Defender, id: 999, tableId: 2401, baseId: 201, health: 30); // defines the values of the summoned units
        BattleLibrary.AddSummonInfoArg(TestBattle.Id, new SummonArg { id = 7, SummonValue = 2401, Quantity = 2, LastTime = 3000 });
        BattleLibrary.AddBuffArg(TestBattle.Id, Buff(BuffEffect.Health, -1000, harmful: true, interval: 1000));
        var skill = BattleTests.Thunder(_buff);
        skill.summons[0] = 7;
        BattleLibrary.AddSkillArg(TestBattle.Id, skill);
        TestBattle.AddHero(TestBattle.Attacker, id: 110, tableId: 2001, baseId: 101, health: 5000, skill: TestBattle.Bow, energySkill: _thunder);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(110, x: 3, y: -3);
        battle.Run(seconds: 10);

        var attacks = battle.Messages<BMSG_ENTITY_ATTACK>(BMsgTypes._BMSG_ENTITY_ATTACK).Where(attack => attack.id == battle.Unit(110).id).ToArray();
        Assert.Equal([0, 0, 0, 0, 1], attacks.Take(5).Select(static attack => attack.mode)); // four shots (0), each of which gives 25 of 100 energy, then the skill (1)
        var thunder = attacks[4];
        Assert.InRange(thunder.dataLen, 2, 5); // number of targets: the skill hits up to five enemies

        var hit = battle.Messages<BMSG_ENTITY_BEATTACK>(BMsgTypes._BMSG_ENTITY_BEATTACK).First(static hit => hit.skillId == _thunder);
        Assert.Equal((100, (short)HitKind.Skill), (hit.powers[0], hit.atkTag[0])); // the damage is twice the hero's attack
        Assert.Equal(8, hit.fps - thunder.fps); // by default, a skill hits after 250 milliseconds, rounded up to whole frames

        // The summoned units (arg 2) live for 3000 milliseconds, which are 90 frames. BMSG_CREATE_ARMY only reports armies that the rules create
        // themselves.
        var summoned = battle.Messages<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY).Where(static unit => unit.arg == 2).Take(2).ToArray();
        Assert.Equal(summoned.Select(static unit => unit.armyId), battle.Messages<BMSG_CREATE_ARMY>(BMsgTypes._BMSG_CREATE_ARMY).Take(2).Select(static army => army.armyId));
        Assert.All(summoned, unit => Assert.InRange(battle.Messages<BMSG_ENTITY_DEAD>(BMsgTypes._BMSG_ENTITY_DEAD).First(dead => dead.id[0] == unit.id).fps, unit.fps, unit.fps + 92));

        var buffs = battle.Messages<BMSG_ENTITY_BUFF>(BMsgTypes._BMSG_ENTITY_BUFF).Where(buff => buff.id == thunder.taretIds[0]).Take(2).ToArray();
        Assert.Equal([(int)BuffChange.Begins, (int)BuffChange.Ends], buffs.Select(static buff => buff.optionType));
        Assert.InRange(buffs[1].fps - buffs[0].fps, 59, 61); // the buff lasts two seconds, which are 60 frames
        // The damage that the buff does (exArg 1): a tenth of the attack of 50.
        Assert.Equal(5, battle.Messages<BMSG_ENTITY_BEATTACK>(BMsgTypes._BMSG_ENTITY_BEATTACK).First(static hit => hit.exArg == 1).powers[0]);
    }

    /// <summary>A tower gives the buff to the hero with each shot. Without the buff, the hero shoots up to 20 times until the test ends.</summary>
    [Theory]
    [InlineData(BuffEffect.Dizzy, 0, false)]
    [InlineData(BuffEffect.Silenced, 20, false)]
    [InlineData(BuffEffect.None, 20, true)]
    public void Stun_stops_all_attacks_and_silence_only_skills(BuffEffect effect, int shots, bool usesSkill)
    {
        using var battle = new TestBattle();
        // An attack (skillType 1) on enemies (camp 2), which also gives them the buff.
        var shot = new SkillArg { id = _towerShot, skillType = 1, camp = 2, maxRange = 9000, maxNum = 1, coolDown = 1000, enhance = 10_000 };
        (shot.buffs[0], shot.buffPros[0]) = (_buff, 10_000);
        BattleLibrary.AddSkillArg(TestBattle.Id, shot);
        BattleLibrary.AddSkillArg(TestBattle.Id, BattleTests.Thunder());
        BattleLibrary.AddBuffArg(TestBattle.Id, Buff(effect, strength: 0, harmful: true));
        TestBattle.AddBuilding(TestBattle.Defender, id: 202, TestBattle.Tower, x: 21, y: 21, attack: 1, health: 100_000, skill: _towerShot);
        // With favorite 3, the hero attacks buildings first.
        TestBattle.AddHero(TestBattle.Attacker, id: 110, tableId: 2001, baseId: 101, health: 100_000, skill: TestBattle.Bow, energySkill: _thunder, favorite: 3);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(110, x: 3, y: -3);
        battle.Run(seconds: 2);
        battle.ClearMessages();
        battle.Run(seconds: 20);

        var attacks = battle.Messages<BMSG_ENTITY_ATTACK>(BMsgTypes._BMSG_ENTITY_ATTACK).Where(static attack => attack.skillId != _towerShot).ToArray();
        Assert.InRange(attacks.Count(static attack => attack.mode == 0), shots * 3 / 4, shots);
        Assert.Equal(usesSkill, attacks.Any(static attack => attack.mode == 1));
    }

    /// <summary>The buff's duration isn't a whole number of frames. In battles, this happens when a unit's immunity shortens a stun.</summary>
    [Fact]
    public void End_of_a_harmful_buff_is_always_reported()
    {
        using var battle = RunBattleWithBuffedHero(BattleTests.Buff(_buff, BuffEffect.Dizzy, harmful: true, time: 1275));
        var changes = battle.Messages<BMSG_ENTITY_BUFF>(BMsgTypes._BMSG_ENTITY_BUFF).ToArray();
        Assert.Equal([(int)BuffChange.Begins, (int)BuffChange.Ends], changes.Select(static buff => buff.optionType));
        Assert.Contains(battle.Messages<BMSG_ENTITY_ATTACK>(BMsgTypes._BMSG_ENTITY_ATTACK), attack => attack.id == changes[1].id && attack.fps > changes[1].fps); // the hero attacks again
    }

    /// <summary>The tower gives the buff. Without being taunted, the hero attacks the farthest building, which is the core.</summary>
    [Theory]
    [InlineData(BuffEffect.None, 201)]
    [InlineData(BuffEffect.Taunted, 202)]
    public void Taunted_hero_attacks_the_building_that_has_taunted(BuffEffect effect, int target)
    {
        using var battle = RunBattleWithBuffedHero(Buff(effect, strength: 0, harmful: true), favorite: 6);
        var buff = battle.Messages<BMSG_ENTITY_BUFF>(BMsgTypes._BMSG_ENTITY_BUFF).First();
        var attack = battle.Messages<BMSG_ENTITY_ATTACK>(BMsgTypes._BMSG_ENTITY_ATTACK).First(attack => attack.id == buff.id && attack.fps > buff.fps + 5);
        Assert.Equal(battle.Unit(target).id, attack.taretIds[0]);
    }

    [Fact]
    public void Hero_killed_by_a_buff_stops_attacking()
    {
        using var battle = RunBattleWithBuffedHero(Buff(BuffEffect.Health, -30_000, harmful: true, interval: 330));
        var death = Assert.Single(battle.Messages<BMSG_ENTITY_DEAD>(BMsgTypes._BMSG_ENTITY_DEAD));
        var attacks = battle.Messages<BMSG_ENTITY_ATTACK>(BMsgTypes._BMSG_ENTITY_ATTACK).Where(attack => attack.id == death.id[0]).ToArray();
        Assert.NotEmpty(attacks);
        Assert.All(attacks, attack => Assert.True(attack.fps < death.fps));
    }

    /// <summary>
    /// A tower does the same damage to all heroes at once, because they are near each other. Then one has two thirds of the health left, and two others
    /// have four fifths.
    /// </summary>
    [Fact]
    public void Healer_heals_the_hero_with_the_lowest_share_of_health()
    {
        const int heal = 25;
        const int healer = 110;
        const int weakest = 112;
        using var battle = new TestBattle();
        BattleLibrary.AddSkillArg(TestBattle.Id, new SkillArg { id = _towerShot, skillType = 1, camp = 2, marchingType = 2, maxRange = 20_000, areaEffect = 1, rangeValue = 2000, maxNum = 5, coolDown = 20_000, enhance = 10_000 });
        BattleLibrary.AddSkillArg(TestBattle.Id, new SkillArg { id = heal, skillType = 2, camp = 1, maxRange = 20_000, maxNum = 1, enhance = 10_000 });
        TestBattle.AddBuilding(TestBattle.Defender, id: 202, TestBattle.Tower, x: 21, y: 21, attack: 100, health: 100_000, skill: _towerShot);
        (int Id, int Health)[] heroes = [(healer, 100_000), (111, 500), (weakest, 300), (113, 500)];
        foreach (var (id, health) in heroes)
        {
            TestBattle.AddHero(TestBattle.Attacker, id, tableId: id, baseId: 101, health, skill: TestBattle.Bow, energySkill: id == healer ? heal : 0, flies: true);
        }
        battle.Prepare().StartAndLetIslandsMeet();
        foreach (var (id, _) in heroes)
        {
            battle.SendHero(id, x: 3, y: -3);
        }
        battle.Run(seconds: 10);

        var healing = Hits(battle).First(static hit => hit.skillId == heal);
        Assert.Equal((battle.Unit(weakest).id, -50), (healing.taretIds[0], healing.powers[0])); // the healer's attack is 50
    }

    /// <summary>The buff can go to only one unit. The core is also in range, and comes before the hero in the list of units.</summary>
    [Fact]
    public void Area_buffs_are_not_spent_on_buildings()
    {
        using var battle = new TestBattle();
        var buff = Buff(BuffEffect.Attack, 1000);
        (buff.areaEffect, buff.range, buff.maxNum) = (1, 100_000, 1);
        BattleLibrary.AddBuffArg(TestBattle.Id, buff);
        BattleLibrary.AddSkillArg(TestBattle.Id, BattleTests.Thunder(_buff));
        TestBattle.AddHero(TestBattle.Attacker, id: 110, tableId: 2001, baseId: 101, health: 5000, skill: TestBattle.Bow, energySkill: _thunder);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(110, x: 3, y: -3);
        battle.Run(seconds: 10);

        Assert.All(battle.Messages<BMSG_ENTITY_BUFF>(BMsgTypes._BMSG_ENTITY_BUFF), change => Assert.Equal(battle.Unit(110).id, change.id));
        Assert.NotEmpty(battle.Messages<BMSG_ENTITY_BUFF>(BMsgTypes._BMSG_ENTITY_BUFF));
    }

    /// <param name="x">Where the archer enters: cells to the right of the middle of the attacker's core.</param>
    private static TestBattle StartArcherBattle(SkillArg talent, BuffArg buff, int x = 3, RaceHandhookArg handbook = default)
    {
        var battle = new TestBattle();
        BattleLibrary.AddBuffArg(TestBattle.Id, buff);
        BattleLibrary.AddSkillArg(TestBattle.Id, talent);
        TestBattle.AddHero(TestBattle.Attacker, id: 110, tableId: 2001, baseId: 101, skill: TestBattle.Bow, talentSkill: _talent);
        BattleLibrary.AddRaceHandhookArg(TestBattle.Id, 2001, handbook);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(110, x);
        return battle;
    }

    /// <summary>Runs a battle in which a tower does 1 damage a second to a hero with a talent.</summary>
    private static TestBattle RunBattleWithTower(BuffEffect talent, int strength)
    {
        var battle = new TestBattle();
        BattleLibrary.AddBuffArg(TestBattle.Id, Buff(talent, strength: 0));
        BattleLibrary.AddSkillArg(TestBattle.Id, Talent(trigger: 0, strength));
        BattleLibrary.AddSkillArg(TestBattle.Id, new SkillArg { id = _towerShot, skillType = 1, camp = 2, marchingType = 2, maxRange = 20_000, maxNum = 1, coolDown = 1000, enhance = 10_000 }); // marchingType 2: only hits flying heroes
        TestBattle.AddBuilding(TestBattle.Defender, id: 202, TestBattle.Tower, x: 21, y: 21, attack: 1, skill: _towerShot);
        TestBattle.AddHero(TestBattle.Attacker, id: 110, tableId: 2001, baseId: 101, flies: true, talentSkill: _talent);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(110, x: 3);
        battle.Run(seconds: 4);
        return battle;
    }

    /// <summary>Runs a battle in which a hero attacks without pause, and a tower gives the buff to the hero with a single shot.</summary>
    private static TestBattle RunBattleWithBuffedHero(BuffArg buff, int favorite = 1)
    {
        const int punchSkill = 23;
        var battle = new TestBattle();
        // An attack (skillType 1) on flying (marchingType 2) enemies (camp 2), which also gives them the buff.
        var shot = new SkillArg { id = _towerShot, skillType = 1, camp = 2, marchingType = 2, maxRange = 20_000, maxNum = 1, coolDown = 10_000, enhance = 10_000 };
        (shot.buffs[0], shot.buffPros[0]) = (_buff, 10_000);
        BattleLibrary.AddSkillArg(TestBattle.Id, shot);
        BattleLibrary.AddSkillArg(TestBattle.Id, new SkillArg { id = punchSkill, skillType = 1, camp = 2, maxRange = 20_000, maxNum = 1, coolDown = 1, enhance = 1, preAnimation = 1, sufAnimation = 1 });
        BattleLibrary.AddBuffArg(TestBattle.Id, buff);
        TestBattle.AddBuilding(TestBattle.Defender, id: 202, TestBattle.Tower, x: 21, y: 21, attack: 10, health: 100_000, skill: _towerShot);
        TestBattle.AddHero(TestBattle.Attacker, id: 110, tableId: 2001, baseId: 101, health: 100, skill: punchSkill, flies: true, favorite: favorite);
        battle.Prepare().StartAndLetIslandsMeet();
        battle.SendHero(110, x: 3, y: -3);
        battle.Run(seconds: 8);
        return battle;
    }

    private static IEnumerable<BMSG_ENTITY_BEATTACK> Hits(TestBattle battle) => battle.Messages<BMSG_ENTITY_BEATTACK>(BMsgTypes._BMSG_ENTITY_BEATTACK);

    /// <summary>Creates a buff. If it changes health, each change is a share of the attack of the unit that gives the buff.</summary>
    /// <param name="strength">Strength of the buff; 0 for the strength of the talent or skill that gives it.</param>
    /// <param name="interval">Milliseconds between two changes of health; 0 for none.</param>
    private static BuffArg Buff(BuffEffect effect, int strength, bool harmful = false, int interval = 0) =>
        BattleTests.Buff(_buff, effect, strength, harmful, interval: interval, source: 1);

    /// <summary>Creates a talent that gives the buff. If the buff has no strength of its own, the talent's strength applies.</summary>
    private static SkillArg Talent(int trigger, int strength)
    {
        var talent = new SkillArg { id = _talent, skillType = 3, triggerType = (short)trigger, enhance = strength };
        (talent.buffs[0], talent.buffPros[0]) = (_buff, 10_000);
        return talent;
    }
}

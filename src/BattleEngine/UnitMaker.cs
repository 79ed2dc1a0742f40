namespace Vantor.BattleEngine;

/// <summary>Creates units from what the client has added to the battle.</summary>
internal sealed class UnitMaker(Battle battle)
{
    private const int _flying = 2; // a value of HeroConfigArg.marchingType

    /// <summary>Sub type of small buildings, which stand on another building.</summary>
    private const int _smallBuildingSubType = 5;

    // The last ids given. Players and islands have lower ids. The client's own entities, such as effects, have higher ones.
    // Buildings are counted separately: each device creates them in another order, but the ids of other units must be the same.
    private int _lastBuildingId = 100_000;
    private int _lastUnitId = 120_000;

    public Unit MakeBuilding(Player player, in EntityArg arg)
    {
        var plot = new CellArea(arg.x, arg.y, arg.width + 1, arg.height + 1); // the client gives both sizes minus 1
        var building = new Unit(++_lastBuildingId, player, UnitKind.Building, arg.tableId)
        {
            ArmyId = arg.id,
            PlotOnIsland = plot,
            Edge = arg.NoBlock, // width of the border that units can cross
            SubType = arg.subType,
            IsSmallBuilding = arg.subType == _smallBuildingSubType,
            IsCore = arg.kernelTag is >= 1 and not 3, // 3 is a building that only looks like a core
            PlanMode = arg.defMode, // 1 if the heroes stationed here stay to guard it
            Favorite = TargetPreference.Nearest,
            Values = new UnitValues
            {
                Health = arg.hp,
                Attack = arg.atk,
                AttackMax = arg.atkMax,
                Armor = arg.armor,
                Resistance = arg.res,
                Crit = arg.crit,
                Hit = arg.hit,
                Dodge = arg.dodge,
            },
            MaxHealth = arg.hp,
            Health = arg.hp,
        };
        SetEnergy(building, arg.Energy, arg.EnergyStart, arg.EnergyAuto, arg.EnergyAtk, arg.EnergyInjured);
        const short maxSkills = 4; // the length of arg.skills
        AddSkills(building, ((ReadOnlySpan<int>)arg.skills)[..Math.Clamp(arg.skillNum, (short)0, maxSkills)]);
        return building;
    }

    /// <summary>Creates a hero, soldier or summoned unit. Returns null if the client hasn't added this kind of hero.</summary>
    public Unit? MakeUnit(Army army, int tableId)
    {
        if (battle.Definitions.Hero(tableId, army.Arg.star) is not { } hero)
        {
            return null;
        }
        var unit = new Unit(++_lastUnitId, army.Player, army.Kind, tableId)
        {
            Army = army,
            ArmyId = army.Id,
            SubType = hero.subType,
            IsFlying = hero.marchingType == _flying,
            Favorite = (TargetPreference)hero.attackFavorite,
            IsCore = army.Arg.core == 1, // for heroes whose fall means defeat
            Values = ValuesOf(army, hero),
        };
        unit.MaxHealth = unit.Health = unit.Values.Health;
        SetEnergy(unit, hero.energy, hero.energyStart, hero.energyAuto, hero.energyAtk, hero.energyInjured);
        const int maxSkills = 8; // the length of hero.skills
        AddSkills(unit, ((ReadOnlySpan<int>)hero.skills)[..Math.Clamp(hero.skillNum, 0, maxSkills)]);
        return unit;
    }

    public static UnitValues ValuesOf(Army army, in HeroConfigArg hero)
    {
        var (forHero, forAll) = (army.Handbook, army.Player.Handbook); // bonuses from the player's handbook, for this hero and for all heroes
        var bonusShare = army.Player.Arg.allHeroArg; // for health and attack, in ten-thousandths
        var level = army.Arg.lv;
        // Fields that end in C are the growth with the level. Fields that end in Per are bonuses in ten-thousandths.
        return new UnitValues
        {
            Health = Sum(Growth.Grow(hero.hp, hero.hpC, level, army.Arg.exHpPer + forAll.hpPer), hero.addHp + army.Arg.exHp + forHero.hp + forAll.hp, bonusShare),
            Attack = Sum(Growth.Grow(hero.atk, hero.atkC, level, army.Arg.exAtkPer + forAll.atkPer), hero.addAtk + army.Arg.exAtk + forHero.atk + forAll.atk, bonusShare),
            AttackMax = Sum(Growth.Grow(hero.atkMax, hero.atkC, level, army.Arg.exAtkPer + forAll.atkPer), hero.addAtk + army.Arg.exAtk + forHero.atk + forAll.atk, bonusShare),
            Armor = Growth.Grow(hero.armor, hero.armorC, level, army.Arg.exArmorPer + forAll.armorPer) + hero.addArmor + army.Arg.exArmor + forHero.armor + forAll.armor,
            Resistance = hero.res,
            Crit = hero.crit + forHero.crit,
            Hit = hero.hit + forHero.hit,
            Dodge = hero.dodge + forHero.dodge,
            Speed = Measure.FromTableSpeed(hero.speed + forHero.move),
        };

        static long Sum(long grown, int gain, int share) => Measure.Raised(grown + gain, share);
    }

    /// <summary>Sets a unit's energy values. They are given in points, but units keep thousandths of a point.</summary>
    private static void SetEnergy(Unit unit, int max, int start, int perSecond, int perAttack, int perHitTaken)
    {
        unit.MaxEnergy = max * 1000;
        unit.Energy = Math.Min(start, max) * 1000;
        (unit.EnergyPerSecond, unit.EnergyPerAttack, unit.EnergyPerHitTaken) = (perSecond * 1000, perAttack * 1000, perHitTaken * 1000);
    }

    private void AddSkills(Unit unit, ReadOnlySpan<int> ids)
    {
        foreach (var id in ids)
        {
            // A building can get the same skill from its level and from its rank.
            if (battle.Definitions.Skill(id) is { } skill && !unit.Skills.Exists(state => state.Skill == skill))
            {
                unit.Skills.Add(new SkillState(skill));
            }
        }
    }
}

namespace Vantor.BattleEngine;

/// <summary>How much a blow takes. Armor as strong as the attack takes half of it.</summary>
internal sealed class Damage(Battle battle)
{
    private const int _magic = 1;
    private const int _pure = 2;
    private const int _critDamage = 15_000;
    /// <summary>A hit chance of 0 and a dodge chance of so many thousandths: every second blow misses.</summary>
    private const int _sure = 900;

    public bool Misses(Unit unit, Unit target)
    {
        var dodge = target.Values.Dodge + (target.Effect(BuffEffect.Dodge) / 10);
        var hit = _sure + unit.Values.Hit + (unit.Effect(BuffEffect.Hit) / 10);
        return dodge > 0 && battle.Dice.Hits(dodge * Measure.Whole / (dodge + Math.Max(1, hit)));
    }

    public bool IsCritical(Unit unit, Skill skill) => battle.Dice.Hits(((unit.Values.Crit + skill.Arg.crit) * 10) + unit.Effect(BuffEffect.Crit));

    /// <summary>What a skill is worth in the hands of this unit, before anyone resists.</summary>
    public long Power(Unit unit, Skill skill)
    {
        var attack = unit.Values.Attack + battle.Dice.Next((int)Math.Clamp(unit.Values.AttackMax - unit.Values.Attack + 1, 1, int.MaxValue));
        var rage = unit.Has(BuffEffect.Rage) ? Measure.Share(unit.Effect(BuffEffect.Rage), (int)((unit.MaxHealth - unit.Health) * Measure.Whole / unit.MaxHealth)) : 0;
        attack = Measure.Raised(attack, unit.Effect(BuffEffect.Attack) + (int)rage);
        return Measure.Share(attack, skill.Arg.enhance) + skill.Arg.damageValue;
    }

    /// <returns>At least 1, but for the invincible.</returns>
    public long Take(Unit unit, Unit target, Skill skill, long power, bool isCritical)
    {
        if (target.Has(BuffEffect.Invincible))
        {
            return 0;
        }
        var against = unit.Effect(BuffEffect.MoreDamage) - target.Effect(BuffEffect.LessDamage);
        if (skill.Arg.extraEnhance != 0 && Aim.Fits(target, skill.Arg.extraMarchingType, skill.Arg.extraWarriorType))
        {
            against += skill.Arg.extraEnhance;
        }
        if (target.IsBuilding)
        {
            against += unit.Effect(BuffEffect.MoreDamageToBuildings);
        }
        if (unit.IsBuilding)
        {
            against -= target.Effect(BuffEffect.LessDamageFromBuildings);
        }
        if (skill.Arg.DebuffEnhance + unit.AgainstWeakened is > 0 and var more && IsWeakened(target))
        {
            against += more;
        }
        power = Measure.Raised(power, against);
        if (!unit.IsBuilding && !target.IsBuilding)
        {
            power = Measure.Share(power, battle.Definitions.RaceDamage(unit.SubType, target.SubType));
        }
        if (isCritical)
        {
            power = Measure.Share(power, _critDamage + unit.Effect(BuffEffect.CritDamage));
        }
        var armor = Measure.Raised(target.Values.Armor, target.Effect(BuffEffect.Armor));
        var defence = skill.Arg.damageType switch
        {
            _pure => 0,
            _magic => (armor / 2) + Measure.Raised(target.Values.Resistance, target.Effect(BuffEffect.Resistance)),
            _ => armor,
        };
        return Math.Max(1, power * power / Math.Max(1, power + defence));
    }

    /// <summary>Below half of its health, or under a harmful buff.</summary>
    private static bool IsWeakened(Unit unit) => unit.Health * 2 < unit.MaxHealth || unit.Buffs.Exists(static buff => buff.Buff.IsHarmful);
}

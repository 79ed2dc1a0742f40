namespace Vantor.BattleEngine;

/// <summary>Calculates the damage of hits. Armour that equals the attack halves the damage.</summary>
/// <remarks>The effects of buffs are in ten-thousandths, a unit's own dodge, hit and crit in thousandths.</remarks>
internal sealed class Damage(Battle battle)
{
    // Types of damage, see SkillArg.damageType. Any other value is physical damage.
    private const int _magicDamage = 1;
    private const int _pureDamage = 2;
    /// <summary>Damage of a critical hit, in ten-thousandths of the usual damage.</summary>
    private const int _critDamage = 15_000;
    /// <summary>Added to the attacker's accuracy (Hit), in thousandths.</summary>
    private const int _baseHit = 900;

    /// <summary>Decides at random whether a unit's basic attack misses the target.</summary>
    public bool Misses(Unit unit, Unit target)
    {
        var dodge = target.Values.Dodge + (target.EffectStrength(BuffEffect.Dodge) / 10);
        var hit = _baseHit + unit.Values.Hit + (unit.EffectStrength(BuffEffect.Hit) / 10);
        return dodge > 0 && battle.Dice.Succeeds(dodge * Measure.HundredPercent / (dodge + Math.Max(1, hit)));
    }

    /// <summary>Decides at random whether a hit is critical.</summary>
    public bool IsCritical(Unit unit, Skill skill) =>
        battle.Dice.Succeeds(((unit.Values.Crit + skill.Arg.crit) * 10) + unit.EffectStrength(BuffEffect.Crit));

    /// <summary>Returns the power of a unit's attack or skill, before the target's defence. The power is partly random.</summary>
    public long PowerOf(Unit unit, Skill skill)
    {
        var attack = unit.Values.Attack + battle.Dice.Next((int)Math.Clamp(unit.Values.AttackMax - unit.Values.Attack + 1, 1, int.MaxValue));
        var rage = unit.HasEffect(BuffEffect.Rage)
            ? Measure.Share(unit.EffectStrength(BuffEffect.Rage), (int)((unit.MaxHealth - unit.Health) * Measure.HundredPercent / unit.MaxHealth))
            : 0;
        attack = Measure.Raised(attack, unit.EffectStrength(BuffEffect.Attack) + (int)rage);
        return Measure.Share(attack, skill.Arg.enhance) + skill.Arg.damageValue;
    }

    /// <summary>Returns the damage that a hit does after the target's defence: at least 1, or 0 if the target is invincible.</summary>
    public long AfterDefence(Unit unit, Unit target, Skill skill, long power, bool isCritical)
    {
        if (target.HasEffect(BuffEffect.Invincible))
        {
            return 0;
        }
        var bonus = unit.EffectStrength(BuffEffect.MoreDamage) - target.EffectStrength(BuffEffect.LessDamage);
        if (skill.Arg.extraEnhance != 0 && Targeting.Matches(target, skill.Arg.extraMarchingType, skill.Arg.extraWarriorType))
        {
            bonus += skill.Arg.extraEnhance;
        }
        if (target.IsBuilding)
        {
            bonus += unit.EffectStrength(BuffEffect.MoreDamageToBuildings);
        }
        if (unit.IsBuilding)
        {
            bonus -= target.EffectStrength(BuffEffect.LessDamageFromBuildings);
        }
        if (skill.Arg.DebuffEnhance + unit.WeakenedTargetBonus is > 0 and var weakenedBonus && IsWeakened(target))
        {
            bonus += weakenedBonus;
        }
        power = Measure.Raised(power, bonus);
        if (!unit.IsBuilding && !target.IsBuilding)
        {
            power = Measure.Share(power, battle.Definitions.RaceDamage(unit.SubType, target.SubType)); // the subtype of a hero is the race
        }
        if (isCritical)
        {
            power = Measure.Share(power, _critDamage + unit.EffectStrength(BuffEffect.CritDamage));
        }
        var armor = Measure.Raised(target.Values.Armor, target.EffectStrength(BuffEffect.Armor));
        var defence = skill.Arg.damageType switch
        {
            _pureDamage => 0,
            _magicDamage => (armor / 2) + Measure.Raised(target.Values.Resistance, target.EffectStrength(BuffEffect.Resistance)),
            _ => armor,
        };
        return Math.Max(1, power * power / Math.Max(1, power + defence));
    }

    /// <summary>Whether a unit has less than half of its health, or a harmful buff.</summary>
    private static bool IsWeakened(Unit unit) => unit.Health * 2 < unit.MaxHealth || unit.Buffs.Exists(static buff => buff.Buff.IsHarmful);
}

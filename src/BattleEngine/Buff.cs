namespace Vantor.BattleEngine;

/// <summary>A kind of buff. An <see cref="ActiveBuff"/> is a buff that a unit has.</summary>
internal sealed class Buff(in BuffArg arg)
{
    private const int _harmfulCamp = 2; // any other value of camp stands for a good buff

    public readonly BuffArg Arg = arg;
    /// <summary>Distance from the target up to which other units get the buff too, in thousandths of a world unit.</summary>
    public readonly int Radius = Measure.FromTableDistance(arg.range);
    public readonly EffectEntry[] Effects = EffectsOf(arg);

    public int Id => Arg.id;

    public bool IsHarmful => Arg.camp == _harmfulCamp;

    public bool StunsRootsOrTaunts => Array.Exists(Effects, static effect =>
        effect.Effect is BuffEffect.Dizzy or BuffEffect.Frozen or BuffEffect.Paralysed or BuffEffect.Rooted or BuffEffect.Taunted);

    private static EffectEntry[] EffectsOf(BuffArg arg)
    {
        const int maxEffects = 5;
        const int lastInTables = (int)BuffEffect.Binding; // only the battle rules set the effects after this one
        var effects = Enumerable.Range(0, maxEffects)
            .Where(i => arg.effects[i] is > 0 and <= lastInTables)
            .Select(i => new EffectEntry(EffectOf((BuffEffect)arg.effects[i], arg.camp), arg.enhances[i], arg.values[i], arg.damageSource[i]));
        return [.. arg.crit > 0 ? effects.Append(new EffectEntry(BuffEffect.CritDamage, Strength: arg.crit, Value: 0, Source: 0)) : effects];
    }

    /// <summary>Turns the drain of a harmful buff into <see cref="BuffEffect.Drained"/>, which heals the unit's attackers.</summary>
    private static BuffEffect EffectOf(BuffEffect effect, int camp) => effect == BuffEffect.Drain && camp == _harmfulCamp ? BuffEffect.Drained : effect;
}

using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Hero;

/// <summary>The values of a hero, calculated from rows of the design tables.</summary>
/// <remarks>
/// The order of the operations matters, because the values are calculated in single precision. Battles use the class Growth in the battle rules instead,
/// whose results can differ.
/// </remarks>
/// <param name="Star">The table row for the hero's number of stars.</param>
/// <param name="Break">The hero's latest breakthrough; null if there is none.</param>
/// <param name="Rune">The hero's rune; null if there is none or if it has no effect yet.</param>
/// <param name="Book">The bonuses that the player's handbook gives to all heroes; null if there are none.</param>
/// <param name="Page">The bonuses from the hero's own page in the handbook; null without a page.</param>
public readonly record struct HeroValues(HeroStarInfo Star, int Level, BreakLvInfo? Break, HeroRuneInfo? Rune, AllHeroMapInfo? Book, HeroMapLevelInfo? Page)
{
    /// <summary>The tables contain growth rates and bonuses in ten-thousandths.</summary>
    private const float _tableUnit = 10_000;

    /// <summary>Number of levels after which a value has grown by its growth rate.</summary>
    private const float _levelsPerGrowth = 1.7f;

    public double Health => Grow(Star.Hp, Star.HpC, Book?.HpPer, Rune?.HpPer, [Star.HpAdd, Book?.Hp ?? 0, Page?.Hp ?? 0, Rune?.Hp ?? 0, Break?.HpAdd ?? 0]);

    public double Attack => Grow(Star.Atk, Star.AtkC, Book?.AtkPer, Rune?.AtkPer, [Star.AtkAdd, Book?.Atk ?? 0, Page?.Atk ?? 0, Rune?.Atk ?? 0, Break?.AtkAdd ?? 0]);

    public double Armor => Grow(Star.Armor, Star.ArmorC, Book?.ArmorPer, Rune?.ArmorPer, [Star.ArmorAdd, Book?.Armor ?? 0, Page?.Armor ?? 0, Rune?.Armor ?? 0, Break?.ArmorAdd ?? 0]);

    /// <summary>The hero's power: one number that sums up all values.</summary>
    public double Power
    {
        get
        {
            var weightedSum = (0.5 * Attack) + (0.5 * Armor) + (0.075f * Health);
            weightedSum += 0.067f * (double)Star.Hit;
            weightedSum += 0.1f * (double)Star.Dodge;
            weightedSum += 0.08f * (double)Star.Crit;
            var bonus = Star.PowC / (double)GlobalInfo.PowerRate;
            bonus += (Break?.TalentPowC ?? 0) / (float)GlobalInfo.PowerRate;
            bonus += (Rune?.PowC ?? 0) / (float)GlobalInfo.PowerRate;
            return (weightedSum * (bonus + 1)) + Star.ComPow;
        }
    }

    /// <summary>Returns a value at the hero's level, including all bonuses.</summary>
    /// <param name="value">The value at level 1.</param>
    /// <param name="growth">The growth rate in ten-thousandths, like the two bonuses.</param>
    /// <param name="gains">Points that are added at the end.</param>
    private double Grow(int value, int growth, int? bookBonus, int? runeBonus, ReadOnlySpan<int> gains)
    {
        var grown = (float)(Math.Pow(1 + (growth / _tableUnit), (Level - 1) / _levelsPerGrowth) * value);
        var sum = (1 + ((bookBonus ?? 0) / _tableUnit) + ((runeBonus ?? 0) / _tableUnit)) * grown;
        foreach (var gain in gains)
        {
            sum += gain;
        }
        return Math.Round((double)sum, MidpointRounding.AwayFromZero);
    }
}

using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Hero;

/// <summary>What a hero is worth in one state, from the rows of the tables that make him. Client and servers reckon alike.</summary>
/// <remarks>
/// Pages show these numbers, in single precision, so the order of the steps matters. Battles reckon in whole numbers (the engine's Growth):
/// there a value can be one point higher or lower, and a break counts once for each talent that it brings.
/// </remarks>
/// <param name="Break">The latest break that he has reached, if any.</param>
/// <param name="Rune">Null also while it doesn't help yet.</param>
/// <param name="Book">What his player's handbook gives to all.</param>
/// <param name="Page">What his own page in it gives him.</param>
public readonly record struct HeroValues(HeroStarInfo Star, int Level, BreakLvInfo? Break, HeroRuneInfo? Rune, AllHeroMapInfo? Book, HeroMapLevelInfo? Page)
{
    /// <summary>Growth and shares stand in the tables in ten-thousandths.</summary>
    private const float _whole = 10_000;

    /// <summary>So many levels multiply a value once more by its growth.</summary>
    private const float _levelsAStep = 1.7f;

    public double Health => Grow(Star.Hp, Star.HpC, Book?.HpPer, Rune?.HpPer, [Star.HpAdd, Book?.Hp ?? 0, Page?.Hp ?? 0, Rune?.Hp ?? 0, Break?.HpAdd ?? 0]);

    public double Attack => Grow(Star.Atk, Star.AtkC, Book?.AtkPer, Rune?.AtkPer, [Star.AtkAdd, Book?.Atk ?? 0, Page?.Atk ?? 0, Rune?.Atk ?? 0, Break?.AtkAdd ?? 0]);

    public double Armor => Grow(Star.Armor, Star.ArmorC, Book?.ArmorPer, Rune?.ArmorPer, [Star.ArmorAdd, Book?.Armor ?? 0, Page?.Armor ?? 0, Rune?.Armor ?? 0, Break?.ArmorAdd ?? 0]);

    /// <summary>The combat power.</summary>
    public double Power
    {
        get
        {
            var worth = (0.5 * Attack) + (0.5 * Armor) + (0.075f * Health);
            worth += 0.067f * (double)Star.Hit;
            worth += 0.1f * (double)Star.Dodge;
            worth += 0.08f * (double)Star.Crit;
            var share = Star.PowC / (double)GlobalInfo.PowerRate;
            share += (Break?.TalentPowC ?? 0) / (float)GlobalInfo.PowerRate;
            share += (Rune?.PowC ?? 0) / (float)GlobalInfo.PowerRate;
            return (worth * (share + 1)) + Star.ComPow;
        }
    }

    private double Grow(int value, int growth, int? bookShare, int? runeShare, ReadOnlySpan<int> gains)
    {
        var grown = (float)(Math.Pow(1 + (growth / _whole), (Level - 1) / _levelsAStep) * value);
        var sum = (1 + ((bookShare ?? 0) / _whole) + ((runeShare ?? 0) / _whole)) * grown;
        foreach (var gain in gains)
        {
            sum += gain;
        }
        return Math.Round((double)sum, MidpointRounding.AwayFromZero);
    }
}

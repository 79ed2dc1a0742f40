namespace Vantor.BattleEngine.Tests;

/// <summary>Tests how a hero's values, such as health, grow with the level.</summary>
public sealed class GrowthTests
{
    /// <summary>
    /// The battle rules calculate with whole numbers. The result must match the formula in floating-point numbers, which the hero screens use.
    /// </summary>
    /// <param name="growth">The growth for every 1.7 levels, in ten-thousandths.</param>
    [Theory]
    [InlineData(900, 430, 1)]
    [InlineData(900, 430, 2)]
    [InlineData(84, 420, 37)]
    [InlineData(4500, 430, 100)]
    public void Growth_in_whole_numbers_matches_the_formula(int value, int growth, int level) =>
        Assert.Equal(Math.Round(value * Math.Pow(1 + (growth / 10_000.0), (level - 1) / 1.7)), Growth.Grow(value, growth, level));
}

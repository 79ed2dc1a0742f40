namespace Vantor.BattleEngine.Tests;

public sealed class GrowthTests
{
    /// <summary>The hero screens calculate with floating-point numbers, the battle rules with whole numbers. Both must get the same result.</summary>
    [Theory]
    [InlineData(900, 430, 1)]
    [InlineData(900, 430, 2)]
    [InlineData(84, 420, 37)]
    [InlineData(4500, 430, 100)]
    public void Hero_values_match_the_hero_screens(int value, int growth, int level) =>
        Assert.Equal(Math.Round(value * Math.Pow(1 + (growth / 10_000.0), (level - 1) / 1.7)), Growth.Grow(value, growth, level));
}

using Vantor.Sys.Hero;

namespace Vantor.Tests.Heroes;

public sealed class HeroLevelsTests
{
    [Fact]
    public void Reset_refunds_the_levels_that_cost_experience()
    {
        const int quality = 3;
        const int crystal = -3;
        const int experience = -6;
        var table = new HeroExpInfoList
        {
            _List = new()
            {
                [30_001] = new() { Exp = 1000, ResItemNum = 1000 }, // no hero pays for the first level
                [30_002] = new() { Exp = 10, ResItemNum = 5 },
                [30_003] = new() { ResItemNum = 7, Dust = 7 },
                [30_004] = new() { Exp = 20, ResItemNum = 6, Dust = 2 },
            },
        };

        var refund = HeroLevels.RefundOf(table, quality, level: 4).Select(static part => (part.ItemId, part.Num));
        Assert.Equal([(crystal, 11), (HeroLevels.StarDust, 2), (experience, 30)], refund);
        Assert.Empty(HeroLevels.RefundOf(table, quality, level: 1));
    }
}

using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Sys.Hero;

/// <summary>What the levels of heroes cost, and at which levels a breakthrough is due.</summary>
public static class HeroLevels
{
    /// <summary>Id of the item "star dust". High levels cost it, besides experience and crystal.</summary>
    public const int StarDust = 134;

    /// <summary>Returns the row with the price of a level, for heroes of a quality; null if there is no such level.</summary>
    /// <param name="level">The level that the hero reaches.</param>
    public static HeroExpInfo? CostOf(HeroExpInfoList table, int quality, int level)
    {
        const int qualityFactor = 10_000; // a row's key is the quality times this factor, plus the level
        return table._List.GetValueOrDefault((quality * qualityFactor) + level);
    }

    /// <summary>Returns the price of a level, in resources and items. A negative id stands for a resource, such as -1 for gold.</summary>
    public static QuestReward[] PriceOf(HeroExpInfo level) =>
    [
        new() { ItemId = -(int)ResourceType.RT_Crystal, Num = level.ResItemNum },
        new() { ItemId = StarDust, Num = level.Dust },
        new() { ItemId = -(int)ResourceType.RT_Exp, Num = level.Exp },
    ];

    /// <summary>
    /// Returns what a hero's levels have cost, with one entry for each resource or item. A reset to level 1 refunds it. Levels that cost no experience don't
    /// count.
    /// </summary>
    public static List<QuestReward> RefundOf(HeroExpInfoList table, int quality, int level)
    {
        var refund = new List<QuestReward>();
        for (var reached = level; reached > 1; reached--)
        {
            refund.AddRange(CostOf(table, quality, reached) is { Exp: > 0 } cost ? PriceOf(cost) : []);
        }
        return
        [
            .. refund.Where(static cost => cost.Num > 0)
                .GroupBy(static cost => cost.ItemId, static (item, costs) => new QuestReward { ItemId = item, Num = costs.Sum(static cost => cost.Num) }),
        ];
    }

    /// <summary>Returns the breakthrough that a hero needs before gaining another level; null if none is due.</summary>
    /// <param name="breakLevel">Level of the hero's last breakthrough; 0 before the first one.</param>
    public static BreakLvInfo? DueBreak(HeroBreakLvInfoList table, int hero, int level, int breakLevel) =>
        breakLevel < level ? table._List.GetValueOrDefault(hero)?._List.GetValueOrDefault(level) : null;
}

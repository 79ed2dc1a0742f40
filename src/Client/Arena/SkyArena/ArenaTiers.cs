using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using Vantor.Sys.Arena;
using Vantor.Sys.Building;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>All tiers of raids and the Peak Arena. Those of raids come first.</summary>
internal static class ArenaTiers
{
    public static int Count => FirstOfPeak + Arenas.GetPeakArenaClassInfoCount();

    /// <summary>Index of the first tier of the Peak Arena.</summary>
    public static int FirstOfPeak => Arenas.GetPlunderArenaClassInfoCount();

    /// <summary>Where the player is ranked: in raids at first, in the Peak Arena once it is open to the player.</summary>
    public static EM_ARENA_TYPE Arena => RealTimeArenaSys.GetInstance().GetPeakArenaData() is { IsOpen: true } ? EM_ARENA_TYPE.EArenaPeak : EM_ARENA_TYPE.EArenaPlunder;

    public static int CurrentIndex => Find(Arena, ArenaSys.GetInstance().GetPoint(Arena));

    /// <summary>The player's current tier.</summary>
    public static ArenaTier Current => Get(CurrentIndex);

    private static ArenaInfoMgr Arenas => SchemeMgr.singleton.GetArenaInfoMgr();

    /// <param name="index">Index among all tiers, from 0.</param>
    public static ArenaTier Get(int index)
    {
        if (index < FirstOfPeak)
        {
            var info = Arenas.GetPlunderArenaClassInfo(index);
            var steps = info.AreaRewardInfoList
                .Select(step => StepOf(EM_ARENA_TYPE.EArenaPlunder, info.Id, step.SubId, step.MinFra, step.MaxFra, step.AreaRewardInfoList));
            return new(EM_ARENA_TYPE.EArenaPlunder, index, Text(info.Name), [.. steps])
            {
                Cards = info.KardsId,
                BuildingLimits = GetBuildingLimits(coreLevel: index), // the tier with index n shows the limits of core level n
                Features = info.FuncId,
            };
        }
        var peak = Arenas.GetPeakArenaClassInfo(index - FirstOfPeak);
        var peakSteps = peak.AreaRewardInfoList
            .Select(step => StepOf(EM_ARENA_TYPE.EArenaPeak, peak.Id, step.SubId, step.MinFra, step.MaxFra, step.AreaRewardInfoList));
        return new(EM_ARENA_TYPE.EArenaPeak, index, Text(peak.Name), [.. peakSteps])
        {
            SeasonRewards = peak.SeasonRewardInfoList,
        };
    }

    /// <summary>Returns the index of the tier to which a number of points belongs.</summary>
    public static int Find(EM_ARENA_TYPE arena, int points) => // ClassId is an index within the arena, from 0
        arena == EM_ARENA_TYPE.EArenaPeak ? FirstOfPeak + Arenas.GetPeakArenaClassId(points).ClassId : Arenas.GetPlunderArenaClassId(points).ClassId;

    /// <summary>Returns the tier of a grade. A grade is 100 times the tier, counted from 1, plus the step.</summary>
    public static ArenaTier Of(EM_ARENA_TYPE arena, uint grade) => Get(arena, ((int)grade / 100) - 1);

    /// <param name="indexInArena">Index of the tier within its arena, from 0.</param>
    public static ArenaTier Get(EM_ARENA_TYPE arena, int indexInArena) => Get((arena == EM_ARENA_TYPE.EArenaPeak ? FirstOfPeak : 0) + indexInArena);

    /// <summary>Returns the tier below another one. For the lowest tier, returns the tier itself.</summary>
    /// <param name="index">Index of the other tier among all tiers, from 0.</param>
    public static ArenaTier GetBelow(int index) => Get(Math.Max(0, index - 1));

    /// <param name="index">Index of the tier among all tiers, from 0.</param>
    public static Sprite? GetBadge(int index) => UIResourcesMgr_Base.GetIconFromPath("UI/Arena/Sprite/duan/", $"D{index}.png");

    /// <param name="subId">The step, from 1.</param>
    public static Sprite? GetStepBadge(int subId) => UIResourcesMgr_Base.GetIconFromPath("UI/Arena/Sprite/sub/", $"Sub{subId}.png");

    /// <summary>Returns the building limits that rise when the island's core reaches a level; none for level 0.</summary>
    public static IReadOnlyList<ArenaTier.BuildingLimit> GetBuildingLimits(int coreLevel)
    {
        const int buildingsText = 678002;
        const int heroCampText = 600070;
        const int moreBuildingsText = 306063;
        const int moreCampsText = 306069;
        const int buildingIcon = 999991;
        const int campIcon = 999990;
        const int initialCount = 3; // buildings that every island has from the start; the shown limit leaves them out
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        ArenaTier.BuildingLimit?[] limits =
        [
            CreateLimit(buildingIcon, buildingsText, moreBuildingsText, level => (table.GetCoreCrystalInfo(level)?.HomeBuNum ?? 0) - initialCount),
            CreateLimit(campIcon, heroCampText, moreCampsText, level => table.GetBuildingMaxNum(Construction.HeroCamp, level)),
        ];
        return [.. limits.OfType<ArenaTier.BuildingLimit>()];

        ArenaTier.BuildingLimit? CreateLimit(int icon, int nameText, int tipText, Func<int, int> getLimit)
        {
            if (coreLevel <= 0)
            {
                return null;
            }
            var (before, after) = (getLimit(coreLevel - 1), getLimit(coreLevel));
            return after > before
                ? new(UIResourcesMgr.GetInstance().GetItemIcon(icon), $"{Text(nameText)} {before} → {after}", Text(tipText, (after - before).ToString()))
                : null;
        }
    }

    /// <param name="tierNumber">Number of the tier within its arena, from 1.</param>
    private static PointItemInfo StepOf(
        EM_ARENA_TYPE arena, int tierNumber, int subId, int minPoints, int maxPoints, List<ArenaRewardInfo> rewards) =>
        new(arena, (tierNumber * 100) + subId, minPoints, maxPoints, [.. RewardCells.ToRewards(rewards)]);
}

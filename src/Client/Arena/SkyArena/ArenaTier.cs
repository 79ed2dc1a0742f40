using ArenaMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A tier that players reach with points, in raids or in the Peak Arena.</summary>
/// <param name="Arena">EArenaPlunder for raids, or EArenaPeak.</param>
/// <param name="Index">Index among all tiers, from 0.</param>
/// <param name="Steps">The steps of the tier. Their MinFra and MaxFra are the lowest and the highest number of points.</param>
internal sealed record ArenaTier(EM_ARENA_TYPE Arena, int Index, string Name, IReadOnlyList<PointItemInfo> Steps)
{
    /// <summary>The item ids of the hero fragments that can be in reward boxes from this tier on.</summary>
    public IReadOnlyList<int> Cards { get; init; } = [];

    /// <summary>The building limits that are shown with this tier. In fact, building limits depend on the core's level.</summary>
    public IReadOnlyList<BuildingLimit> BuildingLimits { get; init; } = [];

    /// <summary>The ids of the features that are shown as unlocked by this tier.</summary>
    public IReadOnlyList<int> Features { get; init; } = [];

    /// <summary>The rewards for players who are in this tier when the season ends.</summary>
    public IReadOnlyList<QuestReward> SeasonRewards { get; init; } = [];

    public Sprite? Badge => ArenaTiers.GetBadge(Index);

    /// <summary>The points at which the next tier begins.</summary>
    public int NextTierPoints => Steps[^1].MaxFra + 1;

    /// <summary>Returns the name with the number of a step, if the text has a place for it.</summary>
    /// <param name="step">The step, from 1.</param>
    public string GetName(int step) => Name.Replace("{0}", $"{step}");

    /// <summary>Returns the progress within this tier at a number of points, from 0 to 1.</summary>
    public float GetProgress(int points) => Math.Clamp((points - Steps[0].MinFra) / (float)(Steps[^1].MaxFra - Steps[0].MinFra), 0, 1);

    /// <summary>Returns the progress within this tier at a number of points, from 0 to 1 in steps of a tenth.</summary>
    public float GetRoundedProgress(int points) => MathF.Round(GetProgress(points), 1);

    /// <summary>A higher limit for the number of buildings.</summary>
    /// <param name="Text">The old and the new limit, such as "Buildings 12 → 15".</param>
    /// <param name="Tip">A sentence that says how many more buildings are allowed.</param>
    public sealed record BuildingLimit(Sprite? Icon, string Text, string Tip);
}

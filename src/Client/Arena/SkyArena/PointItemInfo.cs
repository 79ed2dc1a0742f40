using ArenaMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A step of a tier in raids or the Peak Arena.</summary>
/// <param name="GreadId">The tier times 100 plus the step, both from 1.</param>
/// <param name="MinFra">The points that the step requires.</param>
/// <param name="MaxFra">The highest number of points that still belongs to the step.</param>
internal sealed record PointItemInfo(EM_ARENA_TYPE ArenaType, int GreadId, int MinFra, int MaxFra, IReadOnlyList<QuestReward> Rewards);

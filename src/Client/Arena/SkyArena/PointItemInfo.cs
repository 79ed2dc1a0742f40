using ArenaMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A step within a class of the sky arena, as its cell shows it.</summary>
/// <param name="GreadId">The class times 100, and the step in it, both from 1.</param>
/// <param name="MinFra">The points that it takes.</param>
internal sealed record PointItemInfo(EM_ARENA_TYPE ArenaType, int GreadId, int MinFra, int MaxFra, IReadOnlyList<QuestReward> Rewards);

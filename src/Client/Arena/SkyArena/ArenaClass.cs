using ArenaMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A class of the sky arena, with its steps.</summary>
/// <param name="Index">On the way up through raids and peak arena, from 0.</param>
/// <param name="Id">In its own arena, from 1.</param>
internal sealed record ArenaClass(EM_ARENA_TYPE Arena, int Index, int Id, string Name, IReadOnlyList<PointItemInfo> Steps)
{
    /// <summary>The heroes who can be in the boxes from here on.</summary>
    public IReadOnlyList<int> Cards { get; init; } = [];

    /// <summary>What the core of an island gains with the level of this class.</summary>
    public IReadOnlyList<Room> Rooms { get; init; } = [];

    /// <summary>The features that open here.</summary>
    public IReadOnlyList<int> Features { get; init; } = [];

    /// <summary>For who is here when the season ends.</summary>
    public IReadOnlyList<QuestReward> SeasonRewards { get; init; } = [];

    public Sprite? Badge => ArenaClasses.GetBadge(Index);

    /// <summary>The points with which the next class begins.</summary>
    public int End => Steps[^1].MaxFra + 1;

    /// <summary>Which part of it lies behind a player with these points.</summary>
    public float GetProgress(int points) => Math.Clamp((points - Steps[0].MinFra) / (float)(Steps[^1].MaxFra - Steps[0].MinFra), 0, 1);

    /// <summary>As <see cref="GetProgress"/>, in tenths.</summary>
    public float GetTenths(int points) => MathF.Round(GetProgress(points), 1);

    /// <summary>For more buildings of a kind.</summary>
    public sealed record Room(Sprite? Icon, string Text, string Tip);
}

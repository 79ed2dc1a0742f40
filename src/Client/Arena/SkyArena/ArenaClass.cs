using ArenaMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A class of the sky arena, with its steps.</summary>
/// <param name="Index">On the way up through raids and peak arena, from 0.</param>
/// <param name="Id">In its own arena, from 1.</param>
internal sealed record ArenaClass(EM_ARENA_TYPE Arena, int Index, int Id, string Name, IReadOnlyList<ArenaClass.Step> Steps)
{
    /// <summary>The heroes who can be in the boxes from here on.</summary>
    public IReadOnlyList<int> Cards { get; init; } = [];

    /// <summary>Room at home, and features.</summary>
    public IReadOnlyList<Gain> Gains { get; init; } = [];

    /// <summary>For who is here when the season ends.</summary>
    public IReadOnlyList<QuestReward> SeasonRewards { get; init; } = [];

    public Sprite? Badge => ArenaClasses.GetBadge(Index);

    /// <summary>The points with which the next class begins.</summary>
    public int End => Steps[^1].MaxFra + 1;

    /// <summary>Which part of it lies behind a player with these points.</summary>
    public float GetProgress(int points) => Math.Clamp((points - Steps[0].MinFra) / (float)(End - Steps[0].MinFra), 0, 1);

    public sealed record Gain(Sprite? Icon, string Text, string Tip);

    /// <param name="Grade">The class times 100, and the step in it.</param>
    /// <param name="MinFra">The points that it takes.</param>
    public sealed record Step(int Grade, int MinFra, int MaxFra, IReadOnlyList<QuestReward> Rewards);
}

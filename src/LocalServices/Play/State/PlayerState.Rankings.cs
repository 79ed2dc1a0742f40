namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the rankings by power, which show who has risen and fallen.</content>
public sealed partial class PlayerState
{
    /// <summary>The rankings at the end of the last two days on which the player was online, the latest last.</summary>
    public List<PowerRanking> PowerRankings { get; set; } = [];

    /// <summary>Returns the rankings at the end of the last day before this one on which the player was online. They are empty if there was none.</summary>
    /// <param name="day">A day of the server clock.</param>
    public PowerRanking GetPowerRankingBefore(long day) => PowerRankings.FindLast(ranking => ranking.Day < day) ?? new(0, [], []);

    /// <summary>The ids of all players and of all guilds, the strongest first.</summary>
    /// <param name="Day">The day of the server clock.</param>
    public sealed record PowerRanking(long Day, List<ulong> Players, List<ulong> Guilds);
}

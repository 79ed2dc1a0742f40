using System.Text.Json.Serialization;
using ArenaMsg;
using LeagueMsg;

namespace Vantor.LocalServices;

/// <content>
/// The part of a player's saved state for seasons and weeks that have ended, the latest last. If the device's clock was wrong and has ended a season too
/// early, the season continues when the clock is right again. Each record says which rewards were given, so that none is given twice.
/// </content>
public sealed partial class PlayerState
{
    /// <summary>The activity passes of ended seasons, the latest last.</summary>
    public List<ST_REWARD_TOKEN> EndedPasses { get; set; } = [];

    [JsonPropertyName("EndedRaids")] // here and below: the name in files of earlier versions
    public List<RaidSeason> EndedRaidSeasons { get; set; } = [];

    [JsonPropertyName("EndedShowdowns")]
    public List<ShowdownSeason> EndedShowdownSeasons { get; set; } = [];

    [JsonPropertyName("EndedPeaks")]
    public List<PeakSeason> EndedPeakSeasons { get; set; } = [];

    public List<LeagueWeek> EndedLeagueWeeks { get; set; } = [];

    public List<EventWeek> EndedEvents { get; set; } = [];

    /// <summary>An ended season of raids.</summary>
    public sealed record RaidSeason(MSG_DBSERVER_ARENA_PLUNDER_INFO Info, ST_ARENA_REWARD_TOKEN Pass);

    /// <summary>An ended season of the showdown.</summary>
    /// <param name="Days">Points at the end of each day on which the player had battles, by day of the server clock.</param>
    /// <param name="FirstUnrankedDay">The first day of the server clock for which the player's rank wasn't stored yet.</param>
    /// <param name="PaidGrade">The grade whose season reward the player already has, such as 203 for the third step of tier 2; 0 for none.</param>
    public sealed record ShowdownSeason(MSG_DBSERVER_ARENA_INFO Info, int Point, Dictionary<long, int> Days,
        [property: JsonPropertyName("CountedDay")] long FirstUnrankedDay, int PaidGrade);

    /// <summary>An ended season of the Peak Arena.</summary>
    /// <param name="PaidGrade">The grade whose season reward the player already has, such as 203 for the third step of tier 2; 0 for none.</param>
    public sealed record PeakSeason(MSG_DBSERVER_ARENA_PEAK_INFO Info, int Point, ST_TOP_ARENA_REWARD_TOKEN Pass, int PaidGrade);

    /// <summary>An ended week of the league, which ranks all players by power.</summary>
    /// <param name="Start">When the week began, in seconds of the server clock.</param>
    /// <param name="Reward">The reward that could be claimed during this week, for the rank in the week before; null if there was none.</param>
    /// <param name="IsPaid">Whether the reward for the rank in this week was already given.</param>
    public sealed record LeagueWeek(long Start, GOT_REWARDS? Reward, bool IsPaid);
}

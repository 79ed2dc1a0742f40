using ArenaMsg;
using LeagueMsg;

namespace Vantor.LocalServices;

/// <content>
/// The part of a player's saved state for seasons and weeks that have ended, the latest last. If one has ended too early, because the machine's clock
/// was wrong, it continues later. Each contains flags of what it has paid, so that it pays nothing twice.
/// </content>
public sealed partial class PlayerState
{
    public List<ST_REWARD_TOKEN> EndedPasses { get; set; } = [];

    public List<RaidSeason> EndedRaids { get; set; } = [];

    public List<ShowdownSeason> EndedShowdowns { get; set; } = [];

    public List<PeakSeason> EndedPeaks { get; set; } = [];

    public List<LeagueWeek> EndedLeagueWeeks { get; set; } = [];

    public List<EventWeek> EndedEvents { get; set; } = [];

    /// <summary>An ended season of raids.</summary>
    public sealed record RaidSeason(MSG_DBSERVER_ARENA_PLUNDER_INFO Info, ST_ARENA_REWARD_TOKEN Pass);

    /// <summary>An ended season of the showdown.</summary>
    /// <param name="Days">As in <see cref="ShowdownDays"/>.</param>
    /// <param name="CountedDay">As in <see cref="ShowdownDay"/>.</param>
    /// <param name="PaidGrade">As in <see cref="ShowdownPaidGrade"/>.</param>
    public sealed record ShowdownSeason(MSG_DBSERVER_ARENA_INFO Info, int Point, Dictionary<long, int> Days, long CountedDay, int PaidGrade);

    /// <summary>An ended season of the Peak Arena.</summary>
    /// <param name="PaidGrade">As in <see cref="PeakPaidGrade"/>.</param>
    public sealed record PeakSeason(MSG_DBSERVER_ARENA_PEAK_INFO Info, int Point, ST_TOP_ARENA_REWARD_TOKEN Pass, int PaidGrade);

    /// <summary>An ended week of the league.</summary>
    /// <param name="Reward">As in <see cref="LeagueReward"/>.</param>
    /// <param name="IsPaid">As in <see cref="IsLeagueWeekPaid"/>.</param>
    public sealed record LeagueWeek(long Start, GOT_REWARDS? Reward, bool IsPaid);
}

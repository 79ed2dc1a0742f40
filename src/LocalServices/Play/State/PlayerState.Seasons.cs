using ArenaMsg;
using LeagueMsg;

namespace Vantor.LocalServices;

/// <content>
/// Seasons and weeks that have ended, the latest last. If the machine's clock was wrong when one ended, it continues later. Each contains flags of
/// what it has paid, so that it pays nothing twice.
/// </content>
public sealed partial class PlayerState
{
    public List<ST_REWARD_TOKEN> EndedPasses { get; set; } = [];

    public List<RaidSeason> EndedRaids { get; set; } = [];

    public List<ShowdownSeason> EndedShowdowns { get; set; } = [];

    public List<PeakSeason> EndedPeaks { get; set; } = [];

    public List<LeagueWeek> EndedLeagueWeeks { get; set; } = [];

    public List<EventWeek> EndedEvents { get; set; } = [];

    public sealed record RaidSeason(MSG_DBSERVER_ARENA_PLUNDER_INFO Info, ST_ARENA_REWARD_TOKEN Pass);

    /// <param name="CountedDay">As in <see cref="ShowdownDay"/>.</param>
    /// <param name="PaidGrade">As in <see cref="ShowdownPaidGrade"/>.</param>
    public sealed record ShowdownSeason(MSG_DBSERVER_ARENA_INFO Info, int Point, Dictionary<long, int> Days, long CountedDay, int PaidGrade);

    /// <param name="PaidGrade">As in <see cref="PeakPaidGrade"/>.</param>
    public sealed record PeakSeason(MSG_DBSERVER_ARENA_PEAK_INFO Info, int Point, ST_TOP_ARENA_REWARD_TOKEN Pass, int PaidGrade);

    /// <param name="Reward">Reward for the place in the week before; null if there was none.</param>
    /// <param name="IsPaid">As in <see cref="IsLeagueWeekPaid"/>.</param>
    public sealed record LeagueWeek(long Start, GOT_REWARDS? Reward, bool IsPaid);
}

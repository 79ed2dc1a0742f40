using System.Text.Json.Serialization;
using ArenaMsg;
using RewardBarMsg;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the arenas.</content>
public sealed partial class PlayerState
{
    /// <summary>
    /// Points that the last battle in raids or the Peak Arena has brought; negative if it has cost points. 0 after the player has improved the result by
    /// watching an advert, so that this works only once.
    /// </summary>
    public int LastChange { get; set; }

    /// <summary>The arena of the last battle in raids or the Peak Arena.</summary>
    public EM_ARENA_TYPE LastArena { get; set; }

    /// <summary>
    /// When the player's island was last raided, which protects the island for some hours. 0 if it never was, or if the player has raided others since.
    /// </summary>
    public long RaidedAt { get; set; }

    /// <summary>
    /// The value that <see cref="LastOnline"/> had when the island was last raided. As long as both are equal, the player hasn't been online since, and
    /// the island isn't raided again.
    /// </summary>
    [JsonPropertyName("RaidedAfter")] // here and below: the name in files of earlier versions
    public long LastOnlineBeforeRaid { get; set; }

    /// <summary>The boxes won in raids and in the Peak Arena, in the form that the client gets.</summary>
    public MSG_RESP_REWARD_BAR_LOAD RewardBar { get; set; } = new();

    /// <summary>Boxes of <see cref="RewardBar"/> that are missing in the tables. They return when the tables have them again.</summary>
    public List<REWARD_BAR_INFO> UnknownBoxes { get; set; } = [];

    /// <summary>Points in the current season of the showdown.</summary>
    public int ShowdownPoint { get; set; }

    /// <summary>Points in the current season of the Peak Arena.</summary>
    public int PeakPoint { get; set; }

    /// <summary>How the last season in the Peak Arena has ended. Null once the player has seen it.</summary>
    [JsonPropertyName("PeakAward")]
    public AWARD_GRADE_DATA? PeakSeasonEnd { get; set; }

    /// <summary>The player's ranks in the showdown at the end of past days. The player can open a box for each.</summary>
    [JsonPropertyName("ShowdownPlaces")]
    public List<AWARD_RANK_DATA> ShowdownDayRanks { get; set; } = [];

    /// <summary>Points in the showdown at the end of each day on which they changed, by day of the server clock.</summary>
    [JsonPropertyName("ShowdownDays")]
    public Dictionary<long, int> ShowdownPointsByDay { get; set; } = [];

    /// <summary>The first day of the server clock whose rank isn't in <see cref="ShowdownDayRanks"/> yet.</summary>
    [JsonPropertyName("ShowdownDay")]
    public long FirstUnrankedShowdownDay { get; set; }

    /// <summary>The day for which bought challenges in the showdown are counted, in days of the server clock.</summary>
    public long ShowdownPurchaseDay { get; set; }

    /// <summary>
    /// The grade whose reward the player already has for this season of the showdown, such as 203 for the third step of tier 2; usually 0. If the device's
    /// clock was ahead, the season has ended too early, with a reward, and continues now.
    /// </summary>
    public int ShowdownPaidGrade { get; set; }

    /// <summary>
    /// The grade whose reward the player already has for this season of the Peak Arena, such as 203 for the third step of tier 2; usually 0. If the
    /// device's clock was ahead, the season has ended too early, with a reward, and continues now.
    /// </summary>
    public int PeakPaidGrade { get; set; }

    /// <summary>
    /// The best tier that the player has reached in this season of raids; <see cref="int.MaxValue"/> once the Peak Arena is open. The player's boxes
    /// contain no fragments of heroes who require a higher tier.
    /// </summary>
    internal int ArenaTierForBoxes => PeakArena.IsOpen ? int.MaxValue : ArenaLadder.TierOf(PlunderArena.MaxSeasonGradeId);

    /// <summary>
    /// Returns the points in the showdown at the end of a day of the server clock. If <see cref="ShowdownPointsByDay"/> is empty, the points have never
    /// changed.
    /// </summary>
    internal int ShowdownPointOn(long day) =>
        ShowdownPointsByDay.Count == 0 ? ShowdownPoint : ShowdownPointsByDay.Where(points => points.Key <= day).OrderBy(static points => points.Key).LastOrDefault().Value;

    /// <summary>Returns the points in the current season of an arena.</summary>
    internal int PointsIn(EM_ARENA_TYPE arena) => arena switch
    {
        EM_ARENA_TYPE.EArenaShowdown => ShowdownPoint,
        EM_ARENA_TYPE.EArenaPeak => PeakPoint,
        _ => PlunderArena.SeasonPoint,
    };
}

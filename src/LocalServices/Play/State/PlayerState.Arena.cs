using ArenaMsg;
using RewardBarMsg;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The points that the last battle has brought or cost, in raids or the peak arena. 0 once an advert has changed them.</summary>
    public int LastChange { get; set; }

    public EM_ARENA_TYPE LastArena { get; set; }

    /// <summary>When the player's own island was raided. 0 once he has given up the peace that follows.</summary>
    public long RaidedAt { get; set; }

    /// <summary>The end of his last stay before the absence in which that was.</summary>
    public long RaidedAfter { get; set; }

    /// <summary>The boxes won in raids, as the client is told of them.</summary>
    public MSG_RESP_REWARD_BAR_LOAD RewardBar { get; set; } = new();

    /// <summary>Of this season, as the next one.</summary>
    public int ShowdownPoint { get; set; }

    public int PeakPoint { get; set; }

    /// <summary>How the last season in the peak arena ended. Null once the player has seen it.</summary>
    public AWARD_GRADE_DATA? PeakAward { get; set; }

    /// <summary>The places held at the end of past days, for which a box waits.</summary>
    public List<AWARD_RANK_DATA> ShowdownPlaces { get; set; } = [];

    /// <summary>The points after the last fight of each day on which there was one, by days of the server clock.</summary>
    public Dictionary<long, int> ShowdownDays { get; set; } = [];

    /// <summary>Until then the showdown's days have been counted, in days of the server clock.</summary>
    public long ShowdownDay { get; set; }

    /// <summary>The class up to which raids' boxes hold their heroes. Those who have gone on to the peak arena have them all.</summary>
    internal int HeroClass => PeakArena.IsOpen ? int.MaxValue : PlunderArena.MaxSeasonGradeId / 100;

    /// <summary>The points in the showdown at the end of a day. Who has never fought has always had the same.</summary>
    internal int ShowdownPointOn(long day) =>
        ShowdownDays.Count == 0 ? ShowdownPoint : ShowdownDays.Where(change => change.Key <= day).OrderBy(static change => change.Key).LastOrDefault().Value;

    internal int PointsIn(EM_ARENA_TYPE arena) => arena switch
    {
        EM_ARENA_TYPE.EArenaShowdown => ShowdownPoint,
        EM_ARENA_TYPE.EArenaPeak => PeakPoint,
        _ => PlunderArena.SeasonPoint,
    };
}

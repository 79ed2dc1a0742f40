using GuildMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.LocalServices;

/// <summary>
/// When guilds hunt. On one day of the week each of them books a hunt; when its time comes, some that have booked the same one compete.
/// Guilds of neighbours always take part.
/// </summary>
internal sealed class Hunts(GameServer server)
{
    private const int _hour = 3600;
    private const int _day = 24 * _hour;
    private const int _week = 7 * _day;

    /// <summary>Guilds that compete.</summary>
    private const int _group = 4;

    public GuildHuntInfo Rules => server.Tables.Get<GuildHuntInfoList>()._GuildHuntInfo;

    public GUILD_HUNT_STATE_TYPE State => Running != null ? GUILD_HUNT_STATE_TYPE.EHungting
        : IsNow(Rules.Bookingtime) ? GUILD_HUNT_STATE_TYPE.EBooking : GUILD_HUNT_STATE_TYPE.ENone;

    /// <summary>The hunt that is on, if any.</summary>
    public HuntingTime? Running => Rules.HuntingTimeList.Find(IsNow);

    private long Now => server.Clock.Seconds;

    /// <summary>What the guild has booked and hasn't hunted yet. Neighbours have chosen at the end of the day.</summary>
    public Hunt? Of(Guild guild)
    {
        var booked = guild.Hunts.Find(hunt => hunt.End > Now);
        if (booked == null && State != GUILD_HUNT_STATE_TYPE.EBooking && server.Neighbours.Find(MasterOf(guild)) != null
            && Rules.HuntingTimeList.Find(time => TimeOf(time).End > Now) is { } next)
        {
            booked = Book(guild, next);
        }
        return booked;
    }

    public Hunt Book(Guild guild, HuntingTime time)
    {
        const int remembered = 2;
        var (start, end) = TimeOf(time);
        var hunt = new Hunt { Start = start, End = end };
        guild.Hunts.Add(hunt);
        guild.Hunts.RemoveRange(0, Math.Max(0, guild.Hunts.Count - remembered));
        server.Guilds.Change(guild);
        return hunt;
    }

    /// <summary>A time as clients know it; that of no hunt is all zero.</summary>
    public static GUILD_HUNT_SESSION Describe(HuntingTime? time) => new() { Weekday = time?.Weekday ?? 0, Hour = time?.StartHour ?? 0 };

    public GUILD_HUNT_SESSION Describe(Hunt? hunt) => Describe(hunt == null ? null : Rules.HuntingTimeList.Find(time => TimeOf(time).Start == hunt.Start));

    /// <summary>The guilds that compete in a hunt, with what they have reached by now.</summary>
    public IEnumerable<ST_GUILD_HUNT_GUILD_INFO> Rank(Guild own, Hunt? hunt) => server.Guilds.All.Where(guild => guild != own).Take(_group - 1).Append(own).Select(guild =>
    {
        var info = server.Guilds.Describe(guild);
        var (score, scored) = hunt == null ? (0, 0) : ScoreOf(guild, hunt);
        return new ST_GUILD_HUNT_GUILD_INFO
        {
            Id = info.Id,
            Level = info.Level,
            WarFlagIndex = (uint)info.WarFlagIndex,
            Name = info.Name,
            ShortName = info.ShortName,
            MemberNum = (int)info.MemberCount,
            Power = (long)server.Guilds.PowerOf(guild),
            Score = score,
            ScoreTm = scored,
        };
    });

    private static ulong MasterOf(Guild guild) => guild.Ranks.First(static member => member.Value == (int)EM_GuildRankType.E_MASTER).Key;

    /// <summary>Neighbours score evenly while it lasts.</summary>
    private (int Score, long Scored) ScoreOf(Guild guild, Hunt hunt)
    {
        const int aMember = 12;
        var until = Math.Clamp(Now, hunt.Start, hunt.End);
        var neighbours = guild.Ranks.Keys.Count(user => server.Neighbours.Find(user) != null);
        var own = guild.Hunts.Find(booked => booked.Start == hunt.Start);
        return ((int)(neighbours * aMember * (until - hunt.Start) / (hunt.End - hunt.Start)) + (own?.Score ?? 0), Math.Max(until, own?.Scored ?? 0));
    }

    private bool IsNow(HuntingTime time) => TimeOf(time) is var (start, end) && start <= Now && Now < end;

    /// <summary>Of this week, which begins on Monday.</summary>
    private (long Start, long End) TimeOf(HuntingTime time)
    {
        const int firstMonday = 4 * _day;
        var day = Now - ((Now - firstMonday) % _week) + ((time.Weekday - 1) * _day);
        return (day + (time.StartHour * _hour), day + (time.EndHour * _hour));
    }
}

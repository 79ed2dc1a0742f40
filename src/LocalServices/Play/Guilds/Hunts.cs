using GuildMsg;

namespace Vantor.LocalServices;

/// <summary>The hunts of guilds. Once a week, each guild can book a time for its hunt, in which it competes with two other guilds.</summary>
internal sealed class Hunts(GameServer server)
{
    private const int _secondsADay = 24 * ServerClock.SecondsAnHour;
    private const int _secondsAWeek = 7 * _secondsADay;

    /// <summary>Number of guilds that compete in a hunt.</summary>
    private const int _guildsPerHunt = 3;

    /// <summary>The rules for hunts: their times, and the points for monsters.</summary>
    public GuildHuntInfo Rules => server.Tables.Get<GuildHuntInfoList>()._GuildHuntInfo;

    /// <summary>The levels of hunts, from 1. With enough points, a guild reaches the next level, which brings higher rewards.</summary>
    private Dictionary<int, GuildHuntSceneInfo> HuntLevels => server.Tables.Get<GuildHuntInfoList>()._List;

    /// <summary>Whether guilds can hunt or book a hunt now.</summary>
    public GUILD_HUNT_STATE_TYPE State
    {
        get
        {
            if (Running != null)
            {
                return GUILD_HUNT_STATE_TYPE.EHungting;
            }
            return IsNow(Rules.Bookingtime) ? GUILD_HUNT_STATE_TYPE.EBooking : GUILD_HUNT_STATE_TYPE.ENone;
        }
    }

    /// <summary>The current hunting time; null if there is none.</summary>
    public HuntingTime? Running => Rules.HuntingTimeList.Find(IsNow);

    private long Now => server.Clock.Seconds;

    /// <summary>Start of the current week, in seconds of the server clock.</summary>
    private long Monday
    {
        get
        {
            const int firstMonday = 4 * _secondsADay; // the clock began on a Thursday, 1970-01-01
            return Now - ((Now - firstMonday) % _secondsAWeek);
        }
    }

    /// <summary>
    /// Returns the hunt that the guild has booked and that isn't over, or null. For a guild that a simulated player leads, books a hunt on an evening if
    /// there is none this week.
    /// </summary>
    public Hunt? GetBookedHunt(Guild guild)
    {
        if (guild.Hunts.Find(hunt => hunt.End > Now) is { } booked)
        {
            return booked;
        }
        var mustBook = State != GUILD_HUNT_STATE_TYPE.EBooking && server.SimulatedPlayers.Find(guild.Master) != null && !guild.Hunts.Exists(hunt => hunt.Start >= Monday);
        return mustBook && Rules.HuntingTimeList.MinBy(time => (HoursFromEvening(time), TimeOf(time).Start)) is { } next ? Book(guild, next) : null;
    }

    /// <summary>
    /// Ends hunts after their last battles, and rewards the members for the guild's rank. With enough points, the guild reaches the next level of hunts.
    /// </summary>
    public void SettleFinishedHunts(Guild guild)
    {
        foreach (var hunt in guild.Hunts.Where(hunt => !hunt.IsSettled && hunt.End + Bosses.SecondsForLastBattles <= Now))
        {
            hunt.Result = [.. Rank(guild, hunt)];
            hunt.IsSettled = true;
            var rank = hunt.Result.FindIndex(other => other.Id == guild.Info.Id) + 1;
            var score = hunt.Result[rank - 1].Score;
            var level = HuntLevels.GetValueOrDefault(guild.Info.HuntScenesLv);
            if (score > 0 && level?.RankDic.GetValueOrDefault(rank) is { } reward)
            {
                SendRewards(guild, rank, score, reward);
            }
            // The servers may have been stopped since the hunt ended, so the log entry gets the time of its end.
            server.Guilds.RunAt(hunt.End, () => server.Guilds.AddLogEntry(guild, EM_GuildLogType.E_HUNT, guild.Master, rank, score));
            guild.Info.HuntPoint += score;
            if (guild.Info.HuntPoint >= level?.UpPoint && HuntLevels.ContainsKey(guild.Info.HuntScenesLv + 1))
            {
                guild.Info.HuntPoint = 0;
                guild.Info.HuntScenesLv++;
            }
            server.Guilds.Save();
        }
    }

    /// <summary>Opens the booking or starts a hunt now, regardless of the times in the tables. For a developer's command.</summary>
    /// <param name="startsHunt">Whether to start a hunt. Otherwise opens the booking.</param>
    public void OpenNow(Guild guild, bool startsHunt)
    {
        var now = DateTimeOffset.FromUnixTimeSeconds(Now);
        var time = new HuntingTime { Weekday = now.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)now.DayOfWeek, StartHour = now.Hour, EndHour = now.Hour + (Rules.During / ServerClock.SecondsAnHour) };
        guild.Hunts.Clear();
        if (startsHunt)
        {
            if (Running == null)
            {
                Rules.HuntingTimeList.Add(time);
            }
            Book(guild, Running!);
        }
        else
        {
            Rules.Bookingtime = time;
        }
    }

    /// <summary>Books a hunt for a guild, at the next occurrence of a time of the week.</summary>
    public Hunt Book(Guild guild, HuntingTime time)
    {
        const int keptHunts = 2; // the new hunt, and the previous one for its results
        var (start, end) = TimeOf(time);
        var hunt = new Hunt { Start = start, End = end };
        guild.Hunts.Add(hunt);
        guild.Hunts.RemoveRange(0, Math.Max(0, guild.Hunts.Count - keptHunts));
        server.Guilds.Save();
        return hunt;
    }

    /// <summary>Converts a hunting time into the form that clients get. Null becomes zeros.</summary>
    public static GUILD_HUNT_SESSION ToSession(HuntingTime? time) => new() { Weekday = time?.Weekday ?? 0, Hour = time?.StartHour ?? 0 };

    /// <summary>Returns the time of a hunt in the form that clients get. Without a hunt, it consists of zeros.</summary>
    public GUILD_HUNT_SESSION ToSession(Hunt? hunt) => ToSession(hunt == null ? null : Rules.HuntingTimeList.Find(time => TimeOf(time).Start == hunt.Start));

    /// <summary>Returns the guilds that compete in a hunt, with their current scores. The guild with the highest score is the first.</summary>
    /// <param name="hunt">The hunt of <paramref name="own"/>; null if none is booked, so that all scores are 0.</param>
    public IEnumerable<ST_GUILD_HUNT_GUILD_INFO> Rank(Guild own, Hunt? hunt)
    {
        var others = server.Guilds.All.Where(guild => guild != own).Take(_guildsPerHunt - 1); // All has the strongest guild first
        return others.Append(own).Select(guild =>
        {
            var info = server.Guilds.Describe(guild);
            var (score, changedAt) = hunt == null ? (0, 0) : ScoreOf(guild, hunt);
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
                ScoreTm = changedAt,
            };
        }).OrderByDescending(static guild => guild.Score).ThenBy(static guild => guild.ScoreTm);
    }

    private void SendRewards(Guild guild, int rank, int score, GuildHuntRankInfo reward)
    {
        const int guildHuntText = 676503;
        const int huntOverText = 676504;
        foreach (var member in guild.Ranks.Keys)
        {
            server.Deliver(member, Mails.Write(guildHuntText, huntOverText, [.. reward.RewardList.Select(static item => new QuestReward { ItemId = item.id, Num = item.num })], $"{rank}", $"{score}"));
        }
    }

    /// <summary>Returns a guild's score in a hunt, and when it last changed. The points of simulated players grow evenly during the hunt.</summary>
    private (int Score, long ChangedAt) ScoreOf(Guild guild, Hunt hunt)
    {
        const int pointsPerMember = 12;
        const int pointsPerLevel = 25;
        const int maxCountedLevels = 2; // otherwise, real players couldn't win against strong guilds
        var time = Math.Clamp(Now, hunt.Start, hunt.End); // simulated players get no more points after the end
        var simulatedPlayers = guild.Ranks.Keys.Count(user => server.SimulatedPlayers.Find(user) != null);
        // Guilds without real players also get points for the guild's level.
        var levelPoints = simulatedPlayers == guild.Ranks.Count ? Math.Min(guild.Info.Level, maxCountedLevels) * pointsPerLevel : 0;
        var pointsAtEnd = (simulatedPlayers * pointsPerMember) + levelPoints;
        var simulatedScore = (int)(pointsAtEnd * (time - hunt.Start) / (hunt.End - hunt.Start));
        var booked = guild.Hunts.Find(other => other.Start == hunt.Start); // has the points of the guild's real players
        return (simulatedScore + (booked?.Score ?? 0), Math.Max(time, booked?.LastScoreAt ?? 0));
    }

    /// <summary>Returns the hours between the start of a hunt and 19:00 in the time zone of the player, who uses the same device as these servers.</summary>
    private int HoursFromEvening(HuntingTime time)
    {
        const int evening = 19;
        var hours = Math.Abs(server.Clock.ToDeviceTime(TimeOf(time).Start).Hour - evening);
        return Math.Min(hours, 24 - hours);
    }

    /// <summary>Whether a time of the week is running now.</summary>
    private bool IsNow(HuntingTime time) => TimeOf(time) is var (start, end) && start <= Now && Now < end;

    /// <summary>Returns the start and end of a weekly time: this week's if it isn't over yet, otherwise next week's.</summary>
    private (long Start, long End) TimeOf(HuntingTime time)
    {
        var day = Monday + ((time.Weekday - 1) * _secondsADay);
        if (day + (time.EndHour * ServerClock.SecondsAnHour) <= Now)
        {
            day += _secondsAWeek;
        }
        return (day + (time.StartHour * ServerClock.SecondsAnHour), day + (time.EndHour * ServerClock.SecondsAnHour));
    }
}

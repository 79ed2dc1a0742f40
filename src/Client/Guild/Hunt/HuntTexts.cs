using GuildMsg;
using Vantor.Game;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>Formats the times, guilds and points of the hunt for display.</summary>
internal static class HuntTexts
{
    public static GuildHuntInfo huntConfigInfo => SchemeMgr.singleton.GetGuildHuntInfoMgr().aInfoList._GuildHuntInfo;

    /// <summary>The message that guilds can't book a hunt now, with the time from which they can.</summary>
    public static string BookingIsClosed
    {
        get
        {
            const int bookingOpensText = 85546;
            // GetSessionStr needs the start of a hunt (a session). Here it formats the start of the booking.
            var opening = new GUILD_HUNT_SESSION { Weekday = huntConfigInfo.Bookingtime.Weekday, Hour = huntConfigInfo.Bookingtime.StartHour };
            return Text(bookingOpensText, GetSessionStr(opening));
        }
    }

    /// <summary>Returns the next date of a weekly hunt in the player's time zone. Today's hunt counts until it is over.</summary>
    public static DateTime DateOf(int weekday, int hour)
    {
        var begin = TimeHelper.GetTargetDateTime(weekday, hour, isLocalTime: false);
        var isOver = begin.AddSeconds(huntConfigInfo.During) <= UITools.GetInstance().GetServerTime();
        // Converts the time zone last, because daylight saving time can change the local hour between today and the hunt.
        return TimeZoneInfo.ConvertTime(begin.AddDays(isOver ? 7 : 0), SysMgr.GetInstance().GetTimeZoneInfo(), TimeZoneInfo.Local);
    }

    /// <summary>Returns the name of the weekday.</summary>
    public static string DayOf(DateTime date)
    {
        const int mondayText = 85512;
        var daysSinceMonday = ((int)date.DayOfWeek + 6) % 7; // DayOfWeek begins with Sunday
        return Text(mondayText + daysSinceMonday);
    }

    /// <summary>Returns the weekday and time of a hunt, such as "Wednesday 19:00".</summary>
    public static string GetSessionStr(GUILD_HUNT_SESSION session)
    {
        var date = DateOf(session.Weekday, session.Hour);
        return $"{DayOf(date)} {date:t}";
    }

    public static string NameOf(ST_GUILD_HUNT_GUILD_INFO guild) => Label.Escape($"[{guild.ShortName}]{guild.Name}");

    /// <summary>Returns a guild's rank, or "--" while it has no points.</summary>
    public static string RankOf(int index, ST_GUILD_HUNT_GUILD_INFO guild) => guild.Score == 0 ? "--" : $"{index + 1}";

    /// <summary>Returns a guild's points, such as "Points  118".</summary>
    public static string PointsOf(ST_GUILD_HUNT_GUILD_INFO guild)
    {
        return $"{Text(SharedTexts.HuntPoints)}  {guild.Score}";
    }

    /// <summary>Returns a text with the points that a monster brings the player's guild; empty if it brings none.</summary>
    /// <param name="monster">Text id of the monster's name.</param>
    public static string DescribePointsFor(int monster)
    {
        const int pointsForText = 692104;
        return huntConfigInfo.MonsterScoreList.Find(kind => kind.TextId == monster) is { } row
            && GuildSys.GetInstance().GuildData?.GuildMsgData is { } guild
            ? Text(pointsForText, Label.Escape(guild.Name), $"{row.Score}") : "";
    }

    public static string DescribeRemainingAttacks(int count)
    {
        const int remainingAttacksText = 85525;
        return Text(remainingAttacksText, $"{count}", $"{huntConfigInfo.HuntNum}");
    }

    /// <summary>Returns the medal for the first three guilds; null for the others and for guilds without points.</summary>
    public static Sprite? MedalSpriteOf(int index, ST_GUILD_HUNT_GUILD_INFO guild) =>
        index < 3 && guild.Score != 0 ? Quest.BossDamageRankPanel.GetMedal(index) : null;

    public static bool IsOwn(ST_GUILD_HUNT_GUILD_INFO guild) => guild.Id == GuildSys.GetInstance().GuildData?.GuildId;
}

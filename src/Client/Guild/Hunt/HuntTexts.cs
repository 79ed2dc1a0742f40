using GuildMsg;
using Vantor.Game;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>How evenings and guilds of the hunt are written, wherever they stand.</summary>
internal static class HuntTexts
{
    public static GuildHuntInfo huntConfigInfo => SchemeMgr.singleton.GetGuildHuntInfoMgr().aInfoList._GuildHuntInfo;

    /// <summary>With the hour at which it opens again.</summary>
    public static string BookingIsClosed
    {
        get
        {
            const int text = 85546;
            return Text(text, GetSessionStr(new() { Weekday = huntConfigInfo.Bookingtime.Weekday, Hour = huntConfigInfo.Bookingtime.StartHour }));
        }
    }

    /// <summary>The next such evening, by the player's clock. Today's, too, until it is over.</summary>
    public static DateTime DateOf(GUILD_HUNT_SESSION session)
    {
        var begin = TimeHelper.GetTargetDateTime(session.Weekday, session.Hour, false);
        var isOver = begin.AddSeconds(huntConfigInfo.During) <= UITools.GetInstance().GetServerTime();
        return TimeZoneInfo.ConvertTime(begin.AddDays(isOver ? 7 : 0), SysMgr.GetInstance().GetTimeZoneInfo(), TimeZoneInfo.Local); // summer time may begin until then
    }

    public static string DayOf(DateTime date)
    {
        const int monday = 85512;
        return Text(monday + (((int)date.DayOfWeek + 6) % 7));
    }

    /// <summary>"Wednesday 19:00"</summary>
    public static string GetSessionStr(GUILD_HUNT_SESSION session)
    {
        var date = DateOf(session);
        return $"{DayOf(date)} {date:t}";
    }

    public static string NameOf(ST_GUILD_HUNT_GUILD_INFO guild) => Label.Escape($"[{guild.ShortName}]{guild.Name}");

    /// <summary>A guild without points has no place yet.</summary>
    public static string PlaceOf(int index, ST_GUILD_HUNT_GUILD_INFO guild) => guild.Score == 0 ? "--" : $"{index + 1}";

    /// <summary>"Points  118"</summary>
    public static string PointsOf(ST_GUILD_HUNT_GUILD_INFO guild)
    {
        const int points = 85527;
        return $"{Text(points)}  {guild.Score}";
    }

    /// <summary>"Points for Lantern Hall: +10", or nothing for a monster that doesn't count.</summary>
    /// <param name="monster">Its name's number.</param>
    public static string WorthOf(int monster)
    {
        const int score = 692104;
        return huntConfigInfo.MonsterScoreList.Find(kind => kind.TextId == monster) is { } worth && GuildSys.GetInstance().GuildData?.GuildMsgData is { } guild
            ? Text(score, Label.Escape(guild.Name), $"{worth.Score}") : "";
    }

    public static string AttacksLeft(int left)
    {
        const int text = 85525;
        return Text(text, $"{left}", $"{huntConfigInfo.HuntNum}");
    }

    /// <summary>A medal for the first three who have points.</summary>
    public static Sprite? MedalOf(int index, ST_GUILD_HUNT_GUILD_INFO guild) => index < 3 && guild.Score != 0 ? Quest.BossDamageRankPanel.FlagOf(index) : null;

    public static bool IsOwn(ST_GUILD_HUNT_GUILD_INFO guild) => guild.Id == GuildSys.GetInstance().GuildData?.GuildId;
}

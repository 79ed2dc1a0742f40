using LoginMsg;
using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>The server's clock: local time there, set by the login and by each heartbeat, advanced by the frames between.</summary>
public sealed partial class SysMgr
{
    /// <summary>
    /// Each new day is told twice by <see cref="SysMessageTypes.SMT_CrossDay"/>, with the seconds since midnight: first systems ask
    /// the server for what belongs to the day, then screens show it.
    /// </summary>
    public const int NewDayBegins = 2;
    public const int NewDayIsLoaded = 7;

    /// <summary>The server's days begin at its midnight, whatever time it is for the player.</summary>
    public const long SecondsADay = 86_400;
    public const int SecondsAnHour = 3600;

    private const ulong _millisecondsADay = SecondsADay * 1000;

    /// <summary>Milliseconds by which clocks may differ without anyone having slept.</summary>
    private const int _aSleep = 5000;

    private TimeZoneInfo? _TimeZoneInfo;

    /// <summary>Real time up to which the clock has been advanced, so that nothing of a frame is lost or counted twice.</summary>
    private double _advancedTo = Time.RealNow;

    /// <summary>By the device's clock, which goes on while it sleeps.</summary>
    private long _awakeAt = SystemClockHelper.ElapsedRealtime;

    /// <summary>The day of which everybody knows.</summary>
    private ulong _day;
    private int _crossSecond;

    public ulong ServerTime_Millisecond { get; private set; }

    public ulong ServerTime_Second => ServerTime_Millisecond / 1000;

    /// <summary>The same as a plain number, to be added and compared.</summary>
    public static long Now => (long)GetInstance().ServerTime_Second;

    /// <summary>The number of the server's day.</summary>
    public static long Today => DayOf(Now);

    /// <summary>The same for a time of the server's clock.</summary>
    public static long DayOf(long time) => time / SecondsADay;

    /// <summary>Seconds left until a time of the server's clock; 0 when it is over.</summary>
    public long SecondsUntil(long time) => Math.Max(0, time - (long)ServerTime_Second);

    /// <inheritdoc cref="SecondsUntil(long)"/>
    public long SecondsUntil(ulong time) => SecondsUntil((long)time);

    /// <summary>The server's offset in whole hours.</summary>
    public int TimeZone { get; private set; }

    /// <summary>"+08", "-05"</summary>
    public string TimeZoneStr => TimeZone.ToString("+00;-00");

    /// <summary>When the player last left, as the game server told it.</summary>
    public long LastLoginTime { get; set; }

    public long RegisterTime { get; set; }

    /// <summary>Seconds since 1970.</summary>
    public ulong GetUTCTime() => ServerTime_Second - (ulong)(TimeZone * SecondsAnHour);

    /// <summary>The server's next midnight, in seconds of its local time.</summary>
    public ulong GetNextDayTime() => ((ServerTime_Millisecond / _millisecondsADay) + 1) * (_millisecondsADay / 1000);

    /// <summary>Seconds until that midnight.</summary>
    public long GetTomorrowLeftTime() => SecondsUntil(GetNextDayTime());

    public TimeZoneInfo GetTimeZoneInfo() =>
        _TimeZoneInfo ??= TimeZoneInfo.CreateCustomTimeZone("Palmer Time", TimeSpan.FromHours(TimeZone), "", "Palmer Time");

    public void SysMgr_OnGameServerConnectedCallback(MSG_GAMESERVER_LOGINRESP aMsg)
    {
        TimeZone = aMsg.TimeZone;
        _TimeZoneInfo = null;
        SetServerTime(aMsg.ServerTime);
        LastLoginTime = aMsg.LastOfflineTm;
        RegisterTime = aMsg.RegisterTm;
        BeginDay(); // the login brings all that belongs to it
    }

    public void UpdateServerTime()
    {
        var passed = (ulong)((Time.RealNow - _advancedTo) * 1000);
        ServerTime_Millisecond += passed;
        _advancedTo += passed / 1000.0;
    }

    private void SetServerTime(long milliseconds)
    {
        ServerTime_Millisecond = (ulong)milliseconds;
        _advancedTo = Time.RealNow;
    }

    private void BeginDay()
    {
        _day = ServerTime_Millisecond / _millisecondsADay;
        _crossSecond = 0;
    }

    /// <summary>Each second.</summary>
    private void UpdateCrossDay(float elapsed)
    {
        if (ServerTime_Millisecond / _millisecondsADay == _day)
        {
            return;
        }
        var second = _crossSecond++;
        if (second == NewDayBegins)
        {
            Loger.LogWarning("跨天 跨天 该请求的请求啦 {0}", second);
            Post(SysMessageTypes.SMT_CrossDay, second);
        }
        else if (second == NewDayIsLoaded)
        {
            Loger.LogWarning("跨天 已经过了{0} 秒了 该刷新的刷新啦 ", second);
            Post(SysMessageTypes.SMT_CrossDay, second);
            BeginDay();
        }
    }

    /// <summary>Each second. The next heartbeat may be a while off when the machine wakes up.</summary>
    private void NoticeSleep(float elapsed)
    {
        var before = _awakeAt;
        _awakeAt = SystemClockHelper.ElapsedRealtime;
        if (_awakeAt - before > (elapsed * 1000) + _aSleep)
        {
            Send(new MSG_REQUEST_ACTIVE());
        }
    }

    /// <summary>The clock is compared as it is now: since the last frame it has gone on.</summary>
    private void ON_MSG_RESP_ACTIVE(MSG_RESP_ACTIVE reply)
    {
        UpdateServerTime();
        var serverTime = reply.ServerTm;
        var missed = serverTime - (long)ServerTime_Millisecond;
        if (Math.Abs(missed) > 1)
        {
            Log.Info("ON_MSG_RESP_ACTIVE..........");
        }
        SetServerTime(serverTime);
        if (Math.Abs(missed) > _aSleep)
        {
            SysTimer.GetInstance().CatchUp(missed / 1000.0);
        }
        Post(SysMessageTypes.SMT_RefreshServerTime, 0, serverTime);
    }
}

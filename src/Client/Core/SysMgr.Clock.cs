using LoginMsg;
using Vantor.SDK;

namespace Vantor.Sys;

/// <content>The server's clock. It shows the server's local time, is set by the login and by each heartbeat, and advances every frame.</content>
public sealed partial class SysMgr
{
    /// <summary>
    /// Seconds after midnight at which systems request the data of the new day. They receive
    /// <see cref="SysMessageTypes.SMT_CrossDay"/> with this number as its result.
    /// </summary>
    public const int NewDayBegins = 2;

    /// <summary>Seconds after midnight at which screens show the data of the new day. They receive <see cref="SysMessageTypes.SMT_CrossDay"/> with this number.</summary>
    public const int NewDayIsLoaded = 7;

    /// <summary>Seconds in a day. A day begins at midnight of the server, not of the player.</summary>
    public const long SecondsADay = 86_400;
    public const int SecondsAnHour = 3600;

    private const ulong _millisecondsADay = SecondsADay * 1000;
    private const int _minSleepMilliseconds = 5000;

    private TimeZoneInfo? _TimeZoneInfo;

    /// <summary>Real time up to which the clock has been advanced. Fractions of a millisecond are left for the next frame.</summary>
    private double _lastAdvanceTime = Time.RealNow;

    /// <summary>Milliseconds of the device's clock at the last check for sleep. This clock continues while the device sleeps.</summary>
    private long _lastSleepCheck = SystemClockHelper.ElapsedRealtime;

    /// <summary>The number of the day whose data the game has.</summary>
    private ulong _day;

    /// <summary>Seconds since the new day was noticed.</summary>
    private int _crossSecond;

    /// <summary>The server's local time (not UTC), in milliseconds since 1970.</summary>
    public ulong ServerTime_Millisecond { get; private set; }

    /// <summary>The server's local time (not UTC), in seconds since 1970.</summary>
    public ulong ServerTime_Second => ServerTime_Millisecond / 1000;

    /// <summary>The server's time in seconds, as a signed number for calculations.</summary>
    public static long Now => (long)GetInstance().ServerTime_Second;

    /// <summary>The number of the current day on the server's clock.</summary>
    public static long Today => DayOf(Now);

    /// <summary>Returns the number of the day for a time of the server's clock, in seconds.</summary>
    public static long DayOf(long time) => time / SecondsADay;

    /// <summary>Returns the seconds until a time of the server's clock, or 0 if it has passed.</summary>
    public long SecondsUntil(long time) => Math.Max(0, time - (long)ServerTime_Second);

    /// <inheritdoc cref="SecondsUntil(long)"/>
    public long SecondsUntil(ulong time) => SecondsUntil((long)time);

    /// <summary>
    /// Whether a purchase or another event has already happened. Times up to five seconds ahead count too, because this clock can be
    /// behind the server's.
    /// </summary>
    /// <param name="time">The time of the event, in seconds of the server's clock.</param>
    public static bool HasHappened(long time)
    {
        const int maxDelay = 5;
        return time <= Now + maxDelay;
    }

    /// <summary>The server's offset from UTC in whole hours.</summary>
    public int TimeZone { get; private set; }

    /// <summary>The server's offset from UTC as text: "+08", "-05".</summary>
    public string TimeZoneStr => TimeZone.ToString("+00;-00");

    /// <summary>When the player last left the game, in seconds of the server clock; 0 for a new player. Despite its name, not the last login.</summary>
    public long LastLoginTime { get; set; }

    /// <summary>When the player first logged in, in seconds of the server clock.</summary>
    public long RegisterTime { get; set; }

    /// <summary>Returns the current time in seconds since 1970 (UTC).</summary>
    public ulong GetUTCTime() => ServerTime_Second - (ulong)(TimeZone * SecondsAnHour);

    /// <summary>Returns the server's next midnight, in seconds of its local time.</summary>
    public ulong GetNextDayTime() => ((ServerTime_Millisecond / _millisecondsADay) + 1) * (_millisecondsADay / 1000);

    /// <summary>Returns the seconds until the server's next midnight.</summary>
    public long GetTomorrowLeftTime() => SecondsUntil(GetNextDayTime());

    /// <summary>Returns the time zone of the server, under a made-up name.</summary>
    public TimeZoneInfo GetTimeZoneInfo() =>
        _TimeZoneInfo ??= TimeZoneInfo.CreateCustomTimeZone("Palmer Time", TimeSpan.FromHours(TimeZone), "", "Palmer Time");

    /// <summary>Called when the game server has answered the login. Sets the server's clock and time zone.</summary>
    public void SysMgr_OnGameServerConnectedCallback(MSG_GAMESERVER_LOGINRESP aMsg)
    {
        TimeZone = aMsg.TimeZone;
        _TimeZoneInfo = null;
        SetServerTime(aMsg.ServerTime);
        LastLoginTime = aMsg.LastOfflineTm;
        RegisterTime = aMsg.RegisterTm;
        MarkDayAsLoaded(); // the login includes all data of the day
    }

    /// <summary>Advances the clock by the time that has passed on this device.</summary>
    public void UpdateServerTime()
    {
        var passed = (ulong)((Time.RealNow - _lastAdvanceTime) * 1000);
        ServerTime_Millisecond += passed;
        _lastAdvanceTime += passed / 1000.0;
    }

    private void SetServerTime(long milliseconds)
    {
        ServerTime_Millisecond = (ulong)milliseconds;
        _lastAdvanceTime = Time.RealNow;
    }

    private void MarkDayAsLoaded()
    {
        _day = ServerTime_Millisecond / _millisecondsADay;
        _crossSecond = 0;
    }

    /// <summary>Announces a new day on the bus. Called every second.</summary>
    private void UpdateCrossDay(float elapsed)
    {
        if (ServerTime_Millisecond / _millisecondsADay == _day)
        {
            return;
        }
        var second = _crossSecond++;
        if (second == NewDayBegins)
        {
            Loger.LogWarning("跨天 跨天 该请求的请求啦 {0}", second); // "A new day: time to request what changes daily."
            Post(SysMessageTypes.SMT_CrossDay, second);
        }
        else if (second == NewDayIsLoaded)
        {
            Loger.LogWarning("跨天 已经过了{0} 秒了 该刷新的刷新啦 ", second); // "Some seconds of the new day have passed: time to refresh."
            Post(SysMessageTypes.SMT_CrossDay, second);
            MarkDayAsLoaded();
        }
    }

    /// <summary>Asks for the server's time if the device has slept, because the next heartbeat can be some time away.</summary>
    private void CheckForSleep(float elapsed)
    {
        var before = _lastSleepCheck;
        _lastSleepCheck = SystemClockHelper.ElapsedRealtime;
        if (_lastSleepCheck - before > (elapsed * 1000) + _minSleepMilliseconds)
        {
            Send(new MSG_REQUEST_ACTIVE());
        }
    }

    /// <summary>Sets the clock to the server's time, and lets the timers catch up after the device has slept.</summary>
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
        if (Math.Abs(missed) > _minSleepMilliseconds)
        {
            SysTimer.GetInstance().CatchUp(missed / 1000.0);
        }
        Post(SysMessageTypes.SMT_RefreshServerTime, 0, serverTime);
    }
}

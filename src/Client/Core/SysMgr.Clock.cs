using LoginMsg;

namespace Vantor.Sys;

/// <summary>The server's clock: local time there, set by the login and by each heartbeat, advanced by the frames between.</summary>
public sealed partial class SysMgr
{
    private const ulong _millisecondsADay = 86_400_000;

    private TimeZoneInfo? _TimeZoneInfo;

    public ulong ServerTime_Millisecond { get; private set; }

    public ulong ServerTime_Second => ServerTime_Millisecond / 1000;

    /// <summary>The server's offset in whole hours.</summary>
    public int TimeZone { get; private set; }

    /// <summary>"+08", "-05"</summary>
    public string TimeZoneStr => TimeZone.ToString("+00;-00");

    /// <summary>When the player last left, as the game server told it.</summary>
    public long LastLoginTime { get; set; }

    public long RegisterTime { get; set; }

    /// <summary>Seconds since 1970.</summary>
    public ulong GetUTCTime() => ServerTime_Second - (ulong)(TimeZone * 3600);

    /// <summary>The server's next midnight, in seconds of its local time.</summary>
    public ulong GetNextDayTime() => ((ServerTime_Millisecond / _millisecondsADay) + 1) * (_millisecondsADay / 1000);

    public TimeZoneInfo GetTimeZoneInfo() =>
        _TimeZoneInfo ??= TimeZoneInfo.CreateCustomTimeZone("Palmer Time", TimeSpan.FromHours(TimeZone), "", "Palmer Time");

    public void SysMgr_OnGameServerConnectedCallback(MSG_GAMESERVER_LOGINRESP aMsg)
    {
        TimeZone = aMsg.TimeZone;
        _TimeZoneInfo = null;
        ServerTime_Millisecond = (ulong)aMsg.ServerTime;
        LastLoginTime = aMsg.LastOfflineTm;
        RegisterTime = aMsg.RegisterTm;
    }

    public void UpdateServerTime() => ServerTime_Millisecond += (uint)(Time.Delta * 1000);

    private void ON_MSG_RESP_ACTIVE(MSG_RESP_ACTIVE reply)
    {
        var serverTime = reply.ServerTm;
        if (Math.Abs(serverTime - (long)ServerTime_Millisecond) > 1)
        {
            Log.Info("ON_MSG_RESP_ACTIVE..........");
        }
        ServerTime_Millisecond = (ulong)serverTime;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_RefreshServerTime, 0, serverTime);
    }
}

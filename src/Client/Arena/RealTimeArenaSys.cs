using ArenaMsg;

namespace Assets.Scripts.Sys.Arena;

/// <summary>The peak arena. So far only its seasons are known.</summary>
public sealed class RealTimeArenaSys : Sys_Singleton<RealTimeArenaSys>, ISubSys
{
    private MSG_DBSERVER_ARENA_PEAK_INFO? _PeakArenaData;

    private static long Season => (long)SchemeMgr.singleton.GetArenaInfoMgr()._PeakArenaInfo.aPeakArenaBaseInfo.Duration * SysMgr.SecondsADay;

    /// <summary>Null until the server has told it.</summary>
    public MSG_DBSERVER_ARENA_PEAK_INFO? GetPeakArenaData() => _PeakArenaData;

    /// <summary>Seconds until the season ends. Another one begins at once.</summary>
    public int GetPeakArenaRemainTime()
    {
        var gone = Math.Max(0, (long)SysMgr.GetInstance().ServerTime_Second - (_PeakArenaData?.StartTime ?? 0));
        return Season == 0 ? 0 : (int)(Season - (gone % Season));
    }

    public void OpenPeakArena(MSG_NOTICE_ARENA_OPEN_ADVANCED notice)
    {
        if (_PeakArenaData != null)
        {
            _PeakArenaData.IsOpen = true;
            _PeakArenaData.StartTime = notice.StartTime;
            _PeakArenaData.MaxSeasonPoint = notice.SeasonPoint;
        }
    }

    public void RegisterMessageCallback() =>
        Hear(MSG_DBSERVER_ARENA_PEAK_INFO.Parser, ON_MSG_DBSERVER_ARENA_PEAK_INFO);

    public void Clear() => _PeakArenaData = null;

    private void ON_MSG_DBSERVER_ARENA_PEAK_INFO(MSG_DBSERVER_ARENA_PEAK_INFO push)
    {
        _PeakArenaData = push;
        Post(SysMessageTypes.SMT_Arena_DBServerPeakInfoReady);
    }
}

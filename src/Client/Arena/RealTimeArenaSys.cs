using ArenaMsg;
using Vantor.Sys.Arena;

namespace Assets.Scripts.Sys.Arena;

/// <summary>The peak arena. So far only its seasons are known.</summary>
public sealed class RealTimeArenaSys : Sys_Singleton<RealTimeArenaSys>, ISubSys
{
    private MSG_DBSERVER_ARENA_PEAK_INFO? _PeakArenaData;

    /// <summary>Null until the server has told it.</summary>
    public MSG_DBSERVER_ARENA_PEAK_INFO? GetPeakArenaData() => _PeakArenaData;

    /// <summary>Seconds until the season ends. Another one begins at once.</summary>
    public int GetPeakArenaRemainTime() =>
        ArenaSeason.GetRemainTime(_PeakArenaData?.StartTime ?? 0, SchemeMgr.singleton.GetArenaInfoMgr()._PeakArenaInfo.aPeakArenaBaseInfo.Duration);

    public void UpdateMaxPoint(int points) => _PeakArenaData?.MaxSeasonPoint = Math.Max(_PeakArenaData.MaxSeasonPoint, points);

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

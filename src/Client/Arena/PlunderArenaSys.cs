using ArenaMsg;

namespace Vantor.Sys.Arena;

/// <summary>The arena of raids: the points of the season, the best of them, and which rewards those have already brought.</summary>
public sealed class PlunderArenaSys : Sys_Singleton<PlunderArenaSys>, ISubSys
{
    private MSG_DBSERVER_ARENA_PLUNDER_INFO? _PlunderArenaData;

    /// <summary>1 when the player has won his last raid.</summary>
    public int BattleResult { get; set; }

    private static ArenaInfoMgr _ArenaInfoMgr => SchemeMgr.singleton.GetArenaInfoMgr();

    /// <summary>Null until the server has told it.</summary>
    public MSG_DBSERVER_ARENA_PLUNDER_INFO? GetPlunderArenaData()
    {
        GetPlunderSeasonStartTime();
        return _PlunderArenaData;
    }

    public int SeasonPoint => GetPlunderArenaData()?.SeasonPoint ?? 0;

    /// <summary>The best score of this season.</summary>
    public int MaxSeasonPoint => GetPlunderArenaData()?.MaxSeasonPoint ?? 0;

    /// <summary>When the season began, in seconds of the server clock. In a new one nobody has any points, also before the server has told of it.</summary>
    public long GetPlunderSeasonStartTime()
    {
        if (_PlunderArenaData is not { } season)
        {
            return 0;
        }
        var start = ArenaSeason.GetStart(season.StartTime, _ArenaInfoMgr._PlunderArenaInfo.aPlunderArenaBaseInfo.Duration);
        if (start != season.StartTime)
        {
            _PlunderArenaData = new() { StartTime = start };
            ArenaSys.GetInstance().ResetPlunderRankData();
        }
        return start;
    }

    public ClassInfo GetClassInfo() => _ArenaInfoMgr.GetPlunderArenaClassId(SeasonPoint);

    /// <summary>Seconds until the season ends. Another one begins at once.</summary>
    public int GetPlunderSeasonRemainTime() =>
        ArenaSeason.GetRemainTime(_PlunderArenaData?.StartTime ?? 0, _ArenaInfoMgr._PlunderArenaInfo.aPlunderArenaBaseInfo.Duration);

    /// <summary>The server has said how many points the player has now.</summary>
    public void UpdateMaxPoint(int points)
    {
        _PlunderArenaData?.SeasonPoint = points;
        _PlunderArenaData?.MaxSeasonPoint = Math.Max(MaxSeasonPoint, points);
    }

    public void RequestJoinPlunderSeason() => SendOnce<MSG_RESP_ARENA_PLUNDER_JOIN_SEASON>(new MSG_REQUEST_ARENA_PLUNDER_JOIN_SEASON());

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser, ON_MSG_DBSERVER_ARENA_PLUNDER_INFO);
        Hear(MSG_RESP_ARENA_PLUNDER_JOIN_SEASON.Parser, static reply => Post(SysMessageTypes.SMT_Plunder_Season_Join_Result, reply.RetCode));
    }

    public void Clear()
    {
        _PlunderArenaData = null;
        BattleResult = 0;
    }

    private void ON_MSG_DBSERVER_ARENA_PLUNDER_INFO(MSG_DBSERVER_ARENA_PLUNDER_INFO push)
    {
        if (push.StartTime != _PlunderArenaData?.StartTime)
        {
            ArenaSys.GetInstance().ResetPlunderRankData();
        }
        _PlunderArenaData = push;
    }
}
